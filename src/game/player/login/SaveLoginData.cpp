#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/scene/Timers.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/health/RecordFailStateHelper.h"
#include "game/core/net/NetManager.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/player/PlayerHooks.h"
#include "game/player/login/LoginEngine.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

constexpr const char* kLoading = "login_load";

// Returns why a profile can't be right, or "" if it is fine.
std::string MistakeIn(const UserModel& model) {
  const int counts[] = {model.CoinCount, model.DiamondCount, model.LiveCount, model.MergeExp, model.TaskListGroupID};
  if (*std::min_element(std::begin(counts), std::end(counts)) < 0) return "a count is negative";
  if (!FindRow<DRMergeLevel>(model.MergeLevel)) return "there is no level " + engine::ToText(model.MergeLevel);
  const bool chapter = model.ChapterID == 0 || FindRow<DRCharacterDirSys>(model.ChapterID);
  if (!chapter) return "there is no chapter " + engine::ToText(model.ChapterID);
  const bool line = model.StoryLineID == 0 || FindRow<DRStoryLine>(model.StoryLineID);
  return line ? "" : "there is no story line " + engine::ToText(model.StoryLineID);
}

// Reports to analytics if the account has not been loaded after a few seconds.
void WatchLoading() {
  constexpr double kSeconds = 3;
  RecordFailStateHelper::AddRecordName(kLoading);
  const auto check = [] {
    if (!RecordFailStateHelper::ContainRecordName(kLoading)) return;
    TLog::LoginLoad("1");
    RecordFailStateHelper::RemoveRecordName(kLoading);
  };
  engine::Timers::Instance().After(NetManager::Instance().Object(), kSeconds, check, engine::TimeKind::Real);
}

}  // namespace

bool SaveLoginData(const std::optional<engine::Json>& userInfo, int matchLevel) {
  if (!ProxyManager::Instance().HasLoaded()) return false;  // new players have no profile before they enter the game
  if (!userInfo || !userInfo->is_object()) {
    TLog::LoginLoad("3");
    return false;
  }
  WatchLoading();
  UserProxy& user = User();
  UserModel model = user.Model();
  const bool readable = engine::FromJson(userInfo->dump(), model, "the account's profile", engine::JsonFrom::Outside);
  const std::string mistake = readable ? MistakeIn(model) : "it can't be read";
  TLog::LoginUserDataSync("download", mistake.empty() ? model.UserID : mistake, "login");
  if (!mistake.empty()) {
    engine::Log::Error("The account's profile is ignored: " + mistake);
    return false;
  }
  const int serversLine = model.StoryLineID;
  if (serversLine == 0) model.StoryLineID = user.Model().StoryLineID;
  if (model.ChapterID == 0) model.ChapterID = user.Model().ChapterID;
  user.Replace(std::move(model));
  PlayerHooks::Instance().UpdateStoryLineAfterLogin(user.Model().ChapterID, serversLine);
  PlayerHooks::Instance().SetMatchLevel(matchLevel);
  TLog::LoginLoad("2");
  RecordFailStateHelper::RemoveRecordName(kLoading);
  EventManager::Instance().NotifyEvent(EventId::AccountReplaced);
  return true;
}

}  // namespace game
