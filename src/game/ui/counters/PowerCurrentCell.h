#pragma once

#include "game/ui/counters/BaseCurrentCell.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The player's energy and the time until the next point. While boxes are free, it shows the time left and the word
/// "Free", and the energy only briefly when that changes. Opens the store when tapped.
class PowerCurrentCell : public AmountCell {
  PARTS((engine::Label, FreeText), (engine::SceneObject, EnergyCDBg), (Countdown, EnergyCDText))

 public:
  PowerCurrentCell() : AmountCell(Counter::Energy, EventId::EnergyChanged) {}
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnClickAddEnergy();

 protected:
  void Refresh() override;

 private:
  void OnTick(engine::Args& args);
  void ShowTimeToNext(std::optional<int64_t> seconds);
  void ShowFree(bool free);
  engine::Routine ShowCountBriefly();

  std::optional<int> lastAmount_;
  engine::RoutineHandle showingCount_;
};

}  // namespace game
