// Everything from the start of the program to the first scene. scenes/ contains the scenes that play a story. patch/
// lays newer files from a host over the content (see docs/content-formats.md). Files::Content() always finds the newest
// one.

#include "engine/store/Settings.h"
#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/analytics/events/UserProperties.h"
#include "game/core/Moments.h"
#include "game/core/utils/AppUtility.h"
#include "game/launch/SaveWarnings.h"
#include "game/launch/dialogs/ATTGuideDialog.h"
#include "game/launch/dialogs/NewVersionDialog.h"
#include "game/launch/page/LaunchPage.h"
#include "game/launch/patch/ResBundleInfoManager.h"
#include "game/launch/patch/ResourceTrial.h"

namespace game {
namespace {

void ReportVersions() {
  const int app = AppUtility::GetAppVersionCode(), resources = ResBundleInfoManager::Instance().ThinkLocalVersion();
  TLog::ThinkingUserFirstAppVersion(app);
  TLog::ThinkingUserAppVersion(app);
  TLog::ThinkingUserFirstResourceVersion(resources);
  TLog::ThinkingUserResourceVersion(resources);
  engine::Settings::Instance().SetString("CurrentResVersion", engine::ToText(resources));
  engine::Settings::Instance().Save();
}

}  // namespace

void Rooms::Launch() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<LaunchPage>(LaunchPage::kAsset);
  forms.Add<ATTGuideDialog>();
  forms.Add<NewVersionDialog>();
  Moments::Instance().Register("ReportVersions", ReportVersions);
  Moments::Instance().Register("SaveWarnings::Show", SaveWarnings::Show);
  Moments::Instance().Register("ResourceTrial::OnFirstScene", [] {
    if (ResBundleInfoManager::Instance().UsesDownloads()) ResourceTrial::Instance().OnFirstScene();
  });
}

}  // namespace game
