#pragma once

#include "game/ui/counters/BaseCurrentCell.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The counter of lives, with the time until the next one. A tap opens the dialog that refills them.
class LiveCurrentCell : public AmountCell {
  PARTS((Countdown, CDText), (engine::SceneObject, FullText), (engine::SceneObject, Endless))

 public:
  LiveCurrentCell() : AmountCell(Counter::Lives, EventId::LivesChanged) {}
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnClickAddLive();

 private:
  void OnCountdown(engine::Args&) { ShowTime(); }
  void ShowTime();
};

}  // namespace game
