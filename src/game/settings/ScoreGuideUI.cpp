#include "game/settings/ScoreGuideUI.h"

#include "engine/store/Settings.h"
#include "engine/ui/Group.h"
#include "framework/outside/Outside.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

constexpr auto kSubmissions = "PrefsKey-Submit-Count", kPostponements = "PrefsKey-Later-Count",
               kLastPostponed = "PrefsKey-Timestamp";

int Count(const char* key) {
  return engine::Settings::Instance().GetInt(key);
}

int AnswerCount() {
  return Count(kSubmissions) + Count(kPostponements);
}

void Increment(const char* key) {
  engine::Settings::Instance().SetInt(key, Count(key) + 1);
}

}  // namespace

void ScoreGuideUI::BeforeScaleAnimation(const engine::Value&) {
  constexpr int kFirstTime = 1, kSecondTime = 2;
  const bool first = AnswerCount() == 0;
  OnLightStar(0);
  EnableSubmit(false);
  Panle->SetActive(true);
  toast->SetActive(false);
  tipText->SetText(LocalText(first ? "30008" : "30012"));
  usText->Object().SetActive(first);
  TLog::RateShow(first ? kFirstTime : kSecondTime, "", "");
}

void ScoreGuideUI::EnableSubmit(bool enable) {
  constexpr float kDisabledAlpha = 0.7f;
  submitButton->SetInteractable(enable);
  submitButton->Object().GetOrAdd<engine::Group>().SetAlpha(enable ? 1 : kDisabledAlpha);
}

void ScoreGuideUI::OnLightStar(int count) {
  starCount_ = count;
  EnableSubmit(true);
  for (int i = 0; i < static_cast<int>(stars.size()); ++i) stars[i]->Light(i < count);
}

void ScoreGuideUI::OnLaterButton() {
  if (!TryClaim()) return;
  engine::Settings::Instance().SetString(kLastPostponed, engine::ToText(TimeUtils::NowTimeStamp()));
  Increment(kPostponements);
  TLog::RateShow(AnswerCount(), "later", engine::ToText(starCount_));
  Close();
}

void ScoreGuideUI::OnSubmitButton() {
  constexpr int kAllStars = 5;
  if (starCount_ == 0 || !TryClaim()) return;
  Increment(kSubmissions);
  TLog::RateShow(AnswerCount(), "submit", engine::ToText(starCount_));
  if (starCount_ < kAllStars) return Thank();
  Close();
  framework::Outside::Instance().Review().Ask();
}

void ScoreGuideUI::Thank() {
  constexpr float kThanksSeconds = 2;
  Panle->SetActive(false);
  toast->SetActive(true);
  DelayAction(kThanksSeconds, [this] { Close(); });
}

void ScoreGuideUI::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  engine::Settings::Instance().Save();
  if (!isShutdown) LevelUpRewardDialog::ShowPending();
}

}  // namespace game
