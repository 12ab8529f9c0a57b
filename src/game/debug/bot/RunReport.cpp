/*
 * Listens for finished orders and added coins, and appends an entry to a growing report for each.
 * Begin registers the listeners, ReportIfDue passes the report to the callback from time to time,
 * and End removes the listeners and sends the final state. Each report holds everything collected
 * so far, not just the news. The id of the last finished order links the two lists: coins paid for
 * an order are labelled with it, which works if the order's event arrives before that of its
 * coins.
 */
#include "game/debug/bot/RunReport.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/Properties.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

struct SceneName {
  CoinTransferScene scene;
  const char* name;
};
// These names become CoinInfo::Source. A scene without a row here is reported with an empty name,
// so a new scene needs a row as well.
constexpr SceneName kSceneNames[] = {
    {CoinTransferScene::MergeCoin, "MergeCoin"},
    {CoinTransferScene::FinishOrder, "FinishOrder"},
    {CoinTransferScene::DailyChallenge, "DailyChallenge"},
    {CoinTransferScene::BubbleCoin, "BubbleCoin"},
    {CoinTransferScene::StarterPacker, "StarterPacker"},
    {CoinTransferScene::SpecialOffer, "SpecialOffer"},
    {CoinTransferScene::LuckyWheel, "LuckyWheel"},
    {CoinTransferScene::SellMergeItem, "SellMergeItem"},
    {CoinTransferScene::EndlessGift, "EndlessGift"},
    {CoinTransferScene::CatFed, "CatFed"},
    {CoinTransferScene::InfiniteEnergy, "InfiniteEnergy"},
    {CoinTransferScene::SpecialLimitedTimeGift, "SpecialLimitedTimeGift"},
    {CoinTransferScene::GamePass, "GamePass"},
    {CoinTransferScene::CommonPack, "CommonPack"},
    {CoinTransferScene::HyperCoinPack, "HyperCoinPack"},
    {CoinTransferScene::Task, "Task"},
    {CoinTransferScene::CoinMatch, "CoinMatch"},
    {CoinTransferScene::ActivitySki, "ActivitySki"},
    {CoinTransferScene::GamePassExp, "GamePassExp"},
    {CoinTransferScene::BranchStory, "BranchStory"},
    {CoinTransferScene::ActivitySpring, "ActivitySpring"},
    {CoinTransferScene::Other, "Other"},
};

std::string NameOf(std::optional<CoinTransferScene> scene) {
  // An empty optional equals none of the scenes, so a missing scene gives "" just like an unlisted
  // one.
  const auto found = std::find_if(std::begin(kSceneNames), std::end(kSceneNames),
                                  [&](const SceneName& one) { return scene == one.scene; });
  return found == std::end(kSceneNames) ? "" : found->name;
}

std::string JoinIds(const std::vector<std::string>& ids) {
  return Joined(ids, ',', [](const std::string& id) { return id; });
}

// Works for any type with an OrderId. The pointer leads into the vector and holds only until that
// changes, so the callers copy what they need at once.
template <class Order>
const Order* Find(const std::vector<Order>& orders, int orderId) {
  const auto found =
      std::find_if(orders.begin(), orders.end(), [=](const Order& one) { return one.OrderId == orderId; });
  return found == orders.end() ? nullptr : &*found;
}

// For an order that is in no table.
RunReport::OrderInfo InfoOfTinyOrder(int orderId) {
  const auto* order = Find(Orders().Model().TinyOrders, orderId);
  // An unknown id is logged and still yields an entry, with zeros and empty texts, so the number
  // of entries matches the number of events.
  if (!order) {
    engine::Log::Error(engine::Format("AutoRunGame.OnOrderDoneEvent() Invalid Order Id {0}", orderId));
    return {};
  }
  // Tiny orders have no stored duration, so the wait is computed from the time when the order was
  // displayed. The reward items stay empty.
  return {.OrderId = orderId,
          .DuringTime = static_cast<int>(TimeUtils::SecondsSince(order->DisplayTime)),
          .NeedItemString = JoinIds(order->NeedItems),
          .RewardCoin = order->RewardCoin};
}

// For an order opened by an item on the board. Its row lists all possible needs, so this reads the order itself.
RunReport::OrderInfo InfoOf(const TempOrderItemData& order) {
  return {.OrderId = order.OrderId,
          .DuringTime = order.duration,
          .NeedItemString = JoinIds(order.NeedItems),
          .RewardCoin = order.RewardCoin,
          .RewardItemString = order.RewardStr,
          .RewardItemNum = engine::ToText(order.RewardStrNum)};
}

RunReport::OrderInfo InfoOf(const DRMergeOrder& order) {
  // Opened orders have a row too, so they have to be looked for first; otherwise the report would
  // show the needs of the row instead of those of the order.
  if (const auto* opened = Find(Orders().Model().TempMergeOrderDatas, order.OrderId)) return InfoOf(*opened);
  return {.OrderId = order.OrderId,
          .DuringTime = Orders().GetOrderData(order.OrderId, true)->duration,
          .NeedItemString = OrderTerms::GetNeedItemString(order),
          .RewardCoin = OrderTerms::GetRewardCoin(order),
          .RewardItemString = order.RewardItemsStr,
          .RewardItemNum = Joined(order.RewardItemsNum, ',', [](int count) { return engine::ToText(count); })};
}

}  // namespace

void RunReport::Begin() {
  // With a pause of 60 s, -30 makes the first report due when the real clock reaches 30 s, or at
  // once if it is already past that.
  constexpr double kFirst = -30;
  lastReportTime_ = kFirst;
  EventManager& events = EventManager::Instance();
  events.AddEventListener(EventId::OrderDone, engine::On<&RunReport::OnOrderDoneEvent>(this));
  events.AddEventListener(EventId::CoinsAdded, engine::On<&RunReport::OnCoinsAdded>(this));
}

void RunReport::End() {
  EventManager& events = EventManager::Instance();
  // Events and methods have to match those in Begin, or a listener stays registered after the run.
  // The report follows when no more entries can arrive.
  events.RemoveEventListener(EventId::OrderDone, engine::On<&RunReport::OnOrderDoneEvent>(this));
  events.RemoveEventListener(EventId::CoinsAdded, engine::On<&RunReport::OnCoinsAdded>(this));
  Report();
}

void RunReport::ReportIfDue() {
  constexpr double kPause = 60;
  // Real time keeps the rate the same however quickly the game runs. After a report at 100 s, the
  // next is due at 160 s.
  if (engine::Clock::Instance().RealTime() >= lastReportTime_ + kPause) Report();
}

void RunReport::Report() {
  // Returning before the time is stored leaves the report due, so a callback set later gets one at
  // the next check.
  if (!callback_) return;
  callback_(info_);
  lastReportTime_ = engine::Clock::Instance().RealTime();
}

void RunReport::OnOrderDoneEvent(engine::Args& args) {
  const int orderId = args.Get(0, 0);
  // Ids below 1 belong to tiny orders, which have no row in OrderConfig.
  if (orderId < 1) {
    info_.Orders.push_back(InfoOfTinyOrder(orderId));
  } else {
    const DRMergeOrder* order = OrderConfig::Get(orderId);
    // Without a row, neither the report nor lastDoneOrderId_ changes, so coins that follow are
    // still attributed to the order before.
    if (DataTableUtils::IsConfigNull(order, orderId)) return;
    info_.Orders.push_back(InfoOf(*order));
  }
  lastDoneOrderId_ = orderId;
}

void RunReport::OnCoinsAdded(engine::Args& args) {
  const auto scene = args.Get<CoinTransferScene>(1);
  // If order 1203 was the last one done and FinishOrder brings 50 coins, the entry has Delta 50,
  // Source "FinishOrder" and Param "1203". For other scenes, Param is the event's own third
  // argument. Current is read from the profile, so the coins have to be added before the event is
  // sent.
  info_.Coins.push_back({.Delta = args.Get(0, 0),
                         .Current = User().Model().CoinCount,
                         .Source = NameOf(scene),
                         .Param = scene == CoinTransferScene::FinishOrder ? engine::ToText(lastDoneOrderId_)
                                                                          : args.Get(2, std::string())});
}

}  // namespace game
