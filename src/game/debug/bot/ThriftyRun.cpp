/*
 * Plays the counter in rounds: takes what is free, opens a type of box that the orders call for,
 * merges, serves the guests and looks again, until a task can be paid or the counter is left. The
 * single steps come from CounterRun, which calls back into the methods overridden here. Where
 * another player might buy energy, this one closes the offer, uses up the chests and lets
 * PlaySessions jump to the next session.
 */
#include "game/debug/bot/ThriftyRun.h"

#include <algorithm>
#include <utility>

#include "game/analytics/events/FieldEvents.h"
#include "game/debug/bot/BoardInput.h"
#include "game/debug/bot/CurrentScreen.h"
#include "game/debug/bot/DismissPopUps.h"
#include "game/debug/bot/PlaySessions.h"
#include "game/debug/bot/TakePresents.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/handlers/PropItemHandler.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemReports.h"
#include "game/merge/screens/MergeUI.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/energy/PowerProxy.h"
#include "game/shop/refill/MergeAddEnergyDialog.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

using engine::Seconds;

// Returns everything that the guests are still waiting for.
std::vector<const DRMergeItem*> Missing() {
  std::vector<const DRMergeItem*> missing;
  const MergeUI* screen = BoardInput::Screen();
  // Without a screen there are no known needs, so WantedBox returns 0 and Play opens no box in
  // that round.
  if (!screen) return missing;
  for (const MergeOrderProxy::ConfigIds& needs : screen->TheOrders().needs) {
    for (size_t piece = 0; piece < needs.size(); ++piece) {
      // Pieces already collected are left out. An item that two guests lack appears twice.
      if (MergeOrderProxy::IsNeedItemCollectDone(piece, needs)) continue;
      if (const DRMergeItem* item = ItemConfig::GetMergeItem(needs[piece])) missing.push_back(item);
    }
  }
  return missing;
}

void UseFreeEnergy() {
  for (Board::Cell* bottle : MainBoard::Instance().FindMovableItemsByType(MergeItemType::InfinitePower)) {
    // The report reads the item's status, so it comes before the use, which may change it.
    ItemReports::ReportCost(*bottle->itemStatus, TLog::ChessUseScene::OnUse);
    HandleUsePropInfinitePower(MainBoard::Instance(), bottle->itemStatus);
  }
}

}  // namespace

engine::Routine ThriftyRun::Play() {
  constexpr double kLook = 0.5, kMerging = 180, kBox = 60, kShort = 20;
  co_await Run("MergeAllItems", MergeAllItems(false), kMerging);
  while (CurrentScreen::IsAtCounter() && !TaskTerms::CanPayTask()) {
    TakePresents();
    UseFreeEnergy();
    co_await Run("ClickRewardToBoard", ClickRewardToBoard(), kShort);
    co_await Run("CoUseBoxWithLife", CoUseBoxWithLife(MergeItemType::ToolBox), kBox);
    co_await Run("CollectAllSpecialItem", CollectAllSpecialItem(), kShort);
    if (const int type = WantedBox()) {
      // FindBest ranks ready boxes first. If even its choice is cooling down, so are all movable
      // boxes of this type, and waiting for the next session is the way on.
      if (IsOnCooldown(*FindBest(type))) PlaySessions::SleepUntilNext();
      co_await Run("ClickBoxUtilBoardFilled", ClickBoxUtilBoardFilled(type), kBox);
    }
    co_await Run("MergeAllItems", MergeAllItems(true), kMerging);
    co_await Run("ClickFinishedOrders", ClickFinishedOrders(), kShort);
    // Lets frames pass between rounds, even if all the steps above finish at once.
    co_await Seconds(kLook);
  }
  co_await GoHome();
}

// ---- boxes

int ThriftyRun::WantedBox() const {
  // Remembers a box that is cooling down in case no ready one turns up. If the needs lead to type
  // 3 (cooling) and then 5 (ready), the result is 5; if 3 and 4 are both cooling, it is 4, the
  // last one seen.
  int coolingDown = 0;
  for (const DRMergeItem* item : Missing()) {
    const Cell* box = FindBox(BoxItemRules::GetBoxTypeByItemType(item->ItemType));
    if (!box) continue;
    if (!IsOnCooldown(*box)) return box->itemStatus->itemType;
    coolingDown = box->itemStatus->itemType;
  }
  return coolingDown;
}

Board::Cell* ThriftyRun::FindBest(int itemType) const {
  const std::vector<Cell*> cells = MainBoard::Instance().FindMovableItemsByType(itemType);
  // Pairs compare their first parts first, so a ready box of level 2, (true, 2), beats a cooling
  // one of level 7, (false, 7). The level decides between boxes in the same state.
  const auto use = [](const Cell* cell) { return std::pair(!IsOnCooldown(*cell), cell->itemStatus->itemLevel); };
  const auto best = std::max_element(cells.begin(), cells.end(), [&](auto* a, auto* b) { return use(a) < use(b); });
  return best == cells.end() ? nullptr : *best;
}

engine::Routine ThriftyRun::HandleTapResult(Cell& box) {
  constexpr double kRead = 0.5, kShort = 20;
  if (IsOnCooldown(box)) co_await Run("UseAcceleratorItem", UseAcceleratorItem(box), kShort);
  // Gives an offer time to appear before the loop below looks for it.
  co_await Seconds(kRead);
  // The offer to buy energy exists in two forms. Finding either one ends the session; with neither
  // on the screen, TakeEnergy carries on.
  for (const int form : {UIFormType::MergeAddEnergyDialog, UIFormType::MergeAddEnergyNormalDialog}) {
    auto* offer = UIExtension::GetUIForm<MergeAddEnergyDialog>(form);
    if (!offer) continue;
    offer->CloseButton();
    co_await EndSession();
    co_return;
  }
  co_await TakeEnergy();
}

// Uses up the energy that is still in chests, then sleeps.
engine::Routine ThriftyRun::EndSession() {
  constexpr double kChests = 60;
  DismissPopUps();
  co_await Run("UseAllCustomBox", UseAllCustomBox(), kChests);
  // The chests may have yielded energy. In that case, the session goes on without a sleep.
  if (Power().PowerCount() == 0) PlaySessions::SleepUntilNext();
}

engine::Routine ThriftyRun::RandomSellItems() {
  // The class name is needed here: without it, the method would call itself again and again on a
  // full board.
  if (!MainBoard::Instance().IsHadEmptySlot()) co_await CounterRun::RandomSellItems();
}

}  // namespace game
