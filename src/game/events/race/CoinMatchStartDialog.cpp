#include "game/events/race/CoinMatchStartDialog.h"

#include "game/events/calendar/ActivityManager.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void CoinMatchStartDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const bool isNext = userData.Get<RaceStart>() == RaceStart::NextRound;
  StartPanel->SetActive(!isNext);
  NextRoundPanel->SetActive(isNext);
  if (isNext) {
    CoinMatchRewardItem::ShowAll(CoinMatchManager::GetRewardExcelData(CoinMatchManager::Round() + 1, 1), *RewardsItem,
                                 *Rewards);
  }
  CountDownText->Follow([] { return ActivityManager::Instance().SecondsLeft(CoinMatch().ActivityName()); });
}

void CoinMatchStartDialog::OnClickButton() {
  UIExtension::OpenUIForm(UIFormType::CoinMatchDialog, {}, true, true);
  CoinMatch().PlayerStartGuide();
  CoinMatchManager::Instance().OpenNextRound(true);
  Close();
}

void CoinMatchStartDialog::OnClickNewRoundButton() {
  CoinMatchManager::Instance().OpenNextRound(true);
  UIExtension::OpenUIForm(UIFormType::CoinMatchDialog, {}, false, true);
  Close();
}

}  // namespace game
