#include "game/shop/grants/Grants.h"

#include <algorithm>
#include <iterator>

#include "engine/base/text/Text.h"
#include "engine/base/values/OrderedMap.h"
#include "engine/store/Settings.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/services/EventManager.h"
#include "game/data/DataTableUtils.h"
#include "game/data/SoundExtension.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/shop/PurchaseProxy.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

using Energy = PowerSceneType;
using Diamonds = DiamondTransferScene;
using Coins = CoinTransferScene;

struct ProductReasons {
  const char* productKey;
  GrantReasons reasons;
};
constexpr ProductReasons kProductReasons[] = {
    {"EnergyAd", {Energy::StoreEnergyPurchaseByAD, Diamonds::GemPack, Coins::Other}},
    {"EnergyAd20", {Energy::StoreEnergyPurchaseByAD, Diamonds::GemPack, Coins::Other}},
    {"Energy100", {Energy::StoreEnergyPurchaseByDiamond, Diamonds::GemPack, Coins::Other}},
    {"DisableAds", {Energy::DAPurchase, Diamonds::NoAdsPack, Coins::Other}},
    {"NewArtistPack0.99", {Energy::Other, Diamonds::StarterPacker, Coins::Other}},
    {"NewArtistPack", {Energy::NAPPurchase, Diamonds::StarterPacker, Coins::StarterPacker}},
    {"SpecialArtistPack", {Energy::SAPPurchase, Diamonds::InfiniteEnergy, Coins::InfiniteEnergy}},
    {"HyperStoryPack", {Energy::CEPPurchase, Diamonds::HyperStoryPack, Coins::Other}},
    {"HyperCoinPack", {Energy::CCAPurchase, Diamonds::HyperCoinPack, Coins::HyperCoinPack}},
    {"MiniBundle", {Energy::Other, Diamonds::SpecialOffer, Coins::SpecialOffer}},
    {"LuxuryBundle", {Energy::Other, Diamonds::SpecialOffer, Coins::SpecialOffer}},
    {"MegaBundle", {Energy::Other, Diamonds::SpecialOffer, Coins::SpecialOffer}},
    {"SpecialLimited-timeGift", {Energy::Other, Diamonds::SpecialOffer, Coins::SpecialOffer}},
};
constexpr GrantReasons kOtherPack, kOtherProduct{Energy::EnergyPurchase, Diamonds::GemPack, Coins::Other};

MergeItemPriceType PaymentFor(const DRMergePurchaseItem& row) {
  switch (row.PriceType) {
    case DRMergePurchaseItem::Money:
      return MergeItemPriceType::Money;
    case DRMergePurchaseItem::Gems:
      return MergeItemPriceType::Diamond;
    case DRMergePurchaseItem::Ad:
      return MergeItemPriceType::RewardAd;
  }
  return MergeItemPriceType::Other;
}

void AddItems(const DRMergePurchaseItem& row, MergeItemSource source, RewardList& rewards) {
  if (row.MergeItems.empty()) return;
  engine::OrderedMap<std::string, int> counts;
  for (const std::string& id : engine::Split(row.MergeItems, ',')) ++counts[id];
  const bool costs = row.PriceType == DRMergePurchaseItem::Money || row.PriceType == DRMergePurchaseItem::Gems;
  const float price = costs ? Shop().GetPrice(row) : 0;
  for (const auto& [id, count] : counts) {
    rewards.push_back({.RewardType = RewardType::Props,
                       .ConfigId = id,
                       .Num = count,
                       .PropsSource = static_cast<int>(source),
                       .ItemGetType = TDGetSourceKey::Mall,
                       .PriceType = PaymentFor(row),
                       .Price = price,
                       .exParam = row.ProductKey});
  }
}

}  // namespace

GrantReasons StoreReasons(const DRMergePurchaseItem& row) {
  constexpr int kPacks = 1;
  const auto found = std::find_if(std::begin(kProductReasons), std::end(kProductReasons),
                                  [&](const ProductReasons& one) { return one.productKey == row.ProductKey; });
  GrantReasons reasons = row.Module == kPacks ? kOtherPack : kOtherProduct;
  if (found != std::end(kProductReasons)) reasons = found->reasons;
  reasons.items = MergeItemSource::Purchase;
  return reasons;
}

RewardList PackRewards(const DRMergePurchaseItem& row, const GrantReasons& reasons) {
  RewardList rewards;
  const auto add = [&](RewardType type, const char* id, int count) {
    if (count <= 0) return;
    rewards.push_back({.RewardType = type,
                       .ConfigId = id,
                       .Num = count,
                       .SourceSceneType = reasons.energy,
                       .CoinTransferScene = reasons.coins,
                       .DiamondTransferScene = reasons.diamonds,
                       .exParam = row.ProductKey});
  };
  add(RewardType::Energy, "1", row.Energy);
  add(RewardType::Diamond, "3", row.Diamond);
  add(RewardType::Coin, "2", row.Coin);
  AddItems(row, reasons.items, rewards);
  return rewards;
}

GrantedRewards CompletePurchase(const DRMergePurchaseItem& row, const RewardList& goods) {
  GrantedRewards granted = GrantAll(goods);
  SoundExtension::PlaySound(UiSounds::Reward);
  Shop().OnPurchaseSuccess(row);
  engine::Settings::Instance().Save();
  EventManager::Instance().NotifyEvent(EventId::PurchaseGranted);
  return granted;
}

void CountPurchase(const std::string& productId) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItemBaseById(productId);
  if (!DataTableUtils::IsConfigNull(row, productId)) CompletePurchase(*row, {});
}

}  // namespace game
