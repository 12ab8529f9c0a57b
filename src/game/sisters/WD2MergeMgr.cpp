/*
 * Runs the mission from the player's arrival to the last report. An attribution is saved and
 * reported, the server's answer leads to InitConfig, and an enabled configuration becomes three
 * steps. InitStatus leaves None only once, through End, and each method of this first part checks
 * it before acting. After that, OpenIfNews compares the player's level with the steps and
 * SyncToServer reports the completed ones. All progress lives in save_, which is written to the
 * settings after each change.
 */
#include "game/sisters/WD2MergeMgr.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/store/Settings.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/net/NetManager.h"
#include "game/core/net/ServerTime.h"
#include "game/player/profile/UserProxy.h"
#include "game/sisters/SisterGame.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr auto kSave = "WD2MergeSave", kCompletePath = "/a/vx/open/merge_intro_mission_complete";
constexpr Retry kTwiceMore{2, 2};

// The key asked for is also the name of the field in ServerResponse that receives the answer.
struct TaskConfigReq {
  FIELDS((std::string, time_zone, LocalTimeZone()), (std::vector<std::string>, keys, "intro_merge"))
};
struct TaskConfig {
  FIELDS((bool, enable), (int, task_one_level_limit), (int, task_one_reward_count), (int, task_two_level_limit),
         (int, task_two_reward_count), (int, task_three_level_limit), (int, task_three_reward_count))
};
struct ServerResponse {
  FIELDS((TaskConfig, intro_merge))
};

engine::DateTime ServerNow() {
  return engine::Clock::Instance().LocalAt(ServerTime::Instance().GetServerOrLocalTimeStamp());
}

// Serves two reports to the same path: the arrival sets install to 1, and a completed step sets
// task_level to its number.
struct TaskCompleteReq {
  FIELDS((std::string, time_zone, LocalTimeZone()), (int, task_level), (int, install),
         (SelfAttributionModel, attribution), (std::string, date, ServerNow().ToText("yyyyMMdd")))
};

void Log(const std::string& what) {
  engine::Log::Info("【WD2Merge】" + what);
}

void Report(const SelfAttributionModel& found) {
  const TLog::SelfAttribution record{.media_source = found.media_source,
                                     .campaign = found.campaign,
                                     .idf = found.idf,
                                     .order_num = engine::ToText(found.order_num),
                                     .appstore_media_source = found.appstore_media_source,
                                     .book_id = found.book_id};
  TLog::Send(record);
  TLog::ThinkingUserSelfAttribution(record);
}

// How far the mission is, as records tell it.
std::string Stage(const LevelUpTask& task) {
  return engine::Format("stage{0}", task.CurrentStep());
}

LevelUpTask MissionOf(const TaskConfig& config) {
  const std::pair<int, int> levels[] = {{config.task_one_level_limit, config.task_one_reward_count},
                                        {config.task_two_level_limit, config.task_two_reward_count},
                                        {config.task_three_level_limit, config.task_three_reward_count}};
  LevelUpTask task;
  for (const auto& [level, coins] : levels) {
    // Numbers the steps 1, 2 and 3 in the order of the table. The id is sent to the server as
    // task_level, and the index chooses the day shown in the dialog.
    const int number = static_cast<int>(task.Steps.size()) + 1;
    task.Steps.push_back({.id = number, .index = number, .coinReward = coins, .reachLevel = level});
  }
  return task;
}

}  // namespace

WD2MergeMgr::WD2MergeMgr()
    : save_(engine::Settings::Instance().GetObject<WD2MergeSave>(kSave).value_or(WD2MergeSave())) {
  // On the first run the empty state is written at once, so that the key exists from then on.
  if (!engine::Settings::Instance().Has(kSave)) Save();
}

void WD2MergeMgr::Save() {
  engine::Settings::Instance().SetObject(kSave, save_);
}

const LevelUpTask* WD2MergeMgr::Task() const {
  // The pointer leads into save_. It stays valid because Tasks is only replaced while the status
  // is still None, when this returns nullptr.
  return save_.InitStatus == EAttributeResult::Success && !save_.Tasks.empty() ? &save_.Tasks.front() : nullptr;
}

// ---- how it begins

void WD2MergeMgr::OnReceiveSelfAttribution(const SelfAttributionModel& attribution) {
  // Once the outcome is decided, later attributions change nothing. Until then, a new one replaces
  // the last and is reported again.
  if (save_.InitStatus != EAttributeResult::None) return;
  save_.SelfAttribution = attribution;
  Save();
  Report(attribution);
  CampaignHelper::Instance().OverWriteCampaign(CampaignHelper::GetCampaign(attribution.campaign), true);
  // The mission is requested only after the server has answered the report of the arrival,
  // whatever error code the answer has. If the request itself fails, InitConfig isn't called and
  // the status stays None.
  const auto installed = [this](const NetResponse<engine::Json>& answer) {
    Log(engine::Format("the server knows of the way here: {0} {1}", answer.error_code, answer.msg));
    InitConfig();
    TLog::DiversionTaskProcessFinish("install", "");
  };
  NetManager::Instance()
      .PostWD<engine::Json>(kCompletePath, TaskCompleteReq{.install = 1, .attribution = attribution}, kTwiceMore)
      .Then(*this, installed)
      .Fail([](const std::string& error) { TLog::DiversionTaskProcessFinish("install", error); });
}

void WD2MergeMgr::InitConfig() {
  if (save_.InitStatus != EAttributeResult::None) return LogStatus();
  // This is final: the status is saved, so installing the other game later brings no mission.
  if (!SisterGame::IsInstalled()) return End(EAttributeResult::AppNotInstalled);
  const auto begin = [this](const NetResponse<ServerResponse>& answer) {
    Log(engine::Format("missions: {0} {1}", answer.error_code, answer.msg));
    // The time may have run out while the request was under way, and a late answer must not
    // overturn that.
    const bool isTooLate = save_.InitStatus != EAttributeResult::None;
    // A failed answer or a disabled mission leaves the status at None, so
    // StopAttributeBecauseOfTimeOut can still end the wait.
    if (isTooLate || !answer.IsSucceedAndDataNotNull() || !answer.data->intro_merge.enable) return;
    save_.Tasks = {MissionOf(answer.data->intro_merge)};
    save_.InitDateTime = ServerNow();
    // Comes after the steps and the date, because End saves all of them together with the status.
    End(EAttributeResult::Success);
  };
  NetManager::Instance()
      .PostWD<ServerResponse>("/a/vx/open/boot/config", TaskConfigReq(), kTwiceMore)
      .Then(*this, begin)
      .Fail([](const std::string& error) { Log("can't get the missions: " + error); });
}

void WD2MergeMgr::StopAttributeBecauseOfTimeOut() {
  if (save_.InitStatus == EAttributeResult::None) End(EAttributeResult::TimeOut);
}

void WD2MergeMgr::End(EAttributeResult result) {
  save_.InitStatus = result;
  Save();
  LogStatus();
}

void WD2MergeMgr::LogStatus() const {
  Log(engine::Format("status {0}", static_cast<int>(save_.InitStatus)));
}

// ---- its steps

bool WD2MergeMgr::IsNeedShowEntryBtn() const {
  return Task() && !Task()->IsComplete() && SisterGame::IsInstalled();
}

bool WD2MergeMgr::CheckTaskStatus() {
  // SyncToServer uses the task without a check, so it must not be reached without one.
  if (!Task()) return false;
  const bool reached = save_.Tasks.front().CheckAndModifyTaskStatus(User().MergeLevel(), ServerNow());
  // Saved before the report goes out, so a completed step is kept even if the server can't be
  // reached.
  if (reached) Save();
  SyncToServer();
  return reached;
}

// Reports completed steps one after the other. What fails is tried again at the next check.
void WD2MergeMgr::SyncToServer() {
  const auto& steps = Task()->Steps;
  // Takes the first completed step that the server doesn't know of. If steps 1 and 2 are both
  // open, step 1 is sent, OnSynced marks it and calls this again for step 2, and the third call
  // finds nothing.
  const auto next =
      std::find_if(steps.begin(), steps.end(), [](const auto& step) { return step.complete && !step.SendToServer; });
  // The flag is only raised when there is a step to send, since the second test is skipped
  // otherwise. Raised without a request, it would never be lowered and would block all later
  // reports.
  if (next == steps.end() || std::exchange(syncing_, true)) return;
  const TaskCompleteReq record{.task_level = next->id,
                               .attribution = save_.SelfAttribution.value_or(SelfAttributionModel())};
  const auto end = [this](const std::string& error) {
    syncing_ = false;
    TLog::DiversionTaskProcessFinish(Stage(*Task()), error);
  };
  // The id is copied, because the iterator is local and the answer comes later.
  const auto answered = [this, end, id = next->id](const NetResponse<engine::Json>& answer) {
    if (!answer.IsSucceed()) return end(engine::Format("{0} {1}", answer.error_code, answer.msg));
    // Lowers the flag before OnSynced, which calls SyncToServer again. In the other order that
    // call would return at once and the next step would have to wait for another check.
    end("");
    OnSynced(id);
  };
  NetManager::Instance().PostWD<engine::Json>(kCompletePath, record).Then(*this, answered).Fail(*this, end);
}

void WD2MergeMgr::OnSynced(int step) {
  // Only ever sets marks, so steps reported before keep theirs.
  for (LevelUpTask::Step& one : save_.Tasks.front().Steps) one.SendToServer |= one.id == step;
  Save();
  SyncToServer();
}

// ---- at home

void WD2MergeMgr::OpenIfNews() {
  const bool isNew = save_.AutoPopCount == 0 && IsNeedShowEntryBtn();
  // The check stands first so that it runs even for a new mission. Behind isNew it would be
  // skipped, and with it the report to the server.
  if (!CheckTaskStatus() && !isNew) return;
  // From the first automatic opening on, the mission is no longer new, and only a completed step
  // opens the dialog by itself.
  ++save_.AutoPopCount;
  Save();
  UIExtension::OpenUIForm(UIFormType::WD2MergeDialog, {}, true);
}

// Doesn't raise AutoPopCount, so a mission first opened by hand still counts as new in OpenIfNews.
void WD2MergeMgr::Open() {
  UIExtension::OpenUIForm(UIFormType::WD2MergeDialog, {}, true);
  if (Task()) TLog::DiversionPageClick(Stage(*Task()));
}

}  // namespace game
