#include "game/debug/bot/Wishes.h"

#include <algorithm>

#include "game/debug/bot/BoardInput.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/screens/MergeUI.h"
#include "game/orders/MergeOrderProxy.h"

namespace game {
namespace {

Hints::Needs AllNeeds() {
  const MergeUI* screen = BoardInput::Screen();
  return screen ? screen->TheOrders().needs : Hints::Needs();
}

}  // namespace

std::vector<const DRMergeItem*> Wishes::Missing() {
  std::vector<const DRMergeItem*> missing;
  for (const MergeOrderProxy::ConfigIds& needs : AllNeeds()) {
    for (size_t piece = 0; piece < needs.size(); ++piece) {
      if (MergeOrderProxy::IsNeedItemCollectDone(piece, needs)) continue;
      if (const DRMergeItem* item = ItemConfig::Get(needs[piece])) missing.push_back(item);
    }
  }
  return missing;
}

int Wishes::WantedBox() {
  int coolingDown = 0;
  for (const DRMergeItem* item : Missing()) {
    const Board::Cell* box = BoardInput::FindBox(BoxItemRules::GetBoxTypeByItemType(item->ItemType));
    if (!box) continue;
    if (!Cooldowns::IsItemCoolingDownRuntime(*box->itemStatus)) return box->itemStatus->itemType;
    coolingDown = box->itemStatus->itemType;
  }
  return coolingDown;
}

bool Wishes::IsWanted(const Board::Cell& cell) {
  const Hints::Needs needs = AllNeeds();
  const std::string& id = ItemConfig::ConfigIdOf(*cell.itemStatus);
  return std::any_of(needs.begin(), needs.end(),
                     [&](const auto& list) { return std::find(list.begin(), list.end(), id) != list.end(); });
}

std::optional<Hints::Pair> Wishes::FindPair() {
  const MergeUI* screen = BoardInput::Screen();
  return screen ? Hints::FindPairs(MainBoard::Instance(), screen->TheOrders(), false) : std::nullopt;
}

}  // namespace game
