#include "game/launch/page/LaunchPage.h"

#include "engine/base/run/Log.h"
#include "engine/store/Settings.h"
#include "engine/ui/layout/RequirePart.h"
#include "framework/flow/ProcedureComponent.h"
#include "framework/forms/UIComponent.h"
#include "framework/outside/Outside.h"
#include "game/ads/ADHelper.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/GameEntry.h"
#include "game/core/Moments.h"
#include "game/core/assets/AssetUtility.h"
#include "game/core/testing/TestConfig.h"
#include "game/core/utils/AppUtility.h"
#include "game/core/utils/TimeUtils.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/ProcedurePreloadNext.h"
#include "game/launch/page/LaunchTexts.h"
#include "game/scenes/Site.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

constexpr auto kAgreed = "EULA";

constexpr float kFull = 0.99f;

}  // namespace

int LaunchPage::Open(const std::string& group, engine::Value userData) {
  constexpr int kPriority = 50;
  return GameEntry::UI().OpenUIForm(AssetUtility::GetUIPrefab(kAsset), group, kPriority, false, std::move(userData));
}

void LaunchPage::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  UIExtension::AddClickListener(*PlayButton, engine::On<&LaunchPage::OnPlayButton>(this));
  UIExtension::AddClickListener(*FeedBack, engine::On<&LaunchPage::OnFeedbackClick>(this));
  const LaunchTexts* texts = LaunchTexts::InCurrentLanguage();
  if (!texts) return;
  LoadingText->SetText(texts->loadingText);
  PlayText->SetText(texts->playText);
  if (*texts->feedBack) engine::RequirePart<engine::Label>(FeedBack->Object(), "Text").SetText(texts->feedBack);
}

void LaunchPage::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  const std::string trouble = userData.Get<std::string>().value_or("");
  Trouble->SetText(trouble);
  Loading->SetActive(trouble.empty());
  Consent->Object().SetActive(false);
  ShowProgress(0);
  loading_ = hasEntered_ = false;
  const bool starts = userData.Object<framework::State>() != nullptr;
  Picture->SetActive(!starts);  // at the start, the same picture stands behind the page
  if (starts) Begin();
}

void LaunchPage::Begin() {
  limit_ = 0;
  loading_ = true;
  AddEventListener(EventId::LaunchProgress, engine::On<&LaunchPage::OnLaunchProgress>(this));
  preload_ = GameEntry::Procedure().Get<ProcedurePreload>();
  preload_->BeginGame();
  TLog::LoadingPageEnter(engine::Settings::Instance().GetBool(kAgreed) ? 1 : 0);
  ADHelper::RecoardIfHasPersistence();
  ADHelper::RecoardIfHasPersistenceClose();
}

void LaunchPage::OnLaunchProgress(engine::Args& args) {
  limit_ = std::max(limit_, args.Get(0, 0.0f));
}

void LaunchPage::ShowProgress(float progress) {
  constexpr float kEdge = 2;
  progress_ = progress;
  const float room = ProcessTrack->Place().Width() - 2 * kEdge, left = -room / 2, end = left + room * progress;
  engine::Place& bar = Process->Place();
  bar.SetOffsets({left, bar.OffsetMin().y}, {end, bar.OffsetMax().y});
  ProcessHead->Place().SetAnchored({end, ProcessHead->Place().Anchored().y});
}

// Returns how many seconds the bar would need from empty to full at its current speed.
float LaunchPage::FillSeconds() const {
  constexpr float kSlow = 5, kQuick = 1;
  if (!preload_->HasPreload()) return kSlow;
  const auto* next = GameEntry::Procedure().Get<ProcedurePreloadNext>();
  return preload_->IsNovice() || (next->HasRoleload() && next->HasStoryload()) ? kQuick : kSlow;
}

void LaunchPage::OnUpdate(float seconds, float) {
  if (!loading_) return;
  if (preload_->HasPreload() && !preload_->IsNovice() && !hasEntered_) {
    hasEntered_ = true;
    EnterGame();
    TLog::LoadingPageShow(1);
    TLog::ThinkingFinishLoading(false);
    TLog::ThinkingLastLoginTime(engine::DateTime::Now());
  }
  ShowProgress(std::min(progress_ + seconds / FillSeconds(), limit_));
  if (progress_ >= kFull) OnBarFull();
}

void LaunchPage::OnBarFull() {
  constexpr auto kAtStart = "2";
  loading_ = false;
  if (ABTestHelper::Instance().PreLoadAdTime() == kAtStart) JLAdManager::Instance().PreloadAds();
  if (!hasEntered_) return WelcomeNewPlayer();
  GameEntry::Procedure().Get<ProcedurePreloadNext>()->LaunchFinish();
}

void LaunchPage::WelcomeNewPlayer() {
  Loading->SetActive(false);
  if (engine::Settings::Instance().GetBool(kAgreed)) {
    EnterGame();
    if (UserLTManager::ActivateVersion().empty()) UserLTManager::RecordActivateVersion("1.0.0");
    TLog::LoadingPageShow(1);
    TLog::ThinkingFinishLoading(false);
  } else {
    AskForConsent();
    UserLTManager::RecordActivateVersion(AppUtility::GetAppVersion());
    UserLTManager::RecordActivateTime();
    TLog::LoadingPageShow(0);
    TLog::ThinkingUserFirstLoginTime(engine::DateTime::Now());
    TLog::ThinkingFinishLoading(true);
  }
  TLog::ThinkingLastLoginTime(engine::DateTime::Now());
  Moments::Instance().Run(Moment::LaunchBarFull);
  TLog::LanguageRecord("default_set");
}

void LaunchPage::AskForConsent() {
  Consent->Object().SetActive(true);
  Consent->Show();
}

void LaunchPage::EnterGame() {
  const bool tester = TestConfig::IsEnableDebug();
  engine::Log::Instance().SetFilter(tester ? engine::Log::Filter::All : engine::Log::Filter::ErrorsOnly);
  preload_->LaunchFinish();
  engine::Settings::Instance().SetBool(kAgreed, true);
  engine::Settings::Instance().Save();
  EventManager::Instance().NotifyEvent(EventId::LaunchEntered);
}

void LaunchPage::OnPlayButton() {
  if (!TryClaim()) return;
  engine::Settings::Instance().SetString("registTime", engine::ToText(TimeUtils::GetTimeStampSeconds()));
  EnterGame();
}

void LaunchPage::OnFeedbackClick() {
  if (framework::Outside::Instance().Device().CheckNetworkState()) Site::OpenFeedback("Loading");
}

}  // namespace game
