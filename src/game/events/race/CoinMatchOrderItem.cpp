#include "game/events/race/CoinMatchOrderItem.h"

#include <algorithm>
#include <iterator>

#include "engine/base/text/Format.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/events/race/RacePages.h"

namespace game {

void CoinMatchOrderItem::Fresh() {
  const CoinMatchProxy& race = CoinMatch();
  Object().SetActive(race.CanShowOrder());
  if (!race.CanShowOrder()) return;
  constexpr const char* kBoxes[] = {"box-gold", "box-blue", "box-green", "box-rose"};
  constexpr int kPlaces = 5;
  const bool hasPrize = race.Model().IsHasReward;
  const int target = CoinMatchManager::GetTargetConfigData(CoinMatchManager::Round()), coins = race.GetPlayer().Coin,
            place = std::clamp(race.PlayersRank(), 1, kPlaces);
  constexpr float kSmallestNumber = 9;  // for targets of four digits
  Number->SetSmallestSize(kSmallestNumber);
  ShowProgress(engine::Format("{0}/{1}", coins, target), static_cast<float>(coins) / static_cast<float>(target));
  ShowTimeLeft([] { return ActivityManager::Instance().SecondsLeft(CoinMatch().ActivityName()); });
  RedDot->SetActive(hasPrize);
  Glow->SetActive(hasPrize);
  Icon->SetPicture(hasPrize ? kBoxes[std::min<size_t>(place, std::size(kBoxes)) - 1]
                            : engine::Format("race-place-{0}", place));
}

void CoinMatchOrderItem::OnClick() {
  OpenRace();
}

}  // namespace game
