#pragma once

#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/graphics/Label.h"
#include "game/dressup/charm/CharmRewardCell.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// The ladder of somebody's charm, the highest step first: what each gives, and how far they have come.
class CharacterCharmDialog : public UGuiForm {
  PARTS((engine::Label, Level), (engine::SceneObject, NoLevel), (engine::SceneObject, itemParent),
        (CharmRewardCell, itemPrefab), (engine::ScrollView, scrollRect), (engine::Slider, charmSlider),
        (engine::Label, progressTxt))
  CLICKS(openTipsDialog, OnCloseClick)

 public:
  struct Data {
    int characterId = 0;  ///< 0 for all of them together
    int SourceType = 0;   ///< for the records
  };
  static engine::Value Sample();

  void OnOpen(const engine::Value& userData) override;
  void openTipsDialog();
  void OnCloseClick() { Close(); }

 private:
  void OnWardrobeChanged(engine::Args&) { Refresh(); }
  /// Answers the cell of the level that they have reached.
  const engine::SceneObject* Refresh();
  void GetReward(const DRCharmReward& row);

  int characterId_ = 0;
};

/// The same for everybody together.
class TotalCharmDialog : public CharacterCharmDialog {
 public:
  static engine::Value Sample();
};

}  // namespace game
