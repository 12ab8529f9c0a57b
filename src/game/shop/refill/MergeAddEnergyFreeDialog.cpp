#include "game/shop/refill/MergeAddEnergyFreeDialog.h"

#include "engine/store/Settings.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/lessons/UIGuideType.h"
#include "game/shop/grants/Grants.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

constexpr auto kTimesTaken = "merge_game_free_energy";

}  // namespace

int MergeAddEnergyFreeDialog::TimesTaken() {
  return engine::Settings::Instance().GetInt(kTimesTaken);
}

int MergeAddEnergyFreeDialog::FreeEnergyLimitCount() {
  if (!CampaignHelper::Instance().IsCppUser()) return 1;
  return ABTestHelper::Instance().IsEnergy21900Exp() ? DRCommonConfigHelper::FreeRefillsInExperiment()
                                                     : DRCommonConfigHelper::FreeRefills();
}

void MergeAddEnergyFreeDialog::BeforeScaleAnimation(const engine::Value& userData) {
  RefillDialog::BeforeScaleAnimation(userData);
  SetOpenAnimationCall([] { EventManager::Instance().NotifyEvent(EventId::UIGuideStarted, {UIGuideType::Power}); });
  const Data& opening = Opening();
  TLog::EnergyLackShow(opening.is_drainage_open, opening.source_box_id, opening.unique_id, opening.page_type);
  TLog::ThinkingShowPageLackEnergy();
}

void MergeAddEnergyFreeDialog::ClickAddEnergy() {
  constexpr int kFree = 0;
  if (!TryClaim()) return;
  const DRMergePurchaseItem& row = *DataTableUtils::GetPurchaseItem("EnergyFree");
  GrantReasons reasons;
  reasons.energy = PowerSceneType::FirstFree;
  TLog::EnergyLackClick(kFree);
  Report(row, TLog::StorePayType::Free, "0", Opening().source);
  TLog::ThinkingShopClick(row.ProductKey, "MergeAddEnergyFreeDialog", TLog::StorePayType::Free);
  engine::Settings::Instance().SetInt(kTimesTaken, TimesTaken() + 1);
  RewardDialog::Open(GrantAll(PackRewards(row, reasons)));
  Close(true);
}

void MergeAddEnergyFreeDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  RefillDialog::OnClose(isShutdown, userData);
  EventManager::Instance().NotifyEvent(EventId::UIGuideEnded, {UIGuideType::Power});
}

}  // namespace game
