#include "game/merge/board/MainBoard.h"

#include "game/core/StandIn.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Merging.h"
#include "game/player/Neighbours.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

namespace {

/// A merge may bring a bubble, or something besides.
void TryCreateExtraItem(Board::Cell&) {
  StandIn();
}

struct BoughtWith {
  MergeItemSource source;
  PowerSceneType gained;
  CostPowerScene spent;
};
constexpr BoughtWith kBoughtWith[] = {
    {MergeItemSource::Purchase, PowerSceneType::Purchase, CostPowerScene::Purchase},
    {MergeItemSource::DailyBonus, PowerSceneType::DailyBonus, CostPowerScene::Dailybonus},
};

}  // namespace

MainBoard::MainBoard() : Board(MergeProxy::WIDTH_MAIN, MergeProxy::HEIGHT_MAIN) {}

std::vector<Board::Cell>& MainBoard::Cells() {
  return ProxyManager::Get<MergeProxy>()->Cells();
}

void MainBoard::Save() {
  ProxyManager::Get<MergeProxy>()->Save();
}

Board::Cell* MainBoard::Receive(const ItemRecord& item, Cell* where) {
  Cell* place = Place(item, where);
  if (place) Changed();
  const bool isMade = item->itemType > MergeItemType::BoxTypeMax && !IsCurrencyItem(item->itemType);
  if (!place || !isMade || !item->costEnergy.Empty()) return place;
  for (const BoughtWith& way : kBoughtWith) {
    if (way.source == item->source) MergeGameUtility::AddWorthAsEnergy(*item, way.gained, way.spent);
  }
  return place;
}

MergeStorageManager::Put MainBoard::PutIntoStorage(Cell& cell) {
  using Put = MergeStorageManager::Put;
  if (cell.blocked || !cell.itemStatus->itemMoveable) return Put::Refused;
  const Put put = MergeStorageManager::Instance().TryPutIntoStorage(cell.itemStatus);
  if (put == Put::Common || put == Put::Special) Remove(cell);
  return put;
}

Board::Cell* MainBoard::TakeFromStorage(const ItemRecord& item) {
  // The caller may hold the storage's own pointer, which ends when it leaves.
  const ItemRecord taken = item;
  if (!IsHadEmptySlot() || !MergeStorageManager::Instance().RemoveFromCommonStorage(taken)) return nullptr;
  return Receive(taken);
}

void MainBoard::OnMerged(Cell& cell, const MergeItemStatusModel& target) {
  MergeGameUtility::CheckFirstMergeRecord(ItemConfig::ConfigIdOf(target));
  TryCreateExtraItem(cell);
  Neighbours::Instance().PassTaskDone(PassTask::Merge, 1);
}

void MainBoard::OnEnergySpent(int energy) {
  BoardNeighbours::Instance().EnergySpent(energy);
}

void MainBoard::OnLeft(const MergeItemStatusModel& item) {
  BoardNeighbours::Instance().ItemLeft(ItemConfig::ConfigIdOf(item));
}

}  // namespace game
