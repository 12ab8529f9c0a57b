#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/player/Neighbours.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/PremiumUserManager.h"
#include "game/shop/refill/MergeAddDiamondDialog.h"
#include "game/shop/refill/MergeAddEnergyDialog.h"
#include "game/shop/refill/MergeAddEnergyFreeDialog.h"
#include "game/shop/refill/PowerBuyDialog.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/shop/store/StoreDoor.h"
#include "game/shop/store/packs/NoAdsDialog.h"

void game::Rooms::Shop() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<MergePurchaseDialog>();
  forms.Add<NoAdsDialog>();
  forms.Add<MergeAddEnergyDialog>();
  forms.Add<MergeAddEnergyDialog>("MergeAddEnergyNormalDialog");
  forms.Add<MergeAddEnergyFreeDialog>();
  forms.Add<MergeAddDiamondDialog>();
  forms.Add<PowerBuyDialog>();
  ProxyManager::Instance().Register<PurchaseProxy>();
  Neighbours::Instance().OpenStore = OpenStoreFrom;
  Neighbours::Instance().OfferDiamonds = OpenStoreForGems;
  Moments::Instance().Fill("PremiumUserManager::CheckDailyReward", [] { PremiumUserManager::CheckDailyReward(false); });
  Moments::Instance().Fill("PurchaseProxy::InitPackModel", [] { game::Shop().InitPackModel(); });
}
