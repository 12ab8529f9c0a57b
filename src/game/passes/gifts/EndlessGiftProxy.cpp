#include "game/passes/gifts/EndlessGiftProxy.h"

#include "game/passes/gifts/EndlessGiftManager.h"
#include "game/player/days/DailyManager.h"
#include "game/player/days/DailyProxy.h"

namespace game {

void EndlessGiftProxy::OnRegister() {
  DailyManager::Instance().DayChanged.Add(
      [] { ProxyManager::Get<DailyProxy>()->SetIsPopEndlessGift(EndlessGiftManager::IsOpen()); });
}

}  // namespace game
