#include "game/settings/ScoreGuideUI.h"

#include <memory>
#include <optional>
#include <utility>

#include "engine/base/text/Text.h"
#include "engine/store/Settings.h"
#include "engine/ui/Group.h"
#include "framework/outside/Outside.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/core/LocalText.h"
#include "game/core/net/RemoteConfigManager.h"
#include "game/core/utils/AppUtility.h"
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

void Increment(const char* key) {
  engine::Settings::Instance().SetInt(key, Count(key) + 1);
}

// The remote configuration, for each of the phones' systems.
struct ScoreShouldShowData {
  FIELDS((int, version), (bool, should_show))
};
struct ScoreConfigData {
  FIELDS((std::optional<ScoreShouldShowData>, ios), (std::optional<ScoreShouldShowData>, android))
};

bool MayAskAgain() {
  constexpr int kMostPostponements = 2;
  const auto last = engine::ParseOr<int64_t>(engine::Settings::Instance().GetString(kLastPostponed), 0);
  return Count(kSubmissions) < 1 && Count(kPostponements) < kMostPostponements &&
         TimeUtils::NowTimeStamp().time_since_epoch().count() - last >= TimeUtils::DaySeconds;
}

}  // namespace

int ScoreGuideUI::GetAllShowCount() {
  return Count(kSubmissions) + Count(kPostponements);
}

int ScoreGuideUI::LaterCnt() {
  return Count(kPostponements);
}

void ScoreGuideUI::Show(std::function<void()> closeAction) {
  ScoreConfigData config;
  const engine::JsonReading reading =
      engine::ReadJson(RemoteConfigManager::EvaluationShouldShow(), config, engine::JsonFrom::Outside);
  if (!reading.readable || !config.ios || !config.android) return;
  const auto version = engine::TryParse<int>(engine::Replace(AppUtility::GetAppVersion(), ".", ""));
  const bool isWanted = version && (*version < config.android->version || config.android->should_show);
  if (isWanted && MayAskAgain()) {
    UIExtension::OpenUIForm<ScoreGuideUI>(std::make_shared<Data>(Data{std::move(closeAction)}));
  } else if (closeAction) {
    closeAction();
  }
}

void ScoreGuideUI::BeforeScaleAnimation(const engine::Value&) {
  constexpr int kFirstTime = 1, kSecondTime = 2;
  const bool first = GetAllShowCount() == 0;
  OnLightStar(0);
  EnableSubmit(false);
  Panle->SetActive(true);
  Toast->SetActive(false);
  TipText->SetText(LocalText(first ? "30008" : "30012"));
  UsText->Object().SetActive(first);
  TLog::RateShow(first ? kFirstTime : kSecondTime, "", "");
}

void ScoreGuideUI::EnableSubmit(bool enable) {
  constexpr float kDisabledAlpha = 0.7f;
  SubmitButton->SetInteractable(enable);
  SubmitButton->Object().GetOrAdd<engine::Group>().SetAlpha(enable ? 1 : kDisabledAlpha);
}

void ScoreGuideUI::OnLightStar(int count) {
  starCount_ = count;
  EnableSubmit(true);
  for (int i = 0; i < static_cast<int>(Stars.size()); ++i) Stars[i]->Light(i < count);
}

void ScoreGuideUI::OnLaterButton() {
  if (!TryClaim()) return;
  engine::Settings::Instance().SetString(kLastPostponed, engine::ToText(TimeUtils::NowTimeStamp()));
  Increment(kPostponements);
  TLog::RateShow(GetAllShowCount(), "later", engine::ToText(starCount_));
  Close();
}

void ScoreGuideUI::OnSubmitButton() {
  constexpr int kAllStars = 5;
  if (starCount_ == 0 || !TryClaim()) return;
  Increment(kSubmissions);
  TLog::RateShow(GetAllShowCount(), "submit", engine::ToText(starCount_));
  if (starCount_ < kAllStars) return Thank();
  Close();
  framework::Outside::Instance().Review().Ask();
}

void ScoreGuideUI::Thank() {
  constexpr float kThanksSeconds = 2;
  Panle->SetActive(false);
  Toast->SetActive(true);
  DelayAction(kThanksSeconds, [this] {
    RunActionOnClose();
    Close();
  });
}

void ScoreGuideUI::OnCloseButton() {
  if (!TryClaim()) return;
  Close();
  RunActionOnClose();
}

void ScoreGuideUI::RunActionOnClose() const {
  const auto data = UserData().Object<Data>();
  if (data && data->ActionOnClose) data->ActionOnClose();
}

void ScoreGuideUI::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  engine::Settings::Instance().Save();
  if (!isShutdown) LevelUpRewardDialog::ShowPending();
}

}  // namespace game
