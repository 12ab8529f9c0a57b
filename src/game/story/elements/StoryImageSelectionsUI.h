#pragma once

#include <functional>
#include <vector>

#include "engine/ui/controls/Button.h"
#include "game/story/elements/StoryImageSelectionUI.h"
#include "game/story/elements/StoryPictureUI.h"
#include "game/story/elements/StoryPrefabUI.h"

namespace game {

/// A choice by picture: what is tapped is held up, the button takes it.
class StoryImageSelectionsUI : public StoryPrefabUI {
  PARTS((engine::SceneObject, Img), (StoryPictureUI, pictureUI), (StoryImageSelectionUI, SelectionPrefab),
        (engine::Button, ConfirmBtn), (engine::SceneObject, SelectionsHGroup), (engine::SceneObject, SelectionsBanner),
        (engine::SceneObject, ParticleObj))
  CLICKS(OnConfirmBtnClick)

 public:
  void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) override;
  void EndPrefab(std::function<void()> endCompletedAction) override;

  virtual void OnClickSelections(int index);
  void OnConfirmBtnClick();

 protected:
  const std::vector<StoryImageSelection>& Selections() const { return selections_; }
  /// How long the chosen picture is looked at.
  virtual double Enjoyment() const { return 3; }
  virtual void Celebrate();

 private:
  static constexpr int kNone = -1;

  std::vector<StoryImageSelection> selections_;
  std::vector<engine::Ref<StoryImageSelectionUI>> choiceUIs_;
  std::function<void()> endAction_;
  int chosen_ = kNone;
};

/// The same with a strip of large pictures to swipe, and words about each.
class StorySpecialImageSelectionsUI : public StoryImageSelectionsUI {
  PARTS((engine::SceneObject, ScrollContent), (engine::SceneObject, SelectImgCell), (engine::Label, DescText),
        (engine::SceneObject, DescPanel))

 public:
  void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) override;
  void OnClickSelections(int index) override;
  void OnFrame(float seconds) override;

 protected:
  double Enjoyment() const override { return 0.05; }
  void Celebrate() override {}

 private:
  int currentIndex_ = 1;
  float swipeStart_ = 0;
};

}  // namespace game
