#pragma once

#include "game/passes/season/SeasonRoad.h"
#include "game/passes/season/dialogs/PassRewardDialog.h"

namespace game {

/// Gives the player a last chance to buy the gold row of a season that is over.
class PassReminderDialog : public BaseDialog {
  CLICKS(ClickGiveUp, ClickThinkAgain)

 public:
  explicit PassReminderDialog(const PassEdition& edition) : edition_(edition) {}
  void ClickGiveUp() {
    Leave([](SeasonPass& pass) { SeasonRoad::BeginAnew(pass); });
  }
  void ClickThinkAgain() {
    Leave([](SeasonPass& pass) { PassRewardDialog::OfferGold(pass, [&pass] { SeasonRoad::BeginAnew(pass); }); });
  }

 private:
  void Leave(void (*then)(SeasonPass& pass)) {
    if (!FirstClaim()) return;
    Close();
    then(PassOf(edition_));
  }

  const PassEdition& edition_;
};

class GamePassReminderDialog : public PassReminderDialog {
 public:
  GamePassReminderDialog() : PassReminderDialog(kHarbourPass) {}
};
class GamePassExpReminderDialog : public PassReminderDialog {
 public:
  GamePassExpReminderDialog() : PassReminderDialog(kLanternPass) {}
};

}  // namespace game
