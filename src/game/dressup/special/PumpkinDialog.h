#pragma once

#include <string>
#include <vector>

#include "game/dressup/special/ChoiceTaskDialog.h"
#include "game/dressup/special/HeldTool.h"

namespace game {

/// A large pumpkin, to be washed, scooped out, carved and lit. The face that the player carves is the one that glows.
class PumpkinDialog : public ChoiceTaskDialog {
  PARTS((HeldTool, Sponge), (HeldTool, Scoop), (HeldTool, Carver), (HeldTool, Match))

 public:
  static engine::Value Sample() { return SampleOf(TaskTypePumpkin); }

 protected:
  std::vector<TaskChoice> Prepare() override;
  void Choose(int choice, bool isTap) override;
  engine::Routine Act() override;
  void SaveResult() override;

 private:
  engine::Routine Wash();
  engine::Routine ScoopOut();
  engine::Routine Carve();
  engine::Routine Light();
  /// Returns the selected skin in that layer, such as "face/stars".
  std::string Of(const char* layer) const;

  std::vector<const DRSkinList*> skins_;
};

}  // namespace game
