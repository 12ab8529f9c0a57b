#pragma once

#include <string>
#include <vector>

#include "game/data/rows/DressRows.h"
#include "game/dressup/special/ChoiceTaskDialog.h"
#include "game/dressup/special/HeldTool.h"

namespace game {

/// A task that is described by tables: its place and, for each step, the choices and how they are done. This is how the
/// face mask is stirred, poured and taken out.
class SpecialTaskCommonDialog : public ChoiceTaskDialog {
  PARTS((engine::SceneObject, HomeBg), (HeldTool, Spoon), (HeldTool, Ladle), (HeldTool, Palette))

 public:
  static engine::Value Sample() { return SampleOf(TaskTypeSpecialTask); }

 protected:
  std::vector<TaskChoice> Prepare() override;
  void Choose(int choice, bool isTap) override;
  engine::Routine Act() override;
  void SaveResult() override;

 private:
  /// A kind of work, by its name in the table.
  struct Work {
    std::string_view animation;
    engine::Routine (SpecialTaskCommonDialog::*act)();
    bool showsAtOnce;  ///< whether a tap shows the result before the work is done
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
