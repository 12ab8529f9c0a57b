#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Base of what ends a chapter: a box flies in, the first tap opens it, the last one takes what was in it and leads to
/// the next story.
class ChapterGiftDialog : public BaseDialog {
  PARTS((engine::SceneObject, Background), (engine::SceneObject, Opened), (engine::SceneObject, Glow),
        (engine::Label, ChapterText), (engine::SceneObject, GiftBox), (engine::SceneObject, GiftLid),
        (engine::SceneObject, Gift), (engine::SceneObject, OpenHint), (engine::SceneObject, TapHint))
  CLICKS(OnClickBg)

 public:
  void OnInit(const engine::Value& userData) override;
  void OnDepthChanged(int groupDepth, int depthInGroup) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  /// Opens the box, or takes everything.
  void OnClickBg();

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;

  /// What is in it comes out.
  virtual void ShowRewards() = 0;
  /// Gives all of it, in the step in which the next chapter begins, and lets it fly.
  virtual void TakeRewards() = 0;
  /// From now on a tap takes it, or some time without one.
  void AwaitLastTap();
  bool MayTap() const { return step_ == Step::Closed || step_ == Step::Open; }

 private:
  enum class Step { Coming, Closed, Opening, Open, Taken };
  engine::Routine BringBox();
  engine::Routine OpenBox();
  engine::Routine Leave();

  Step step_ = Step::Coming;
  engine::Vec2 boxRest_, lidRest_;
};

}  // namespace game
