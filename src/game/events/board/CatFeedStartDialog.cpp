#include "game/events/board/CatFeedStartDialog.h"

#include <vector>

#include "game/core/LocalText.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

CatFeedProxy& Cats() {
  return *ProxyManager::Get<CatFeedProxy>();
}

// Whether the player has claimed all prizes of the current run, or of the last one if no run is on.
bool IsFinished() {
  if (Cats().IsRunning()) return Cats().IsFinished();
  const std::vector<BoardEventModel>& ended = Cats().Model().EndedRuns;
  return !ended.empty() && ended.back().ActivityStageState.Get(ActivityStageType::RunningButFinished) > 0;
}

}  // namespace

void CatFeedStartDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr auto kNowFeed = "66037", kSleeps = "66046", kAllAreRound = "66048", kGo = "66038", kContinue = "30063";
  message_ = userData.Get<EventMessage>().value_or(EventMessage::FirstAct);
  const bool begins = message_ == EventMessage::FirstAct,
             isFinished = message_ == EventMessage::WellDone || (!begins && IsFinished());
  CatPicHungry->SetActive(begins);
  Bowl->SetActive(begins);
  CatPicNormal->SetActive(!begins);
  TipText->SetActive(begins);
  FinishText->SetActive(isFinished);
  CloseText->SetActive(!begins && !isFinished);
  BottomDescText->SetText(LocalText(begins ? kNowFeed : isFinished ? kAllAreRound : kSleeps));
  ButtonGoText->SetText(LocalText(begins ? kGo : kContinue));
  CountDownText->Follow([] { return ActivityManager::Instance().SecondsLeft(ActivityConst::ActivityCatFeed); });
  if (begins) Cats().SetStageState(ActivityStageType::RunningFirst, 2);
}

void CatFeedStartDialog::ClickClose() {
  if (!TryClaim()) return;
  if (message_ == EventMessage::End) RewardDialog::Open(Cats().TakeLeftRewards());
  Close();
}

void CatFeedStartDialog::OnGoButtonClick() {
  if (message_ == EventMessage::FirstAct) UIExtension::OpenUIForm(UIFormType::CatFeedMainUI, {}, true, true);
  if (message_ == EventMessage::End) UIExtension::CloseUIForm(UIFormType::CatFeedMainUI);
  ClickClose();
}

}  // namespace game
