#include "game/events/board/CatFeedStartDialog.h"

#include <algorithm>

#include "game/core/LocalText.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

struct Words {
  const char *head, *below, *button;
};
constexpr Words kBegins{"66036", "66037", "66038"}, kAllRound{"66047", "66048", "30063"},
    kOver{"66045", "66046", "30063"};

}  // namespace

void CatFeedStartDialog::BeforeScaleAnimation(const engine::Value& userData) {
  message_ = userData.Get<EventMessage>().value_or(EventMessage::FirstAct);
  const bool begins = message_ == EventMessage::FirstAct;
  const Words& words = begins ? kBegins : message_ == EventMessage::WellDone ? kAllRound : kOver;
  catPicHungry->SetActive(begins);
  Bowl->SetActive(begins);
  catPicNormal->SetActive(!begins);
  tipText->SetText(LocalText(words.head));
  bottomDescText->SetText(LocalText(words.below));
  buttonGoText->SetText(LocalText(words.button));
  CountDown->SetActive(message_ != EventMessage::End);
  CountDownText->Follow(
      [] { return std::max<int64_t>(ActivityManager::Instance().SecondsLeft(ActivityConst::ActivityCatFeed), 0); });
  if (begins) ProxyManager::Get<CatFeedProxy>()->SetStageState(ActivityStageType::RunningFirst, 2);
}

void CatFeedStartDialog::OnGoButtonClick() {
  if (message_ == EventMessage::FirstAct) UIExtension::OpenUIForm(UIFormType::CatFeedMainUI, {}, true, true);
  Close();
}

void CatFeedStartDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (message_ == EventMessage::End && !isShutdown) ProxyManager::Get<CatFeedProxy>()->OfferLeftRewards();
}

}  // namespace game
