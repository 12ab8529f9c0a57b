#include "game/merge/board/handlers/NormalItemHandler.h"

#include <algorithm>

#include "game/analytics/events/BoardEvents.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Processors.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

using Cell = Board::Cell;
using What = TapResult::What;

struct Payment {
  int type;
  void (*pay)(int amount, const PayReasons& why);
};
constexpr Payment kPayments[] = {
    {MergeItemType::Cash,
     [](int amount, const PayReasons& why) { User().AddCoin(amount, false, why.coins, why.text); }},
    {MergeItemType::Energy,
     [](int amount, const PayReasons& why) { Power().AddPower(why.energy, amount, false, why.text); }},
    {MergeItemType::Gem,
     [](int amount, const PayReasons& why) {
       User().AddDiamond(amount, {.exParam = why.text, .notify = false, .scene = why.diamonds, .OpenFrom = why.store});
     }},
};

}  // namespace

ItemMarks NormalItemHandler::Marks(const MergeItemStatusModel& item) const {
  ItemMarks marks = MergeItemHandler::Marks(item);
  marks.special = marks.swirl = item.itemMoveable && MergeStorageManager::Instance().IsSpecialItem(item);
  return marks;
}

DropResult NormalItemHandler::OnItemOverlapped(Board& board, Cell& from, Cell& to) const {
  MergeItemStatusModel& target = *to.itemStatus;
  if (target.itemType != MergeItemType::Packer) return MergeItemHandler::OnItemOverlapped(board, from, to);
  const std::string& configId = ItemConfig::GetMergeItemStringId(*from.itemStatus);
  const bool isEmpty = Processors::GetProcessorState(target) == Processors::ProcessorState::empty;
  if (!isEmpty || !from.HasUsableItem() || !Processors::FindRecipeByInput(configId)) return {};
  target.AddMergeItemForProcess(configId);
  TLog::PackageMachineFilled(configId);
  board.Remove(from);
  return {DropResult::What::Loaded};
}

TapResult NormalItemHandler::OnItemClicked(Board& board, Cell& cell) const {
  MergeStorageManager& storage = MergeStorageManager::Instance();
  if (!storage.IsSpecialItem(*cell.itemStatus)) return {};
  if (storage.TryPutIntoStorage(cell.itemStatus) != MergeStorageManager::Put::Special) return {};
  return {What::Stored, board.Remove(cell), &cell};
}

ItemMarks CurrencyItemHandler::Marks(const MergeItemStatusModel& item) const {
  ItemMarks marks = NormalItemHandler::Marks(item);
  marks.swirl = marks.maxLevel && item.itemMoveable && item.itemType != MergeItemType::Energy;
  return marks;
}

TapResult CurrencyItemHandler::OnItemClicked(Board& board, Cell& cell) const {
  const DRMergeItem* row = ItemConfig::GetMergeItem(*cell.itemStatus);
  if (!row || cell.itemStatus->itemBubble) return {};
  TapResult result{What::Collected, board.Remove(cell), &cell};
  const int worth = std::max(row->Price, 0);  // below zero is for things that can't be sold
  result.amount = worth;
  PayReasons why = board.GetPayReasons();
  if (why.text.empty()) why.text = row->ConfigId;
  for (const Payment& payment : kPayments) {
    if (payment.type == row->ItemType) payment.pay(worth, why);
  }
  return result;
}

TapResult CatFoodItemHandler::OnItemClicked(Board& board, Cell& cell) const {
  if (!ItemConfig::GetMergeItem(*cell.itemStatus) || cell.itemStatus->itemBubble || !board.Feed(cell)) return {};
  return {What::Fed, board.Remove(cell), &cell};
}

}  // namespace game
