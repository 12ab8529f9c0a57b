#include "game/merge/bubbles/CooldownHold.h"

#include <algorithm>

#include "engine/scene/Every.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/Prices.h"

namespace game {

CooldownHold::CooldownHold(engine::Component& host, const std::vector<ItemRecord>& items, int maxSeconds, Kind kind)
    : maxSeconds_(maxSeconds) {
  const auto hold = std::make_shared<int>();  // lives as long as the routine
  for (const ItemRecord& item : items) {
    if (kind == Bubbles && !item->itemBubble) continue;
    if (!Cooldowns::IsItemCoolingDown(*item)) continue;
    held_.push_back({item, Cooldowns::GetCoolDownTime(*item)});
  }
  for (const Held& one : held_) one.item->heldAt = std::shared_ptr<const int64_t>(hold, &one.secondsLeft);
  if (!Empty()) holding_ = host.Start(engine::Every(1, [this, hold] { KeepTime(); }));
}

void CooldownHold::End() {
  if (!holding_.Running()) return;
  KeepTime();
  holding_.Stop();
}

int CooldownHold::HighestPrice() const {
  int highest = 0;
  for (const Held& one : held_) highest = std::max(highest, Prices::GetRealDiamondPrice(*one.item));
  return highest;
}

void CooldownHold::Refill() {
  for (Held& one : held_) one.secondsLeft = one.item->itemTotalCD;
}

void CooldownHold::KeepTime() {
  for (const auto& [item, secondsLeft] : held_) {
    if (!Cooldowns::IsItemCoolingDown(*item)) continue;  // the player has ended it meanwhile
    item->itemCDStartTime = TimeUtils::GetTimeStampSeconds() + std::chrono::seconds(secondsLeft - item->itemTotalCD);
  }
  MainBoard::Instance().Save();
  if (maxSeconds_ != kNoLimit && ++seconds_ > maxSeconds_) holding_.Stop();
}

}  // namespace game
