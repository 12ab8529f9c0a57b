#include "game/events/race/CoinMatchStartDialog.h"

#include "game/events/calendar/ActivityManager.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/player/lessons/GuideFlags.h"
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
  Join(!GuideFlags::IsBlocked(), true);
}

void CoinMatchStartDialog::OnClickNewRoundButton() {
  Join(true, false);
}

void CoinMatchStartDialog::Join(bool withTips, bool whenClosed) {
  CoinMatch().PlayerStartGuide();
  CoinMatchManager::Instance().OpenNextRound(withTips);
  if (!UIExtension::HasUIForm(UIFormType::CoinMatchDialog)) {
    UIExtension::OpenUIForm(UIFormType::CoinMatchDialog, withTips, whenClosed, true);
  }
  Close();
}

}  // namespace game
