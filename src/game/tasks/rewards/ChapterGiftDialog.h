#pragma once

#include <vector>

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/HomePage.h"

namespace game {

/// Base of the dialogs that end a chapter. A gift box flies in; the first tap opens it, and the last one takes the
/// rewards and leads to the next story.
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

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;

  /// Returns what the dialog lifts above itself from the home page.
  virtual std::vector<TopBarItem> Lifted() const = 0;
  /// Shows what is in the box.
  virtual void ShowRewards() = 0;
  /// Grants the rewards and lets them fly to their counters. Called in the step in which the next chapter begins.
  virtual void TakeRewards() = 0;
  /// Lets the next tap take the rewards. After a few seconds they are taken without a tap.
  void AwaitLastTap();
  bool MayTap() const { return step_ == Step::Closed || step_ == Step::Open; }

 private:
  enum class Step { Coming, Closed, Opening, Open, Taken };
  engine::Routine BringBox();
  engine::Routine OpenBox();
  engine::Routine Leave();
  void DropCounters() const;

  Step step_ = Step::Coming;
  engine::Vec2 boxPosition_, lidPosition_;
};

}  // namespace game
