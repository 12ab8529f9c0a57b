#include "game/launch/dialogs/NewVersionDialog.h"

#include <cstdlib>

#include "engine/base/text/Json.h"
#include "engine/store/Preferences.h"
#include "framework/forms/UIComponent.h"
#include "framework/outside/Outside.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/GameEntry.h"
#include "game/core/assets/AssetUtility.h"
#include "game/core/net/RemoteConfigManager.h"
#include "game/core/utils/AppUtility.h"
#include "game/core/utils/DailyCounter.h"
#include "game/core/utils/TimeUtils.h"

namespace game {
namespace {

constexpr auto kDeclinedOn = "kLastClickCancelTimeStamp";

struct NewVersionRemoteDataModel {
  FIELDS((int, checkUpdate), (int, latestVersion))
};
struct NewVersionRemoteModel {
  FIELDS((NewVersionRemoteDataModel, iOS), (NewVersionRemoteDataModel, Android))
};

using Completion = std::function<void()>;

bool IsNewer() {
  constexpr int kLastWithoutCheck = 137;
  NewVersionRemoteModel remote;
  const std::string text = RemoteConfigManager::NewVersionDialogShouldShow();
  if (!text.empty()) engine::FromJson(text, remote, "the newest version", engine::JsonFrom::Outside);
  const int version = AppUtility::GetAppVersionCode();
  return remote.Android.checkUpdate >= 1 && version > kLastWithoutCheck && version < remote.Android.latestVersion;
}

bool MayAskAgain() {
  constexpr int kQuietDays = 2;
  const std::string day = engine::Preferences::Instance().GetString(kDeclinedOn);
  if (day.empty()) return true;
  const int days = TimeUtils::DateDiff(engine::ParseOr(day, local_seconds()), TimeUtils::NowTimeStamp());
  return std::abs(days) > kQuietDays;  // a day far ahead comes from a clock that was wrong
}

}  // namespace

void NewVersionDialog::CheckUpdate(Completion completion) {
  DailyCounter today("kCheckNewVersionDialogOpen", true);
  const bool shows =
      today.Count() == 0 && IsNewer() && MayAskAgain() && ABTestHelper::Instance().CheckNewVersionDialog();
  today.Add();
  if (!shows) return completion ? completion() : void();
  GameEntry::UI().OpenUIForm(AssetUtility::GetUIPrefab("NewVersionDialog"), "Dialog-0", 0, false,
                             std::make_shared<Completion>(std::move(completion)));
}

void NewVersionDialog::OnClickStart() {
  Close();
  if (data.OnClickStartBtn) data.OnClickStartBtn();
  framework::Outside::Instance().InstalledApps().OpenStorePage("brightwick");
}

void NewVersionDialog::OnClickCloseBtn() {
  const local_seconds today = TimeUtils::ConvertDateTimeLong(TimeUtils::GetToday());
  engine::Preferences::Instance().SetString(kDeclinedOn, engine::ToText(today));
  Close();
}

void NewVersionDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  const auto completion = UserData().Object<Completion>();
  BaseDialog::OnClose(isShutdown, userData);
  if (completion && *completion && !isShutdown) (*completion)();
}

}  // namespace game
