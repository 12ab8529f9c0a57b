#include <algorithm>
#include <climits>
#include <map>
#include <tuple>

#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "engine/scene/World.h"
#include "game/data/FindRow.h"
#include "game/data/rows/BoardRows.h"
#include "game/debug/board/BoardActions.h"
#include "game/debug/bot/BoardInput.h"
#include "game/guides/MergeGuideManager.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/screens/MergeUI.h"
#include "game/merge/screens/tips/BubbleLogInfo.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

using Cell = Board::Cell;

Board& TheBoard() {
  return MainBoard::Instance();
}

// ---- "b3" means boxes of level 3, "i" all other items

struct Choice {
  bool boxes = false;
  int lowest = -1, highest = 999;

  bool Has(int level) const { return level >= lowest && level <= highest; }
};

std::optional<Choice> ChoiceOf(const std::string& text) {
  if (text.empty() || (text[0] != 'b' && text[0] != 'i')) return std::nullopt;
  Choice choice{.boxes = text[0] == 'b'};
  if (const auto level = engine::TryParse<int>(text.substr(1))) choice.lowest = choice.highest = *level;
  return choice;
}

void ForEachChoice(const TesterInput& input, void (*act)(const Choice& choice)) {
  const bool all = engine::Trim(input.Text()).empty();
  for (const std::string& text : all ? std::vector<std::string>{"b", "i"} : std::vector{input.Text()}) {
    if (const auto choice = ChoiceOf(text)) act(*choice);
  }
  BoardActions::ShowResult();
}

// Excludes the items of events and side stories, which have their own boards.
bool IsUsual(const DRMergeItem& row) {
  constexpr std::string_view kUsual[] = {"2", "3", "4"};
  return engine::Contains(kUsual, row.BigType);
}

std::vector<const DRMergeItem*> AllBoxes() {
  std::vector<const DRMergeItem*> boxes;
  for (const DRMergeBox* box : All<DRMergeBox>()) {
    if (const DRMergeItem* row = ItemConfig::GetMergeItem(box->ConfigId)) boxes.push_back(row);
  }
  return boxes;
}

// Creates the highest item of each chain.
void CreateAll(const Choice& choice) {
  std::vector<const DRMergeItem*> best;
  for (const DRMergeItem* row : choice.boxes ? AllBoxes() : All<DRMergeItem>(IsUsual)) {
    if (!choice.Has(row->Level)) continue;
    const auto same =
        std::find_if(best.begin(), best.end(), [&](const auto* one) { return one->ItemType == row->ItemType; });
    if (same == best.end()) {
      best.push_back(row);
    } else if ((*same)->Level < row->Level) {
      *same = row;
    }
  }
  BoardActions::CreateItemForDebug(best);
}

void DeleteAll(const Choice& choice) {
  for (Cell& cell : TheBoard().Cells()) {
    const bool isThere = !cell.blocked && !cell.IsEmpty() && choice.Has(cell.itemStatus->itemLevel);
    const bool isBox = isThere && ItemRules::IsBox(*cell.itemStatus);
    if (isThere && isBox == choice.boxes && (!isBox || cell.itemStatus->itemMoveable)) TheBoard().Remove(cell);
  }
}

// ---- the whole board

// Empties and unlocks the board. The storage stays as it is.
void Clear(const TesterInput&) {
  for (Cell& cell : TheBoard().Cells()) {
    cell.blocked = false;
    cell.blockedLevel = 0;
    cell.itemStatus = NoItem();
  }
  TheBoard().Changed();
}

void Reset(const TesterInput&) {
  ProxyManager::Get<MergeProxy>()->ResetMergeGame();
  BoardInput::Screen()->ResetMergeGame(TheBoard());
  TheBoard().Changed();
}

// Sorts by type and level, with boxes at one edge and all other items at the other. Fixed items stay in place.
void Sort(const TesterInput&) {
  std::vector<Cell*> free;
  std::vector<ItemRecord> items;
  for (Cell& cell : TheBoard().Cells()) {
    if (cell.blocked || (!cell.IsEmpty() && !cell.itemStatus->itemMoveable)) continue;
    free.push_back(&cell);
    if (!cell.IsEmpty()) items.push_back(cell.Take());
  }
  const auto key = [](const ItemRecord& item) { return std::tuple(item->itemType, item->itemLevel, item->itemBubble); };
  std::stable_sort(items.begin(), items.end(), [&](const auto& a, const auto& b) { return key(a) < key(b); });
  const auto isBox = [](const ItemRecord& item) { return item->itemType < MergeItemType::BoxTypeMax; };
  const auto firstOther = std::find_if_not(items.begin(), items.end(), isBox);
  std::stable_sort(free.begin(), free.end(), [](const Cell* a, const Cell* b) { return a->y > b->y; });
  auto cell = free.begin();
  for (auto item = items.begin(); item != firstOther; ++item) (*cell++)->itemStatus = *item;
  std::sort(cell, free.end(), [](const Cell* a, const Cell* b) { return std::tie(a->y, a->x) < std::tie(b->y, b->x); });
  for (auto item = firstOther; item != items.end(); ++item) (*cell++)->itemStatus = *item;
  TheBoard().Changed();
}

// Resets all lessons at the counter, including those of events and the coin race.
void ResetGuides(const TesterInput&) {
  MergeGuideManager::ResetAllGuides();
}

void ShowBubbleOdds(const TesterInput& input) {
  input.CloseScreen();
  if (auto* odds = engine::World::Instance().FindByClass<BubbleLogInfo>()) odds->Show();
}

constexpr TesterAction kWholeBoardActions[] = {
    {"SellAllMergeItems", [](const TesterInput&) { BoardActions::SellAll(); }, BoardActions::kAtCounter},
    {"OnClickSortMergeItem", Sort, BoardActions::kAtCounter},
    {"ClearBoard", Clear, BoardActions::kAtCounter},
    {"ResetMergeGame", Reset, BoardActions::kAtCounter},
    {"ResetGuide", ResetGuides},
    {"OnClickShowBubbleLog", ShowBubbleOdds, BoardActions::kAtCounter},
    {"createAll", [](const TesterInput& input) { ForEachChoice(input, CreateAll); }, BoardActions::kAtCounter},
    {"delAll", [](const TesterInput& input) { ForEachChoice(input, DeleteAll); }, BoardActions::kAtCounter},
};

}  // namespace

void BoardActions::SellAll() {
  MergeUI& screen = *BoardInput::Screen();
  for (Cell& cell : TheBoard().Cells()) {
    const DRMergeItem* row = cell.blocked || cell.IsEmpty() ? nullptr : ItemConfig::GetMergeItem(*cell.itemStatus);
    if (!row || !row->ForSale) continue;
    TheBoard().Remove(cell);
    if (row->Price < 1) continue;
    User().AddCoin(row->Price, false, CoinTransferScene::SellMergeItem, row->ConfigId);
    screen.SendToCoins(cell, row->Price);
  }
}

std::span<const TesterAction> BoardActions::Board() {
  return kWholeBoardActions;
}

}  // namespace game
