#include "game/passes/gifts/EndlessGiftProxy.h"

#include "game/analytics/records/Facts.h"
#include "game/passes/gifts/EndlessGiftManager.h"
#include "game/player/days/DailyManager.h"
#include "game/player/days/DailyProxy.h"

namespace game {

void EndlessGiftProxy::OnRegister() {
  DailyManager::Instance().DayChanged.Add(
      [] { ProxyManager::Get<DailyProxy>()->SetIsPopEndlessGift(EndlessGiftManager::IsOpen()); });
  Facts::Instance().Provide("endless_gift_index", [this] { return Model().CurrIndex; });
  Facts::Instance().Provide("endless_gift_cycle", [this] { return Model().CycleNum; });
}

}  // namespace game
