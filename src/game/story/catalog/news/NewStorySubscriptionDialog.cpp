#include "game/story/catalog/news/NewStorySubscriptionDialog.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/shop/grants/PremiumUserManager.h"

namespace game {

void NewStorySubscriptionDialog::BeforeScaleAnimation(const engine::Value&) {
  RequestPanel->SetActive(true);
  ThanksPanel->SetActive(false);
  TLog::ComingsoonPop("show");
}

void NewStorySubscriptionDialog::OnClickSubscribe() {
  constexpr float kStartScale = 0.5f, kSeconds = 0.5f, kThanksSeconds = 1;
  if (!TryClaim()) return;
  PremiumUserManager::Set(PremiumUserManager::HasSubscribeNewStoryNotification, true);
  RequestPanel->SetActive(false);
  ThanksPanel->SetActive(true);
  engine::Tweens::Kill(*ThanksPanel);
  ThanksPanel->Place().SetScale(kStartScale);
  engine::Tween(*ThanksPanel).Scale(1, kSeconds).Ease(engine::Ease::OutBack);
  DelayAction(kThanksSeconds, [this] { Close(); });
  TLog::ComingsoonPop("click");
}

void NewStorySubscriptionDialog::OnClickClose() {
  if (TryClaim()) Close();
}

}  // namespace game
