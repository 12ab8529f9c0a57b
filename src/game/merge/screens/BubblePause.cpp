/*
 * Stops the cooldown of bubbles while the store is open. Opening the store records the seconds
 * left for each cooling bubble, and a routine then keeps moving their start times forward so that
 * this remainder stays the same. Closing the store or disabling the component writes the times
 * once more and lets the clocks run. held_ is empty whenever nothing is being paused, and the
 * other methods use that as their test.
 */
#include "game/merge/screens/BubblePause.h"

#include <algorithm>

#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rules/DiamondPrice.h"
#include "game/merge/board/rules/boxes/BoxRest.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

int Gems() {
  return User().Model().DiamondCount;
}

bool IsStore(const engine::Args& args) {
  return args.Get<int>(0) == UIFormType::MergePurchaseDialog;
}

}  // namespace

void BubblePause::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::FormOpened, engine::On<&BubblePause::OnFormOpened>(this));
  EventManager::Instance().AddEventListener(EventId::FormClosed, engine::On<&BubblePause::OnFormClosed>(this));
}

void BubblePause::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::FormOpened, engine::On<&BubblePause::OnFormOpened>(this));
  EventManager::Instance().RemoveEventListener(EventId::FormClosed, engine::On<&BubblePause::OnFormClosed>(this));
  Release();
}

void BubblePause::OnFormOpened(engine::Args& args) {
  if (!IsStore(args)) return;
  held_.clear();
  for (const Board::Cell& cell : MainBoard::Instance().Cells()) {
    const ItemRecord& item = cell.itemStatus;
    if (!item->itemBubble || !MergeGameUtility::IsItemCoolingDownRuntime(*item)) continue;
    held_.push_back({item, MergeGameUtility::RestLeft(*item)});
  }
  // Remembered so that OnFormClosed can tell whether gems were gained in the store.
  gems_ = Gems();
  if (!held_.empty()) holding_ = Start(Hold());
}

void BubblePause::OnFormClosed(engine::Args& args) {
  if (!IsStore(args) || held_.empty()) return;
  int dearest = 0;
  for (const Held& one : held_) dearest = std::max(dearest, MergeGameUtility::GetRealDiamondPrice(*one.bubble));
  // Restarts the full cooldown if the player could not afford the dearest bubble before and has
  // more gems now. With a dearest price of 50, going from 30 to 80 gems qualifies, but going from
  // 60 to 110 does not.
  if (gems_ < dearest && Gems() > gems_) {
    for (Held& one : held_) one.secondsLeft = one.bubble->itemTotalCD;
  }
  Release();
}

/// Also in what is saved, should the game end here.
engine::Routine BubblePause::Hold() {
  while (true) {
    co_await engine::Seconds(1);
    KeepTime();
  }
}

void BubblePause::KeepTime() const {
  for (const auto& [bubble, secondsLeft] : held_) {
    // Picks the start that leaves exactly secondsLeft from now: at time 1000 with 20 of 60 seconds
    // left, the start becomes 960 and the end 1020.
    bubble->itemCDStartTime = TimeUtils::GetTimeStampSeconds() + secondsLeft - bubble->itemTotalCD;
  }
  MainBoard::Instance().Save();
}

void BubblePause::Release() {
  if (held_.empty()) return;
  // Writes the times a last time before the list is cleared. This makes up for the part of a
  // second since the routine's last round and applies any cooldown that OnFormClosed has just
  // restarted.
  KeepTime();
  holding_.Stop();
  held_.clear();
}

}  // namespace game
