// What the player has bought (PurchaseProxy), and what a purchase gives (grants/).
// A page that sells something takes the payment and calls CompletePurchase in the same step, so that goods, record and
// payment are saved together. Then it shows the goods in a RewardDialog. Passes and the piggy bank grant their goods
// themselves and call CountPurchase. They are registered with IAPManager as wares, because the store may answer only
// after the next start of the game. A SaleDialog sells them, and closes once the player owns them.
// refill/ helps a player who runs out of energy or gems. store/ is the store with its two tabs, where Checkout::Buy
// takes whatever a product costs.
// packs/ decides which packs are on sale and until when (PackSales), and at which price (PackPrices). The buttons of a
// page for them (PackEntries) also open their dialogs by themselves; most of these are a PackDialog with a layout of
// their own. SpecialPacks has packs with fixed conditions. offers/ has the daily offers.
// thanks/ lists what a purchase gave, and premium/ is the club of the town's friends.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/passes/gifts/EndlessGiftManager.h"
#include "game/player/PlayerHooks.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/IAPManager.h"
#include "game/shop/grants/PremiumUserManager.h"
#include "game/shop/packs/PackEntries.h"
#include "game/shop/packs/PackPrices.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/packs/dialogs/PackDialog.h"
#include "game/shop/packs/dialogs/SpecialGiftDialog.h"
#include "game/shop/premium/PremiumDialogs.h"
#include "game/shop/refill/MergeAddDiamondDialog.h"
#include "game/shop/refill/MergeAddEnergyDialog.h"
#include "game/shop/refill/MergeAddEnergyFreeDialog.h"
#include "game/shop/refill/PowerBuyDialog.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/shop/store/OpenStore.h"
#include "game/shop/store/packs/NoAdsDialog.h"
#include "game/shop/thanks/PurchaseSuccessDialog.h"
#include "game/shop/thanks/PurchaseSuccessDialogExp.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIFormType.h"

void game::Rooms::Shop() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<MergePurchaseDialog>();
  forms.Add<NoAdsDialog>();
  for (const char* pack : {"CommonPackerDialog", "SpecialOfferDialog", "SpecialLimitedTimeGiftDialog",
                           "InfiniteEnergyDialog", "ValueDiamondBundleDialog", "ValueEnergyBundleDialog"}) {
    forms.Add<PackDialog>(pack);
  }
  forms.Add<SpecialGiftDialog>();
  forms.Add<MergeAddEnergyDialog>();
  forms.Add<MergeAddEnergyDialog>("MergeAddEnergyNormalDialog");
  forms.Add<MergeAddEnergyFreeDialog>();
  forms.Add<MergeAddDiamondDialog>();
  forms.Add<PowerBuyDialog>();
  forms.Add<PurchaseSuccessDialog>();
  forms.Add<PurchaseSuccessDialogExp>();
  forms.Add<PremiumUserPurchaseDialog>();
  forms.Add<PremiumUserGotDialog>();
  forms.Add<PremiumUserDescDialog>();
  forms.Add<PremiumUserDailyRewardDialog>();
  HomeEntries::Register("NoAdsEntry", {.form = UIFormType::NoAdsDialog,
                                       .open = NoAdsDialog::ClickNoAdsEntry,
                                       .shows = [] { return PackSales::IsFromChapter(1); }});
  ProxyManager::Instance().Register<PurchaseProxy>();
  PlayerHooks::Instance().OpenStore = OpenStoreFrom;
  PlayerHooks::Instance().OfferDiamonds = OpenStoreForGems;
  Moments::Instance().Register("PremiumUserManager::CheckDailyReward",
                               [] { PremiumUserManager::CheckDailyReward(false); });
  Moments::Instance().Register("PremiumUserPurchaseDialog::CheckShow",
                               PremiumUserPurchaseDialog::CheckShowPremiumUserPurchaseDialog);
  Moments::Instance().Register("PackEntries::CheckFirstOpen", [] {
    PackEntries* packs = PackEntries::OfPage();
    if (!packs || !packs->CheckFirstOpen()) EndlessGiftManager::IsAutoOpen();
  });
  Moments::Instance().Register("IAPManager::FinishPendingPayments",
                               [] { IAPManager::Instance().FinishPendingPayments(); });
  Moments::Instance().Register("PackPrices::InitPackModel", PackPrices::InitPackModel);
}
