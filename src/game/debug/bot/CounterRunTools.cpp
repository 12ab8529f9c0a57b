// What the bot does at the counter when there is little to merge. See CounterRun.h for an overview.
#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "game/debug/bot/BoardInput.h"
#include "game/debug/bot/BotHabits.h"
#include "game/debug/bot/CounterRun.h"
#include "game/debug/bot/Wishes.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/handlers/PropItemHandler.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemReports.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/merge/screens/bar/MergeBottomUI.h"

namespace game {
namespace {

using engine::Seconds;
using Cell = Board::Cell;

constexpr int kRounds = 10;
constexpr double kTap = 0.25, kLook = 0.5;

Board& TheBoard() {
  return MainBoard::Instance();
}

int LevelOf(const Cell* cell) {
  return cell->itemStatus->itemLevel;
}
bool IsLower(const Cell* a, const Cell* b) {
  return LevelOf(a) < LevelOf(b);
}

// Returns nullptr if `cells` is empty.
Cell* FindHighest(const std::vector<Cell*>& cells) {
  const auto highest = std::max_element(cells.begin(), cells.end(), IsLower);
  return highest == cells.end() ? nullptr : *highest;
}

Cell* FindHighestGreyItem() {
  std::vector<Cell*> grey;
  for (Cell& cell : TheBoard().Cells()) {
    if (!cell.blocked && !cell.IsEmpty() && !cell.itemStatus->itemMoveable) grey.push_back(&cell);
  }
  return FindHighest(grey);
}

// Returns the best item of each type that a guest is still waiting for.
std::vector<Cell*> WantedItems() {
  std::vector<Cell*> items;
  for (const DRMergeItem* wish : Wishes::Missing()) {
    if (Cell* best = BoardInput::FindBest(wish->ItemType)) items.push_back(best);
  }
  return items;
}

// Returns the type of the first box that can be used up, or 0.
int FindBoxWithLife() {
  for (const Cell& cell : TheBoard().Cells()) {
    if (!cell.HasUsableItem() || !ItemRules::IsBox(*cell.itemStatus)) continue;
    const DRMergeBox* row = BoxConfig::Get(*cell.itemStatus);
    if (row && row->Life > 0 && !BotHabits::KeepsClosed(cell.itemStatus->itemType)) return cell.itemStatus->itemType;
  }
  return 0;
}

bool IsUsedUp(int boxType) {
  return !TheBoard().IsHadEmptySlot() || !BoardInput::FindBest(boxType);
}

}  // namespace

// ---- items that give something when tapped

engine::Routine CounterRun::ClickCustomerItems() {
  constexpr double kEach = 20;
  currencyClicks_ = 0;
  for (const int type : {MergeItemType::Cash, MergeItemType::Gem, MergeItemType::Energy}) {
    co_await Run("ClickCustomerItemByType", ClickCustomerItemByType(type), kEach);
  }
}

engine::Routine CounterRun::ClickCustomerItemByType(int itemType) {
  for (int i = 0; i < kRounds; ++i) {
    Cell* best = BoardInput::FindBest(itemType);
    if (!best || ItemRules::IsBox(*best->itemStatus)) co_return;
    ++currencyClicks_;
    BoardInput::Tap(*best);
    co_await Seconds(kTap);
  }
}

engine::Routine CounterRun::CollectAllSpecialItem() {
  std::vector<Cell>& cells = TheBoard().Cells();
  for (auto cell = cells.rbegin(); cell != cells.rend(); ++cell) {
    if (!cell->HasUsableItem() || !MergeStorageManager::Instance().IsSpecialItem(*cell->itemStatus)) continue;
    BoardInput::Tap(*cell);
    co_await Seconds(kLook);
  }
}

engine::Routine CounterRun::FinishAllItemCD() {
  for (Cell& cell : TheBoard().Cells()) {
    if (!cell.HasUsableItem() || !Cooldowns::IsItemCoolingDown(*cell.itemStatus)) continue;
    BoardInput::SkipCooldown(cell);
    co_await Seconds(kLook);
  }
}

engine::Routine CounterRun::UseAllCustomBox() {
  constexpr double kFilling = 60, kMerging = 180, kTaking = 20;
  for (const int box : {MergeItemType::CashBox, MergeItemType::GemPack, MergeItemType::EnergyChest}) {
    for (int round = 0; round < kRounds && !IsUsedUp(box) && !BotHabits::KeepsClosed(box); ++round) {
      co_await Run("ClickBoxUtilBoardFilled", ClickBoxUtilBoardFilled(box), kFilling);
      co_await Run("MergeAllItems", MergeAllItems(false), kMerging);
      const int given = BoxItemRules::InfoOf(box).normalItemType;
      co_await Run("ClickCustomerItemByType", ClickCustomerItemByType(given), kTaking);
      co_await Seconds(kLook);
    }
  }
}

engine::Routine CounterRun::UseAllBoxWithLife() {
  constexpr double kEach = 60;
  for (int round = 0; round < kRounds && TheBoard().IsHadEmptySlot(); ++round) {
    const int box = FindBoxWithLife();
    if (box == 0) co_return;
    co_await Run("CoUseBoxWithLife", CoUseBoxWithLife(box), kEach);
    co_await Seconds(kLook);
  }
}

engine::Routine CounterRun::CoUseBoxWithLife(int boxType) {
  constexpr double kEach = 60;
  for (int round = 0; round < kRounds && !IsUsedUp(boxType); ++round) {
    co_await Run("ClickBoxUtilBoardFilled", ClickBoxUtilBoardFilled(boxType), kEach);
  }
}

// ---- tools

engine::Routine CounterRun::UseAllMagicBall() {
  for (int i = 0; i < kRounds; ++i) {
    Cell* ball = BoardInput::FindBest(MergeItemType::MagicBall);
    Cell* target = FindHighestGreyItem();
    if (!target) target = FindHighest(WantedItems());
    if (!ball || !target) co_return;
    co_await Seconds(BoardInput::DragOnto(*ball, *target));
  }
}

engine::Routine CounterRun::UseAcceleratorItem(Cell& box) {
  Cell* tool = BoardInput::FindBest(MergeItemType::Accelerator);
  if (tool) co_await Seconds(BoardInput::DragOnto(*tool, box));
}

engine::Routine CounterRun::UseScissorsItem() {
  Cell* scissors = BoardInput::FindBest(MergeItemType::Scissors);
  Cell* target = FindHighest(WantedItems());
  if (!scissors || !target) co_return;
  BoardInput::DragOnto(*scissors, *target);
  engine::Log::Info("使用了 剪刀");
  co_await Seconds(kLook);
}

void CounterRun::UseFreeEnergy() {
  for (Cell* bottle : TheBoard().FindMovableItemsByType(MergeItemType::InfinitePower)) {
    ItemReports::ReportCost(*bottle->itemStatus, TLog::ChessUseScene::OnUse);
    UseInfinitePower(TheBoard(), bottle->itemStatus);
  }
}

// ---- selling

void CounterRun::SellItem(Cell& cell) {
  BoardInput::Select(cell);
  if (MergeBottomUI* bar = BoardInput::Bar()) bar->SellItem();
}

// Sells a few of the lowest items. Spares the types that guests need, unless the last call found nothing to sell.
engine::Routine CounterRun::RandomSellItems() {
  constexpr int kMin = 3, kMax = 6;
  const std::vector<const DRMergeItem*> wishes = Wishes::Missing();
  const auto isSpared = [&, sparesNothing = lastSoldCount_ == 0](const DRMergeItem& row) {
    return !sparesNothing && std::any_of(wishes.begin(), wishes.end(),
                                         [&](const DRMergeItem* wish) { return wish->ItemType == row.ItemType; });
  };
  std::vector<Cell*> cells;
  for (Cell& cell : TheBoard().Cells()) {
    const DRMergeItem* row = cell.HasUsableItem() ? ItemConfig::Get(*cell.itemStatus) : nullptr;
    if (row && row->ForSale && !Wishes::IsWanted(cell) && !isSpared(*row)) cells.push_back(&cell);
  }
  std::stable_sort(cells.begin(), cells.end(), IsLower);
  const size_t quota = engine::Random::Instance().Range(kMin, kMax + 1);
  if (cells.size() > quota) cells.resize(quota);
  lastSoldCount_ = static_cast<int>(cells.size());
  for (Cell* cell : cells) {
    SellItem(*cell);
    co_await Seconds(kLook);
  }
}

}  // namespace game
