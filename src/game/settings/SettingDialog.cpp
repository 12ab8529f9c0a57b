#include "game/settings/SettingDialog.h"

#include "engine/base/text/Format.h"
#include "engine/sound/Sounds.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/PageEvents.h"
#include "game/core/LocalText.h"
#include "game/core/utils/AppUtility.h"
#include "game/data/SoundExtension.h"
#include "game/debug/console/DeskActions.h"
#include "game/launch/Languages.h"
#include "game/launch/patch/ResBundleInfoManager.h"
#include "game/merge/board/MergeVibrateManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/Site.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

void ConnectToggle(engine::Toggle& toggle, const char* group) {
  UIExtension::AddClickListener(toggle, [=](bool on) {
    SoundExtension::Mute(group, !on);
    if (on && engine::Sounds::Instance().DeviceMissing()) UIManager::Toast(LocalText("310005"));
  });
}

}  // namespace

void SettingDialog::OnInit(const engine::Value& userData) {
  PauseGameBaseDialog::OnInit(userData);
  ConnectToggle(*SoundToggle, "Sound");
  ConnectToggle(*MusicToggle, "Music");
  UIExtension::AddClickListener(*VibrationToggle, &MergeVibrateManager::SetVibrate);
  LoginPart->Clicked.Add([this] { Close(); });
}

void SettingDialog::BeforeScaleAnimation(const engine::Value&) {
  SoundToggle->Show(!SoundExtension::IsSwitchedOff("Sound"));
  MusicToggle->Show(!SoundExtension::IsSwitchedOff("Music"));
  VibrationToggle->Show(MergeVibrateManager::IsOn());
  ShowLanguages(false);
  LanguageNow->SetText(LocalText(Languages::Current().ownName));
  VersionText->SetText(engine::Format("{0}{1};{2}{3}", LocalText("30019"), AppUtility::GetAppVersion(),
                                      LocalText("66149"), ResBundleInfoManager::Instance().ThinkLocalVersion()));
  ShowAccount();
  AddEventListener(EventId::AccountReplaced, engine::On<&SettingDialog::OnAccountReplaced>(this));
  TLog::ThinkingShowPageSetting();
}

void SettingDialog::ShowLanguages(bool show) {
  SettingPanel->SetActive(!show);
  LanuagePanel->Object().SetActive(show);
  Title->SetText(LocalText(show ? "1000102" : "1000101"));
}

void SettingDialog::OpenLanguages() {
  ShowLanguages(true);
  TLog::LanguageSetting("show", "");
}

void SettingDialog::ShowAccount() {
  const UserProxy& user = User();
  UserIdText->SetText(user.IsLoginUser() ? "ID:" + user.Model().UserID : "");
  if (!user.IsLoginUser()) TLog::LoginImpression("facebook", LoginEngine::Source::Settings);
}

void SettingDialog::LogOut() {
  LoginEngine::Instance().Logout();
  Close();
}

void SettingDialog::ShowPolicy() {
  Site::Open("/policy/index.html");
}

void SettingDialog::ShowLicence() {
  Site::Open("/policy/userLicense.html");
}

void SettingDialog::WriteToUs() {
  Site::OpenFeedback("Setting");
}

void SettingDialog::TapVersion() {
  constexpr int kTaps = 5;
  constexpr double kQuick = 0.5;
  const engine::DateTime now = engine::DateTime::Now();
  quickTaps_ = now < lastTap_.AddSeconds(kQuick) ? quickTaps_ + 1 : 1;
  lastTap_ = now;
  if (quickTaps_ < kTaps) return;
  quickTaps_ = 0;
  DeskActions::GainMessage();
}

}  // namespace game
