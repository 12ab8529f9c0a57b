#include "game/shop/offers/DailyOffers.h"

#include <algorithm>

#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/services/EventManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/records/MergeItemType.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/offers/DailyOfferTimer.h"
#include "game/shop/offers/OfferPicker.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

constexpr int64_t kSecondsOfOffers = 8 * TimeUtils::HourSeconds, kSecondsBetweenAds = 2 * TimeUtils::HourSeconds;

// Orders for which the needed item is always on offer.
constexpr std::pair<int, const char*> kHelpedOrders[] = {{100131, "A2_10"}, {100150, "B2_11"}};

OfferWishes Wishes(std::vector<std::string> mustHave) {
  const BoardHooks& orders = BoardHooks::Instance();
  const auto helpful = DRCommonConfigHelper::GetDailyOfferCreateMergeOrderItem();
  OfferWishes wishes{std::move(mustHave), {}, orders.NeededItems(), ProxyManager::Get<MergeProxy>()->GetMergeBigType()};
  for (const int id : orders.ShownOrders()) {
    for (const auto& [order, item] : kHelpedOrders) {
      if (order == id) wishes.mustHave.push_back(item);
    }
    const DRMergeOrder* row = OrderConfig::Get(id);
    if (!row || helpful.count(engine::ToText(id)) == 0 || !OrderTerms::IsOrderReady(*row)) continue;
    MergeOrderProxy::ConfigIds pieces = MergeOrderProxy::NeedsOf(*row);
    if (!MergeOrderProxy::HasAll(pieces)) wishes.orders.push_back(std::move(pieces));
  }
  return wishes;
}

engine::PerRun<engine::Signal<>> changed;

}  // namespace

engine::Signal<>& DailyOffers::Changed() {
  return *changed;
}

const std::vector<DailyOffer>& DailyOffers::RefreshDailyOffersItem() {
  static const std::vector<DailyOffer> kNone;
  if (!DailyOfferTimer::IsDailyOfferOpen()) return kNone;
  const bool over = GetDailyOffersRefreshLeftSeconds() == 0;
  if (over || Shop().Model().DailyOffers.empty()) ResetDailyOffers(over);
  return Shop().Model().DailyOffers;
}

bool DailyOffers::ResetDailyOffers(bool reclocking, const std::vector<std::string>& mustHaveItemID) {
  std::vector<DailyOffer> offers = OfferPicker::Pick(Wishes(mustHaveItemID));
  const bool renewed = !offers.empty();
  if (renewed) Shop().Model().DailyOffers = std::move(offers);
  if (reclocking) Shop().Model().DailyOffersTimestamp = TimeUtils::GetTimeStampSeconds();
  if (reclocking && renewed) engine::Preferences::Instance().SetInt("do_auto_refresh_succeed", 1);
  if (reclocking || renewed) Shop().Save();
  if (renewed) Changed()();
  return renewed;
}

bool DailyOffers::ModifyDailyOfferForGuide(const std::vector<std::string>& mustHaveItemID) {
  return ResetDailyOffers(true, mustHaveItemID);
}

bool DailyOffers::OnDailyOfferAdRewarded() {
  if (!ResetDailyOffers(false)) return false;
  Shop().Model().DailyOffersAdTimestamp = TimeUtils::GetTimeStampSeconds();
  return true;
}

int64_t DailyOffers::GetDailyOffersRefreshLeftSeconds() {
  return TimeUtils::TimeLeft(Shop().Corrected(Shop().Model().DailyOffersTimestamp), kSecondsOfOffers);
}

int64_t DailyOffers::GetDailyOffersAdCountDown() {
  return TimeUtils::TimeLeft(Shop().Corrected(Shop().Model().DailyOffersAdTimestamp), kSecondsBetweenAds);
}

DailyOffer DailyOffers::FindInSellDailyOffer(std::string_view configID, std::string_view type) {
  const std::vector<DailyOffer>& offers = Shop().Model().DailyOffers;
  const auto found = std::find_if(offers.begin(), offers.end(), [&](const DailyOffer& offer) {
    return offer->MergeItemId == configID && offer->Left() > 0 && offer->_type == type;
  });
  return found == offers.end() ? nullptr : *found;
}

GrantedRewards DailyOffers::Give(DailyOffersItemModel& offer) {
  Reward item{.RewardType = RewardType::Props, .ConfigId = offer.MergeItemId, .Num = 1};
  item.PropsSource = static_cast<int>(MergeItemSource::Purchase);
  item.ItemGetType = TDGetSourceKey::DailyOffer;
  if (offer.Price > 0) {
    item.PriceType = MergeItemPriceType::Diamond;
    item.Price = static_cast<float>(offer.Price);
  }
  GrantedRewards granted = GrantAll({item});
  ++offer.CollectedCount;
  Shop().SavePurchase();
  SoundExtension::PlaySound(UiSounds::Reward);
  EventManager::Instance().NotifyEvent(EventId::PurchaseGranted);
  return granted;
}

std::string DailyOffers::MakeDailyofferItemList() {
  std::string offers;
  for (const DailyOffer& offer : Shop().Model().DailyOffers) {
    if (!offers.empty()) offers += ',';
    offers += engine::Format("{0}~{1}~{2}", offer->MergeItemId, offer->Left(), offer->Price);
  }
  return offers;
}

}  // namespace game
