#include "game/events/race/CoinMatchOrderItem.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"
#include "game/core/LocalText.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/events/race/RacePages.h"

namespace game {

void CoinMatchOrderItem::Fresh() {
  const CoinMatchProxy& race = CoinMatch();
  Object().SetActive(race.CanShowOrder());
  if (!race.CanShowOrder()) return;
  constexpr auto kGo = "66038";
  const bool hasPrize = race.Model().IsHasReward, hasJoined = race.Model().CurrentRoundIsOpen || hasPrize;
  const int target = CoinMatchManager::GetTargetConfigData(CoinMatchManager::Round()),
            coins = hasJoined ? std::min(race.GetPlayer().Coin, target) : 0;
  ShowProgress(hasJoined ? engine::ToText(coins) : LocalText(kGo),
               static_cast<float>(coins) / static_cast<float>(target));
  RedDot->SetActive(hasPrize);
  Glow->SetActive(hasPrize);
  constexpr const char* kBoxes[] = {"box-gold", "box-blue", "box-green", "box-rose"};
  Icon->SetPicture(hasPrize ? kBoxes[std::clamp(race.PlayersRank(), 1, 4) - 1] : "pic-race");
}

void CoinMatchOrderItem::OnClick() {
  OpenRace();
}

}  // namespace game
