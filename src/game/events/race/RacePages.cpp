#include "game/events/race/RacePages.h"

#include <memory>

#include "game/events/race/CoinMatchManager.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void OpenRace() {
  if (!CoinMatch().Model().IsGuide) {
    UIExtension::OpenUIForm(UIFormType::CoinMatchStartDialog, RaceStart::First, true);
  } else if (CoinMatch().IsComplete()) {
    OpenRaceFinish(RaceFinish::WellDone);
  } else {
    UIExtension::OpenUIForm(UIFormType::CoinMatchDialog, {}, true);
  }
}

void OpenAfterRound() {
  if (!CoinMatch().IsRunning()) return;
  if (CoinMatchManager::CheckIsLastRound()) {
    CoinMatch().CompleteActivity();
    return OpenRaceFinish(RaceFinish::WellDone, false);  // over the track, which stays open
  }
  UIExtension::OpenUIForm(UIFormType::CoinMatchStartDialog, RaceStart::NextRound);
}

void OpenRaceFinish(RaceFinish how, bool queued) {
  if (UIExtension::HasUIForm(UIFormType::CoinMatchFinishDialog)) return;
  FormQueue::Instance().Remove(UIFormType::CoinMatchFinishDialog);
  const RaceResults results{how, CoinMatch().Model().AllRoundRank};
  UIExtension::OpenUIForm(UIFormType::CoinMatchFinishDialog, std::make_shared<RaceResults>(results), queued, true);
}

}  // namespace game
