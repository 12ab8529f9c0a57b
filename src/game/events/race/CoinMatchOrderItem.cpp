#include "game/events/race/CoinMatchOrderItem.h"

#include <algorithm>

#include "engine/base/text/Format.h"
#include "game/core/LocalText.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/events/race/RacePages.h"

namespace game {

void CoinMatchOrderItem::Fresh() {
  const CoinMatchProxy& race = CoinMatch();
  Object().SetActive(race.CanShowOrder());
  if (!race.CanShowOrder()) return;
  constexpr auto kGo = "66038";
  const bool hasPrize = race.Model().IsHasReward, hasSetOff = race.Model().CurrentRoundIsOpen || hasPrize;
  const int target = CoinMatchManager::GetTargetConfigData(CoinMatchManager::Round()),
            coins = hasSetOff ? std::min(race.GetPlayer().Coin, target) : 0;
  ProgressText->SetText(hasSetOff ? engine::Format("{0}/{1}", coins, target) : LocalText(kGo));
  Progress->SetFill(static_cast<float>(coins) / static_cast<float>(target));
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
