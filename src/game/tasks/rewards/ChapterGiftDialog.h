#pragma once

#include <optional>
#include <vector>

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/HomePage.h"

namespace game {

/// Base of the dialogs that end a chapter. A gift box flies in and stays for a moment; then a tap opens it, and the
/// last tap takes the rewards and leads to the next story.
class ChapterGiftDialog : public BaseDialog {
  PARTS((engine::SceneObject, Background), (engine::SceneObject, Opened), (engine::SceneObject, Glow),
        (engine::Label, ChapterText), (engine::SceneObject, GiftBox), (engine::SceneObject, GiftLid),
        (engine::SceneObject, Gift), (engine::SceneObject, OpenHint), (engine::SceneObject, TapHint),
        (engine::SceneObject, TapAnywhere))
  CLICKS(OnClickBg)

 public:
  void OnInit(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  /// Opens the box or, if it is open already, takes the rewards.
  void OnClickBg();
  bool MayTap() const { return !opening_ && (step_ == Step::Closed || step_ == Step::Open); }

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;

  /// Returns what the dialog lifts above itself from the home page.
  virtual std::vector<TopBarItem> Lifted() const = 0;
  /// Shows what is in the box.
  virtual void ShowRewards() = 0;
  /// Grants the rewards and lets them fly to their counters. Called in the step in which the next chapter begins.
  virtual void TakeRewards() = 0;
  /// Lets the next tap take the rewards.
  void AwaitLastTap();
  bool Taken() const { return step_ == Step::Taken; }
  /// Lets the box fly in from another place than the usual one.
  void SetBoxStart(engine::Vec2 world) { boxStart_ = world; }

 private:
  enum class Step { Coming, Closed, Opened, Open, Taken };
  engine::Routine BringBox();
  engine::Routine OpenBox();
  engine::Routine Leave();
  void DropCounters() const;

  Step step_ = Step::Coming;
  bool opening_ = false;  ///< whether the rewards are just coming out
  engine::Vec2 boxPosition_, lidPosition_;
  std::optional<engine::Vec2> boxStart_;
};

}  // namespace game
