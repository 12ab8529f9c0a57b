#pragma once

#include "game/passes/season/SeasonFlow.h"
#include "game/passes/season/dialogs/PassRewardDialog.h"

namespace game {

/// Gives the player a last chance to buy the gold row of a season that is over.
class PassReminderDialog : public SaleDialog {
  CLICKS(ClickGiveUp, ClickThinkAgain)

 public:
  explicit PassReminderDialog(const PassEdition& edition) : edition_(edition) {}
  void ClickGiveUp() {
    Leave([](SeasonPass& pass) { SeasonFlow::BeginNextSeason(pass); });
  }
  void ClickThinkAgain() {
    Leave(
        [](SeasonPass& pass) { PassRewardDialog::OfferGoldRow(pass, [&pass] { SeasonFlow::BeginNextSeason(pass); }); });
  }

 protected:
  void BeforeScaleAnimation(const engine::Value&) override { Sell(SeasonFlow::GoldRowProductId(), edition_.gold); }

 private:
  void Leave(void (*then)(SeasonPass& pass)) {
    if (!TryClaim()) return;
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
