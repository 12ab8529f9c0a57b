#include "game/events/board/EventBoard.h"

#include <algorithm>

#include "engine/base/run/Random.h"
#include "game/analytics/events/PassEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/data/DataTableUtils.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/PlayerHooks.h"
#include "game/player/rewards/RewardHelper.h"

namespace game {

EventBoard::EventBoard(BoardEvent& event) : Board(BoardEvent::MAP_WIDTH, BoardEvent::MAP_HEIGHT), event_(event) {}

std::vector<Board::Cell>& EventBoard::Cells() {
  return event_.Model().items;
}

void EventBoard::Save() {
  event_.Save();
}

bool EventBoard::TakeFromPile() {
  Cell* cell = FindEmptySlot();
  const auto item = cell ? event_.AddItemFromStoredListToMergeGame() : std::nullopt;
  const DRMergeItem* row = item ? ItemConfig::GetMergeItem(item->configId) : nullptr;
  if (!row) return false;
  Place(MakeItem(row->ItemType, row->Level, item->mergeItemSource, item->createdFrom, item->createdFromDesc), cell);
  Changed();
  return true;
}

Board::Cell* EventBoard::GuideCreateOneItemForGuideOperating() {
  const BoardEventKind& kind = event_.Kind();
  Cell* cell = FindTopEmptySlot();
  if (!cell) return nullptr;
  Place(MakeItem(kind.itemType, 1, kind.merged, TDGetSourceKey::Activity, kind.pays.text), cell);
  Changed();
  return cell;
}

int EventBoard::TestLevel() const {
  constexpr int kHighest = 9;
  const int reached = std::min(kHighest, event_.CurLevel());
  return std::max(1, engine::Random::Instance().Range(reached - 2, reached));
}

void EventBoard::GenerateTestItem() {
  Cell* cell = FindNearByEmptySlot(*FindMergeSlot(0, 0));
  if (cell) Place(MakeItem(event_.Kind().itemType, TestLevel(), MergeItemSource::Other, TDGetSourceKey::Other), cell);
  Changed();
}

std::vector<std::string> EventBoard::OnEnergySpent(int energy) {
  Orders().Tiny().AddTinyOrderEnergyCost(energy);
  return {};
}

void EventBoard::Pay(const RewardList& rewards, Earned& earned) {
  for (const Reward& reward : rewards) {
    if (reward.RewardType != RewardType::Props) {
      earned.money.push_back({reward, Grant(reward)});
      continue;
    }
    const DRMergeItem* row = ItemConfig::GetMergeItem(reward.ConfigId);
    if (DataTableUtils::IsConfigNull(row, reward.ConfigId)) continue;
    const auto source = static_cast<MergeItemSource>(reward.PropsSource);
    for (int i = 0; i < reward.Num; ++i) {
      if (Place(MakeItem(row->ItemType, row->Level, source, reward.ItemGetType, reward.exParam))) continue;
      event_.AddNewItemToStoredList({reward.ConfigId, source, reward.ItemGetType, reward.exParam});
      earned.piled.push_back(reward.ConfigId);
    }
  }
}

Board::Cell* ActivityBoard::OnMerged(Cell& cell, const MergeItemStatusModel&, const MergeItemStatusModel&) {
  auto& event = static_cast<ActivityBoardProxy&>(Event());
  const DRMergeItem& made = *ItemConfig::GetMergeItem(*cell.itemStatus);
  PlayerHooks::Instance().PassTaskDone(PassTask::Merge, 1);
  if (made.ItemType != event.Kind().itemType) return nullptr;
  RewardList rewards = event.GetRewardData(made.Data);
  Earned earned;
  if (const auto unlocked = event.CheckUnlockNewMergeItem(made.ConfigId)) {
    earned.level = unlocked->level;
    earned.isLastLevel = unlocked->isLast;
    rewards.insert(rewards.end(), unlocked->rewards.begin(), unlocked->rewards.end());
  }
  Pay(rewards, earned);
  const auto& report = made.ItemType == MergeItemType::ActivitySki ? TLog::SkiChestLevelup : TLog::SpringChestLevelup;
  report(RewardHelper::GetTLogRewardInfo(rewards), made.Level, earned.level > 0);
  HasEarned(cell, earned);
  return nullptr;
}

Board::Cell* CatBoard::OnMerged(Cell&, const MergeItemStatusModel&, const MergeItemStatusModel&) {
  PlayerHooks::Instance().PassTaskDone(PassTask::Merge, 1);
  return nullptr;
}

int CatBoard::TestLevel() const {
  return engine::Random::Instance().Range(6, 8);
}

bool CatBoard::Feed(const Cell& food) {
  auto& event = static_cast<CatFeedProxy&>(Event());
  if (!event.IsRunning()) return false;
  const DRMergeItem& row = *ItemConfig::GetMergeItem(*food.itemStatus);
  const int before = event.CurLevel();
  Earned earned;
  earned.isLastLevel = event.UseItemToFeedCat(std::max(row.Price, 0));
  if (event.CurLevel() > before) earned.level = event.CurLevel();
  Pay(event.GetRewardData(row.Data), earned);
  TLog::CatActivityFeed(row.ConfigId);
  TLog::ThinkingCatActivityFeed(row.ConfigId);
  HasEarned(food, earned);
  return true;
}

}  // namespace game
