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
  struct Help {
    std::string_view kind;
    engine::Routine (SpecialClickTaskDialog::*act)(engine::SceneObject& item);
  };
  static const Help& HelpOf(const std::string& skin);
  engine::Routine Spray(engine::SceneObject& jug);
  engine::Routine Drop(engine::SceneObject& towel);
  engine::Routine Nod(engine::SceneObject& plant);
  engine::Routine Wind(engine::SceneObject& gauze);
  engine::Routine Tie(engine::SceneObject& bow);

  void PutDown(const DRSpecialClickTaskSkin& row, engine::SceneObject& item);
  void ShowTitle(const DRSpecialClickTaskSkin& row);
  void ShowFinger();
  void Tap(int item);
  engine::Routine Use(int number);
  engine::Routine Wave();

  std::vector<const DRSpecialClickTaskSkin*> rows_;
  std::vector<bool> used_;
  int working_ = 0;
};

}  // namespace game
