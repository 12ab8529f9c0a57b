#pragma once

#include <string>
#include <vector>

#include "game/dressup/special/ChoiceTaskDialog.h"
#include "game/dressup/special/HeldTool.h"

namespace game {

/// The great gourd: washed, scooped out, carved, lit. The face that was carved is the one that shines.
class PumpkinDialog : public ChoiceTaskDialog {
  PARTS((HeldTool, Sponge), (HeldTool, Scoop), (HeldTool, Carver), (HeldTool, Match))

 public:
  static engine::Value Sample() { return SampleOf(TaskTypePumpkin); }

 protected:
  std::vector<TaskChoice> Prepare() override;
  void Choose(int choice, bool isTap) override;
  engine::Routine Act() override;
  void Keep() override;

 private:
  engine::Routine Wash();
  engine::Routine ScoopOut();
  engine::Routine Carve();
  engine::Routine Light();
  /// "face/stars" for the one that is chosen.
  std::string Of(const char* layer) const;

  std::vector<const DRSkinList*> skins_;
};

}  // namespace game
