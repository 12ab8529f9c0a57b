#include "game/events/race/CoinMatchOrderItem.h"

#include <algorithm>

#include "engine/base/text/Format.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/events/race/RacePages.h"

namespace game {

void CoinMatchOrderItem::Fresh() {
  const CoinMatchProxy& race = CoinMatch();
  Object().SetActive(race.CanShowOrder());
  if (!race.CanShowOrder()) return;
  const int coins = race.GetPlayer().Coin, target = CoinMatchManager::GetTargetConfigData(CoinMatchManager::Round());
  ProgressText->SetText(engine::Format("{0}/{1}", std::min(coins, target), target));
  Progress->SetFill(std::min(static_cast<float>(coins) / static_cast<float>(target), 1.0f));
  const bool hasPrize = race.Model().IsHasReward;
  RedDot->SetActive(hasPrize);
  BgEffect->SetActive(hasPrize);
  constexpr const char* kBoxes[] = {"box-gold", "box-blue", "box-green", "box-rose"};
  Icon->SetPicture(hasPrize ? kBoxes[std::clamp(race.PlayersRank(), 1, 4) - 1] : "pic-race");
  CountDownText->Follow([&race] { return ActivityManager::Instance().SecondsLeft(race.ActivityName()); });
}

void CoinMatchOrderItem::OnClick() {
  OpenRace();
}

}  // namespace game
