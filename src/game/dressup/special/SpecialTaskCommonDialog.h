#pragma once

#include <string>
#include <vector>

#include "game/data/rows/DressRows.h"
#include "game/dressup/special/ChoiceTaskDialog.h"
#include "game/dressup/special/HeldTool.h"

namespace game {

/// What a table describes: the place, and for each step what can be chosen and how that is done. So the face mask is
/// stirred, poured and taken out.
class SpecialTaskCommonDialog : public ChoiceTaskDialog {
  PARTS((engine::SceneObject, HomeBg), (HeldTool, Spoon), (HeldTool, Ladle), (HeldTool, Palette))

 public:
  static engine::Value Sample() { return SampleOf(TaskTypeSpecialTask); }

 protected:
  std::vector<TaskChoice> Prepare() override;
  void Choose(int choice, bool isTap) override;
  engine::Routine Act() override;
  void Keep() override;
  void ShowOnStage(std::function<void()> done) override;

 private:
  /// What is done, by its name in the table.
  struct Work {
    std::string_view animation;
    engine::Routine (SpecialTaskCommonDialog::*act)();
    bool showsAtOnce;  ///< with the tap; else only what is done shows it
  };
  static const Work& WorkOf(const std::string& animation);
  engine::Routine Stir();
  engine::Routine Pour();
  engine::Routine TakeOut();
  engine::Routine JustShow();
  const DRSpecialTaskSkin& Chosen() const { return *rows_[Bar().Selected()]; }

  std::vector<const DRSpecialTaskSkin*> rows_;
};

}  // namespace game
