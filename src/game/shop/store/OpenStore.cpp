#include "game/shop/store/OpenStore.h"

#include <cstddef>

#include "engine/base/text/Format.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/ui/AtCounter.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

using From = TLog::StoreShowSourceFrom;

struct StoreEntry {
  PurchaseModule module;
  MergePurchaseInitData::Tab tab;
  bool pointsAtModule;
  StorePlace atCounter;
  From from;
  int impression;  // number of this way in, for analytics
  int shown;
};
constexpr StoreEntry kEntries[] = {
    {PurchaseModule::Gem, MergePurchaseInitData::Tab::Dollar, false, StorePlace::MergeSceneDiamondBtn, From::None, 4,
     3},
    {PurchaseModule::Energy, MergePurchaseInitData::Tab::Diamond, true, StorePlace::MergeScenePowerBtn,
     From::EnergyCounter, 3, 2},
    {PurchaseModule::None, MergePurchaseInitData::Tab::Dollar, true, StorePlace::MergeSceneStoreBtn, From::UIMainForm,
     2, 1},
};

bool HasManyDiamonds() {
  constexpr int kMany = 100;
  return User().Model().DiamondCount >= kMany;
}

// Records what the player in the store could not pay for: energy, or a daily offer (or the page with its details).
void ReportShortage(const UseDiamondExtParameters& reason) {
  const bool isPack = reason.scene == DiamondTransferScene::EnergyPack;
  const char* place = isPack ? "IAPProductHelper" : "DailyOfferHelper";
  const auto scene = isPack ? DiamondTransferScene::EnergyPack : DiamondTransferScene::DailyOffer;
  TLog::StoreShowNew(place + engine::ToText(TimeUtils::GetTimeStampMilSeconds()), From::NoDiamond,
                     {{"source_from", engine::Format("{0}_{1}+{2}", From::NoDiamond, scene, reason.exParam)}});
}

}  // namespace

void OpenStoreFrom(StoreButton button) {
  const StoreEntry& entry = kEntries[static_cast<size_t>(button)];
  const bool isShop = button == StoreButton::Shop, isAtCounter = AtCounter::Instance().IsOpen();
  const bool canPay = isShop && HasManyDiamonds();
  const From from = isShop && isAtCounter ? From::MergeSceneStoreBtn : entry.from;
  MergePurchaseDialog::Open({.TargetModuleTip = entry.pointsAtModule,
                             .TargetModule = entry.module,
                             .DefaultTab = canPay ? MergePurchaseInitData::Tab::Diamond : entry.tab,
                             .SourcePlace = isAtCounter ? entry.atCounter : StorePlace::DoNotCare,
                             .OpenFrom = from});
  TLog::StoreImpression(entry.impression);
  TLog::ThinkingShopShow(entry.shown, "", "MergePurchaseDialog", from);
}

void OpenStoreForGems(int price, const UseDiamondExtParameters& reason) {
  constexpr int kDiamondsShort = 1, kShortOfDiamonds = 7;
  TLog::StoreImpression(kDiamondsShort);
  TLog::ThinkingShopShow(kShortOfDiamonds, "", "MergePurchaseDialog", reason.OpenFrom);
  TLog::GemLackShow();
  if (auto* store = UIExtension::GetUIForm<MergePurchaseDialog>()) {
    store->ScrollToModule(PurchaseModule::Gem, true);
    return ReportShortage(reason);
  }
  MergePurchaseDialog::Open({.TargetModule = PurchaseModule::Gem,
                             .IsOpenDialog = true,
                             .NeedDiamond = price,
                             .SourcePlace = reason.SourcePlace,
                             .OpenFrom = reason.OpenFrom});
}

void OpenStoreFromPage(int price, const std::string& ui) {
  MergePurchaseDialog::Open(
      {.TargetModuleTip = false, .IsOpenDialog = true, .NeedDiamond = price, .ExtLog = {{"ui", ui}}});
}

}  // namespace game
