// What the bot does at the counter when there is little to merge. See CounterRun.h for an overview.
#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/values/Contains.h"
#include "game/core/testing/TesterValue.h"
#include "game/debug/bot/BoardInput.h"
#include "game/debug/bot/CounterRun.h"
#include "game/debug/bot/Wishes.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/bar/Selling.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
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

// 0: use them, 1: destroy them.
constexpr TesterValue<int> kScissorsChoice{"AutoRun_Scissors"};

bool IsLower(const Cell* a, const Cell* b) {
  return a->itemStatus->itemLevel < b->itemStatus->itemLevel;
}

// Returns the highest item of each type that a guest is waiting for.
std::vector<Cell*> WantedItems() {
  std::vector<Cell*> items;
  for (const int type : Wishes::GetWantedItemTypes()) {
    if (Cell* best = TheBoard().FindMergeItemMaxLevel(type)) items.push_back(best);
  }
  return items;
}

}  // namespace

engine::Routine CounterRun::UseOtherItems(int merges) {
  constexpr int kEnoughMerges = 3;
  constexpr double kChests = 60, kBoxes = 300, kShort = 20;
  co_await Run("UseAllCustomBox", UseAllCustomBox(), kChests);
  co_await Run("UseAllBoxWithLife", UseAllBoxWithLife(), kBoxes);
  co_await Run("CollectAllSpecialItem", CollectAllSpecialItem(), kShort);
  if (merges > kEnoughMerges) co_return;
  co_await Run("FinishAllItemCD", FinishAllItemCD(), kShort);
  co_await Run("UseAllMagicBall", UseAllMagicBall(), kShort);
  co_await Run("UseScissorsItem(", UseScissorsItem(), kShort);
  if (merges > 0) co_return;
  currencyClicks_ = 0;
  co_await Run("ClickCustomerItems", ClickCustomerItems(), kShort);
  if (currencyClicks_ == 0) co_await Run("RandomSellItems", RandomSellItems(), kShort);
}

// ---- items that give something when tapped

engine::Routine CounterRun::ClickCustomerItems() {
  constexpr double kEach = 20;
  for (const int type : {MergeItemType::Cash, MergeItemType::Gem, MergeItemType::Energy}) {
    co_await Run("ClickCustomerItemByType", ClickCustomerItemByType(type), kEach);
  }
}

engine::Routine CounterRun::ClickCustomerItemByType(int itemType) {
  for (int i = 0; i < kRounds; ++i) {
    Cell* best = TheBoard().FindMergeItemMaxLevel(itemType);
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
  for (const Cell& cell : TheBoard().Cells()) {
    const MergeItemStatusModel& item = *cell.itemStatus;
    if (!Cooldowns::IsItemCoolingDown(item)) continue;
    Cell* cooling = TheBoard().FindMergeItemInCD(item.itemType, item.itemLevel);
    if (!cooling) continue;
    BoardInput::SelectItem(*cooling);
    co_await Seconds(kTap);
    BoardInput::StopItemCDByDiamond(*cooling);
    co_await Seconds(kLook);
  }
}

int CounterRun::FindBoxWithLife() const {
  for (const Cell& cell : TheBoard().Cells()) {
    if (!cell.HasUsableItem() || !ItemRules::IsBox(*cell.itemStatus) || !MayOpen(cell)) continue;
    const DRMergeBox* row = BoxConfig::GetMergeBox(*cell.itemStatus);
    if (row && row->Life > 0) return cell.itemStatus->itemType;
  }
  return 0;
}

bool CounterRun::IsUsedUp(int boxType) const {
  const Cell* box = FindBest(boxType);
  return !TheBoard().IsHadEmptySlot() || !box || !MayOpen(*box);
}

engine::Routine CounterRun::UseAllCustomBox() {
  constexpr double kEach = 60;
  for (const int box : {MergeItemType::CashBox, MergeItemType::GemPack, MergeItemType::EnergyChest}) {
    co_await Run("UseAllBoxByType", UseAllBoxByType(box), kEach);
  }
}

engine::Routine CounterRun::UseAllBoxByType(int boxType) {
  constexpr double kFilling = 60, kMerging = 180, kTaking = 20;
  for (int round = 0; round < kRounds && !IsUsedUp(boxType); ++round) {
    co_await Run("ClickBoxUtilBoardFilled", ClickBoxUtilBoardFilled(boxType), kFilling);
    co_await Run("MergeAllItems", MergeAllItems(false), kMerging);
    const int given = BoxItemRules::InfoOf(boxType).normalItemType;
    co_await Run("ClickCustomerItemByType", ClickCustomerItemByType(given), kTaking);
    co_await Seconds(kLook);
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
    co_await Seconds(kLook);
  }
}

// ---- tools

engine::Routine CounterRun::UseAllMagicBall() {
  const auto isUnfinished = [](const Cell* item) { return !ItemRules::IsMaxLevel(*item->itemStatus); };
  for (int i = 0; i < kRounds; ++i) {
    Cell* ball = TheBoard().FindMergeItemMaxLevel(MergeItemType::MagicBall);
    Cell* target = TheBoard().FindMergeItemMaxLevelUnlock();
    if (!target) {
      const std::vector<Cell*> wanted = WantedItems();
      const auto found = std::find_if(wanted.begin(), wanted.end(), isUnfinished);
      if (found != wanted.end()) target = *found;
    }
    if (!ball || !target) co_return;
    co_await Seconds(BoardInput::FlyMerge(*ball, *target));
  }
}

engine::Routine CounterRun::UseAcceleratorItem(Cell& box) {
  Cell* tool = TheBoard().FindMergeItemMaxLevel(MergeItemType::Accelerator);
  if (!tool) co_return;
  BoardInput::FlyMerge(*tool, box);
  co_await Seconds(kLook);
}

engine::Routine CounterRun::UseScissorsItem() {
  Cell* scissors = TheBoard().FindMergeItemMaxLevel(MergeItemType::Scissors);
  if (!scissors) co_return;
  if (kScissorsChoice.Get() != 0) {
    TheBoard().Remove(*scissors);
    engine::Log::Error("销毁了 剪刀");
  } else {
    const std::vector<Cell*> wanted = WantedItems();
    const auto highest = std::max_element(wanted.begin(), wanted.end(), IsLower);
    if (highest == wanted.end()) co_return;
    BoardInput::FlyMerge(*scissors, **highest);
    engine::Log::Error("使用了 剪刀");
  }
  co_await Seconds(kLook);
}

// ---- selling

void CounterRun::SellItem(Cell& cell) {
  BoardInput::SelectItem(cell);
  if (MergeBottomUI* bar = BoardInput::Bar()) bar->SellItem();
}

// Sells a few of the lowest items. Spares the types that guests need, unless the last call found nothing to sell.
engine::Routine CounterRun::RandomSellItems() {
  constexpr int kMin = 3, kMax = 6;
  const std::vector<int> spared = lastSoldCount_ == 0 ? std::vector<int>() : Wishes::GetWantedItemTypes();
  std::vector<Cell*> cells;
  for (Cell& cell : TheBoard().Cells()) {
    const MergeUI* screen = BoardInput::Screen();
    const MergeItem* shown = screen ? screen->GetMergeItemInSlot(cell) : nullptr;
    if (!shown || !cell.HasUsableItem() || !CanSell(*cell.itemStatus)) continue;
    if (!shown->IsOrdered() && !engine::Contains(spared, cell.itemStatus->itemType)) cells.push_back(&cell);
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
