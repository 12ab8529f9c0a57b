#pragma once

#include "game/ui/counters/BaseCurrentCell.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// Lives of the three-match game, and when the next one is there. Leads to where they are refilled.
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
