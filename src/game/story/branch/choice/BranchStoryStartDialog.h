#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/choice/Envelope.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// An invitation to a side story. If the story may begin, it leads to the prologue or, without one, to the letters.
/// Otherwise it says when the letters can be read, and flies to its place on the home page.
class BranchStoryStartDialog : public BaseDialog {
  PARTS((engine::SceneObject, Scrim), (engine::SceneObject, Glow), (Envelope, Envelope_),
        (engine::SceneObject, coverImg), (engine::SceneObject, cover), (engine::SceneObject, TitleRibbon),
        (engine::Label, coverTitle), (engine::Label, msgTxt), (engine::SceneObject, checkBtn),
        (engine::Label, checkText), (engine::SceneObject, closeBtn))
  CLICKS(OnClickCheckBtn, OnClickCloseBtn)

 public:
  using News = BranchStoryManager::News;
  static void Open(const News& news);
  static engine::Value Sample();

  void OnClickCheckBtn();
  /// Puts the invitation aside; it waits on the home page.
  void OnClickCloseBtn();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  engine::Routine Appear() override;
  engine::Routine Vanish() override;

 private:
  void ReadPrologue(const DRMBranchStory& prologue);
  engine::Routine FlyTo(engine::SceneObject& entry);

  News news_;
  bool isPostponed_ = false;
};

}  // namespace game
