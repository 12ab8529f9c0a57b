#include "game/events/state/CatFeedProxy.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/PassEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/data/rows/EventRows.h"
#include "game/events/calendar/ActivityProcessData.h"
#include "game/events/state/Prizes.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

const BoardEventKind kCat{
    .proxy = CatFeedProxy::kName,
    .activity = ActivityConst::ActivityCatFeed,
    .itemType = MergeItemType::CatFood,
    .changed = EventId::CatFeedChanged,
    .mainForm = UIFormType::CatFeedMainUI,
    .startForm = UIFormType::CatFeedStartDialog,
    .rewardForm = UIFormType::CatFeedStartDialog,
    .merged = MergeItemSource::CatFeed,
    .levelUp = MergeItemSource::CatLvUp,
    .pays = {CoinTransferScene::CatFed, PowerSceneType::CatFeed, DiamondTransferScene::CatFed,
             TLog::StoreShowSourceFrom::CatFeedMainUI, "CatFeed"},
    .levelFact = "cat_level",
    .dayFact = "cat_activity_day",
};

const DRMergeCatExp* RowOf(int level) {
  return FindRow<DRMergeCatExp>([=](const DRMergeCatExp& row) { return row.Level == level; });
}

}  // namespace

CatFeedProxy::CatFeedProxy() : BoardEvent(kCat) {}

void CatFeedProxy::OnRegister() {
  BoardEvent::OnRegister();
  Orders().LineAdvanced.Add([this](MergeOrderItemData& order) { CreateExCatFoodOnOrder(order, false); });
  Facts::Instance().Provide("food_level", [this] { return GetCurOwnMaxFoodLevel(); });
}

RewardHelper::Counts CatFeedProxy::PrizeOf(int level) const {
  const DRMergeCatExp* row = RowOf(level);
  return row ? PrizeIn(*row) : RewardHelper::Counts();
}

std::optional<BoardEvent::Produce> CatFeedProxy::GetCurLevelProduceConfig() const {
  const auto* row = FindRow<DRMergeCatChess>(
      [level = CurLevel()](const DRMergeCatChess& one) { return one.LevelMin <= level && level <= one.LevelMax; });
  if (row) return Produce{row->Weight, row->GuaTimes, row->Reward_1};
  engine::Log::Error(engine::Format("No DRMergeCatChess cfg needed in level {0}", CurLevel()));
  return std::nullopt;
}

// ---- feeding

int CatFeedProxy::GetFeedNeedExp() const {
  const DRMergeCatExp* next = RowOf(CurLevel() + 1);
  return next ? next->FullExp : 0;
}

float CatFeedProxy::GetFeedExpProgress() const {
  const int need = GetFeedNeedExp();
  const float ofLevel = need > 0 ? static_cast<float>(Model().curExp) / static_cast<float>(need) : 0;
  return std::min((static_cast<float>(CurLevel()) + ofLevel) / MAX_CAT_LEVEL, 1.0f);
}

bool CatFeedProxy::UseItemToFeedCat(int points) {
  Model().curExp += points;
  const bool wasHungry = !IsReachedMax();
  while (JudgeLvUp()) {
  }
  Changed();
  return wasHungry && IsReachedMax();
}

bool CatFeedProxy::JudgeLvUp() {
  if (CurLevel() >= MAX_CAT_LEVEL || Model().curExp < GetFeedNeedExp()) return false;
  Model().curExp -= GetFeedNeedExp();
  const int level = ++Model().curLevel;
  TLog::CatActivityLvUp(level);
  TLog::ThinkingCatActivityLvUp(level);
  if (level < MAX_CAT_LEVEL) return true;
  SetStageState(ActivityStageType::RunningAndReachMaxLevel, 1);
  RemoveAllExCatFoodOnOrders();
  return false;
}

int CatFeedProxy::GetCurShowCat() const {
  return std::min(CurLevel() / 2, 3) + 1;
}

int CatFeedProxy::GetCatShowSubIndex() const {
  if (CurLevel() == 0) return 1;
  return CurLevel() < MAX_CAT_LEVEL ? CurLevel() % 2 + 1 : 2;
}

// ---- cat food from orders

void CatFeedProxy::OnEnded() {
  RemoveAllExCatFoodOnOrders();
  TLog::CatActivityEndNew();
}

void CatFeedProxy::OnStarted() {
  TLog::CatActivityBegin();
  for (const DRMergeOrder* order : Orders().Line().GetRealOrderList()) {
    MergeOrderItemData& record = *Orders().GetOrderData(order->OrderId, true);
    if (record.exActCatFoodRewardNum <= 0) return CreateExCatFoodOnOrder(record, true);
  }
}

void CatFeedProxy::RemoveAllExCatFoodOnOrders() {
  for (MergeOrderItemData& order : Orders().Model().MergeOrderDatas) {
    order.exActCatFoodRewardConfigId.clear();
    order.exActCatFoodRewardNum = 0;
  }
  Orders().Save();
  Orders().Changed();
}

bool CatFeedProxy::JudgeToCreateCatFoodOnOrder() {
  if (!CanGetItem()) return false;
  int& since = Model().curRefreshOrderCount;
  const bool isDue = ++since >= DRCommonConfigHelper::OrdersBetweenCatFood();
  if (isDue) since = 0;
  Save();
  return isDue;
}

void CatFeedProxy::CreateExCatFoodOnOrder(MergeOrderItemData& order, bool force) {
  constexpr int kLeastDifficulty = 2, kMostDifficulty = 4;  // difficulties of orders that pay food
  constexpr int kMostItems = 1;                             // the card has room for two, one of them the food
  if (force ? !CanGetItem() : !JudgeToCreateCatFoodOnOrder()) return;
  const DRMergeOrder* row = OrderConfig::Get(order.OrderId);
  if (!row || row->Diffculty < kLeastDifficulty || row->Diffculty > kMostDifficulty) return;
  const auto items = std::count_if(row->RewardItemsNum.begin(), row->RewardItemsNum.end(), [](int n) { return n > 0; });
  if (items > kMostItems) return;
  const std::vector<std::string> food =
      engine::Split(DRCommonConfigHelper::CatFoodOfOrder[row->Diffculty - kLeastDifficulty](), '-');
  order.exActCatFoodRewardConfigId = food.front();
  order.exActCatFoodRewardNum = engine::ParseOr(food.back(), 0);
  Orders().Save();
}

}  // namespace game
