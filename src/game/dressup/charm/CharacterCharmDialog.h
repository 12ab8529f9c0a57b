#pragma once

#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/graphics/Label.h"
#include "game/dressup/charm/CharmRewardCell.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// Lists a character's charm levels, the highest first, with their rewards and the character's progress.
class CharacterCharmDialog : public UGuiForm {
  PARTS((engine::Label, Level), (engine::SceneObject, NoLevel), (engine::SceneObject, ItemParent),
        (CharmRewardCell, ItemPrefab), (engine::ScrollView, ScrollRect), (engine::Slider, CharmSlider),
        (engine::Label, ProgressTxt))
  CLICKS(openTipsDialog, OnCloseClick)

 public:
  struct Data {
    int characterId = 0;  ///< 0 for all characters together
    int SourceType = 0;   ///< for analytics
  };
  static engine::Value Sample();

  void OnOpen(const engine::Value& userData) override;
  void openTipsDialog();
  void OnCloseClick() { Close(); }

 private:
  void OnWardrobeChanged(engine::Args&) { Refresh(); }
  /// Returns the cell of the level that the character has reached.
  const engine::SceneObject* Refresh();
  void GetReward(const DRCharmReward& row);

  int characterId_ = 0;
  bool isFirstShow_ = true;
};

/// Lists the charm levels that all characters reach together.
class TotalCharmDialog : public CharacterCharmDialog {
 public:
  static engine::Value Sample();
};

}  // namespace game
