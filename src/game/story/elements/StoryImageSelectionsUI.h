#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/ui/controls/Button.h"
#include "game/story/elements/StoryImageSelectionUI.h"
#include "game/story/elements/StoryPrefabUI.h"

namespace game {

/// Lets the player choose a picture. A tap shows it on the whole page, the button confirms it.
class StoryImageSelectionsUI : public StoryPrefabUI {
  PARTS((engine::SceneObject, Img), (StoryImageSelectionUI, SelectionPrefab), (engine::Button, ConfirmBtn),
        (engine::SceneObject, SelectionsHGroup), (engine::SceneObject, SelectionsBanner),
        (engine::SceneObject, ParticleObj))
  CLICKS(OnConfirmBtnClick)

 public:
  void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) override;

  void OnClickSelections(int index);
  void OnConfirmBtnClick();

 protected:
  const std::vector<StoryImageSelection>& Selections() const { return selections_; }
  bool IsChosen() const { return chosen_ != kNone; }
  /// Called when the player has tapped a picture.
  virtual void OnChosen(int /*index*/) {}
  /// Seconds for which the player can look at the chosen picture.
  virtual double ViewingSeconds() const { return 3; }
  virtual void Celebrate();

 private:
  static constexpr int kNone = -1;
  /// Shows a picture on the whole page, or nothing if `name` is empty.
  void ShowPage(const std::string& name);

  std::vector<StoryImageSelection> selections_;
  std::vector<engine::Ref<StoryImageSelectionUI>> choiceUIs_;
  std::function<void()> endAction_;
  int chosen_ = kNone;
};

/// Like StoryImageSelectionsUI, but with a strip of large pictures to swipe and a description of each.
class StorySpecialImageSelectionsUI : public StoryImageSelectionsUI {
  PARTS((engine::SceneObject, ScrollContent), (engine::SceneObject, SelectImgCell), (engine::Label, DescText),
        (engine::SceneObject, DescPanel))

 public:
  void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) override;
  void OnFrame(float seconds) override;

 protected:
  void OnChosen(int index) override;
  double ViewingSeconds() const override { return 0.05; }
  void Celebrate() override {}

 private:
  bool IsTouchedHere() const;
  float StripAt(int index) const { return -SelectImgCell->Place().Width() * static_cast<float>(index); }

  int currentIndex_ = 0;
  std::optional<float> swipeStart_;  ///< not set for a touch that began before this screen
};

}  // namespace game
