#pragma once

#include <string>
#include <vector>

#include "engine/ui/graphics/Label.h"
#include "game/data/rows/DressRows.h"
#include "game/dressup/special/SpecialTaskDialog.h"

namespace game {

/// First aid for a burnt hand. The remedies lie around it, and each is used when it is tapped, in any order.
class SpecialClickTaskDialog : public SpecialTaskDialog {
  PARTS((engine::SceneObject, HomeBg), (engine::SceneObject, HomeTitleRibbon), (engine::Label, HomeTitle),
        (engine::SceneObject, ClickSpritesObjs), (engine::SceneObject, ClickGameObj),
        (engine::SceneObject, FingerAnimator))

 public:
  static engine::Value Sample() { return SampleOf(TaskTypeSpecialClickTask); }
  void TapNext() override;

 protected:
  void Begin() override;
  void SaveResult() override;

 private:
  void PutDown(const DRSpecialClickTaskSkin& row, engine::SceneObject& item);
  void ShowTitle(const DRSpecialClickTaskSkin& row);
  void ShowFinger();
  void Tap(int item);
  /// Returns the first item that was not used yet, or the number of items.
  int NextItem() const;
  engine::Routine Finish();
  engine::Routine Wave();

  std::vector<const DRSpecialClickTaskSkin*> rows_;
};

}  // namespace game
