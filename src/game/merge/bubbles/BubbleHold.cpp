#include "game/merge/bubbles/BubbleHold.h"

#include <algorithm>

#include "engine/scene/Every.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/Prices.h"

namespace game {

BubbleHold::BubbleHold(engine::Component& host, const std::vector<ItemRecord>& items, int maxSeconds)
    : maxSeconds_(maxSeconds) {
  const auto hold = std::make_shared<int>();  // lives as long as the routine
  for (const ItemRecord& item : items) {
    if (!item->itemBubble || !Cooldowns::IsItemCoolingDown(*item)) continue;
    held_.push_back({item, Cooldowns::GetCoolDownTime(*item)});
    item->heldBy = hold;
  }
  if (!Empty()) holding_ = host.Start(engine::Every(1, [this, hold] { KeepTime(); }));
}

void BubbleHold::End() {
  if (!holding_.Running()) return;
  KeepTime();
  holding_.Stop();
}

int BubbleHold::HighestPrice() const {
  int highest = 0;
  for (const Held& one : held_) highest = std::max(highest, Prices::GetRealDiamondPrice(*one.bubble));
  return highest;
}

void BubbleHold::Refill() {
  for (Held& one : held_) one.secondsLeft = one.bubble->itemTotalCD;
}

void BubbleHold::KeepTime() {
  for (const auto& [bubble, secondsLeft] : held_) {
    if (!bubble->itemBubble) continue;  // it was opened meanwhile
    bubble->itemCDStartTime =
        TimeUtils::GetTimeStampSeconds() + std::chrono::seconds(secondsLeft - bubble->itemTotalCD);
  }
  MainBoard::Instance().Save();
  if (maxSeconds_ != kNoLimit && ++seconds_ > maxSeconds_) holding_.Stop();
}

}  // namespace game
