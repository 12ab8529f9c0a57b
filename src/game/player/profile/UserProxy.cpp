#include "game/player/profile/UserProxy.h"

#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/records/Facts.h"
#include "game/core/services/EventManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/player/Neighbours.h"
#include "game/player/profile/Sums.h"

namespace game {

UserProxy::UserProxy() : ModelProxy(kName), lastMergeLevel_(MergeLevel()) {}

void UserProxy::OnRegister() {
  ProvideFacts();
  ABTestHelper::Instance().GroupEntered.Add(engine::On<&UserProxy::AddABTestDiv>(this));
}

void UserProxy::ProvideFacts() {
  constexpr std::pair<const char*, int UserModel::*> kNumbers[] = {
      {"user_level", &UserModel::MergeLevel},
      {"chapter", &UserModel::ChapterID},
      {"mission_id", &UserModel::LastFinishTaskID},
      {"coin", &UserModel::CoinCount},
      {"gem", &UserModel::DiamondCount},
      {"total_coin_consum", &UserModel::CoinCost},
      {"total_gem_consum", &UserModel::DiamondCost},
      {"total_coin_get", &UserModel::CoinGet},
      {"total_gem_get", &UserModel::DiamondGet},
      {"coin_cost_acc", &UserModel::coin_cost_acc},
      {"diamond_cost_acc", &UserModel::diamond_cost_acc},
      {"coin_get_acc", &UserModel::coin_get_acc},
      {"diamond_get_acc", &UserModel::diamond_get_acc},
  };
  Facts& facts = Facts::Instance();
  for (const auto& [name, field] : kNumbers) facts.Provide(name, [this, field = field] { return Model().*field; });
  facts.Provide("task_order", [this] { return Model().FinishTaskIDs.size(); });
  facts.Provide("chapter_name", [this] { return GetChapterName(Model().ChapterID); });
  facts.Provide("chapter_order", [this] {
    const std::vector<int>& line = Model().StoryLineConfig;
    const auto chapter = std::find(line.begin(), line.end(), Model().ChapterID);
    return chapter == line.end() ? -1 : static_cast<int>(chapter - line.begin());
  });
  facts.Provide("experiment_divs", [this] {
    std::string divs;
    for (const std::string& div : Model().ABTestDiv) divs += div + ',';
    return divs;
  });
}

// ---- merge level

float UserProxy::GetExpProcess() const {
  const DRMergeLevel* row = FindRow<DRMergeLevel>(MergeLevel());
  if (!row || row->Exp <= 0) return 0;
  return std::clamp(static_cast<float>(Model().MergeExp) / static_cast<float>(row->Exp), 0.0f, 1.0f);
}

float UserProxy::GetMainUIExpProcess() const {
  constexpr float kEmpty = 0.33f, kLength = 0.6f;
  return kEmpty + kLength * GetExpProcess();
}

void UserProxy::SetMergeLevel(int level) {
  Model().MergeExp = 0;
  lastMergeLevel_ = level - 1;
  Keep(Model().MergeLevel, level);
  EventManager::Instance().NotifyEvent(EventId::MergeLevelChanged, {true});
}

bool UserProxy::IsUpgradeLevel() {
  const bool risen = MergeLevel() > lastMergeLevel_;
  if (risen) lastMergeLevel_ = MergeLevel();
  return risen;
}

bool UserProxy::NoLevelUpRewardToShow() const {
  return noLevelReward_ || ABTestHelper::Instance().UseLevelPassDialog();
}

void UserProxy::RefershLevelUpTime(bool reset, int64_t offlineSeconds) {
  Keep(Model().LevelUpTime, reset ? TimeUtils::GetTimeStampSeconds() : Model().LevelUpTime + offlineSeconds);
}

void UserProxy::RaiseLevel() {
  UserModel& model = Model();
  const DRMergeLevel* row = FindRow<DRMergeLevel>(model.MergeLevel);
  if (!row || model.MergeExp < row->Exp || !FindRow<DRMergeLevel>(model.MergeLevel + 1)) return;
  model.MergeExp -= row->Exp;
  ++model.MergeLevel;
  SetLevelRewardState(false);
  const int seconds = static_cast<int>(std::max<int64_t>(TimeUtils::GetTimeStampSeconds() - model.LevelUpTime, 0));
  TLog::ThinkingLevelUp(model.MergeLevel, seconds);
  TLog::LevelRecord(model.MergeLevel, model.ChapterID, seconds);
  EventManager::Instance().NotifyEvent(EventId::MergeLevelChanged, {true});
  Neighbours::Instance().PassTaskDone(PassTask::RaiseLevel, 1);
}

// ---- tasks

void UserProxy::AddFinishTask(int taskId) {
  UserModel& model = Model();
  AddOnce(model.FinishTaskIDs, taskId);
  model.LastFinishTaskID = taskId;
  model.TaskCostStoryItemCount = 0;
  if (const DRTaskList* task = FindRow<DRTaskList>(taskId)) model.MergeExp = Sum(model.MergeExp, task->Exp);
  if (taskId == DRCommonConfigHelper::ExpTask()) model.IsFinishExpTask = true;
  RaiseLevel();
  TLog::ThinkingUserLevel(model.MergeLevel);
  TLog::ThinkingUserTaskOrder(model.FinishTaskIDs.size());
  Save();
}

void UserProxy::SetTaskListGroupID(int index) {
  Keep(Model().TaskListGroupID, index);
}

void UserProxy::ResetChapterData() {
  UserModel& model = Model();
  model.FinishTaskIDs.clear();
  model.TaskListGroupID = 0;
  model.CurrentCharacter.cacheSpecialSpineSkinList.clear();
  model.CurrentCharacter.cacheSpecialClickSpineSkinList.clear();
  Save();
}

void UserProxy::SetTaskEnergy(const std::string& taskId, int value) {
  if (!Model().TaskFirstShowEnergy.Has(taskId)) Keep(Model().TaskFirstShowEnergy[taskId], value);
}

void UserProxy::AddTaskCostStoryItem(int count) {
  Keep(Model().TaskCostStoryItemCount, Sum(Model().TaskCostStoryItemCount, count));
}

void UserProxy::InitTaskCostStoryItem() {
  Keep(Model().TaskCostStoryItemCount, 0);
}

void UserProxy::AddIAPLockID(int taskId) {
  if (AddOnce(Model().IAPLockTaskItemIDList, taskId)) Save();
}

void UserProxy::RemoveIAPLockID(int taskId) {
  std::erase(Model().IAPLockTaskItemIDList, taskId);
  Save();
}

// ---- story

void UserProxy::SetChapterID(int chapterId) {
  Keep(Model().ChapterID, chapterId);
  TLog::ThinkingUserChapterId(chapterId);
  TLog::ThinkingUserChapterName(GetChapterName(chapterId));
}

std::string UserProxy::GetChapterName(int chapterId) const {
  const DRCharacterDirSys* row = FindRow<DRCharacterDirSys>(chapterId);
  return row ? row->ChapterTitle : "";
}

void UserProxy::SetStoryLineId(int id) {
  Keep(Model().StoryLineID, id);
}

void UserProxy::AddStoryLineConfig(int chapterId) {
  AddOnce(Model().StoryLineConfig, chapterId);
  Save();
}

void UserProxy::ClearStoryLineConfig() {
  Keep(Model().StoryLineConfig, std::vector<int>());
}

void UserProxy::AddStoryLineHistory(int chapterId) {
  if (AddOnce(Model().StroyLineHistroy, chapterId)) Save();
}

void UserProxy::ReplaceStoryLineHistory(std::vector<int> chapterIds) {
  Keep(Model().StroyLineHistroy, std::move(chapterIds));
}

void UserProxy::SetIsReachAllStroyEnd(bool reached) {
  Keep(Model().IsReachAllStroyEnd, reached);
  EventManager::Instance().NotifyEvent(EventId::AllStoriesFinished);
}

void UserProxy::SetSceneStatus(SceneStatus status) {
  Keep(Model().status, status);
}

// ---- guides, wheel, experiments

bool UserProxy::CheckNewUserGuideStatus(int status, int current, int next) const {
  return Model().newUserGuideStatus % next / current * current == status;
}

void UserProxy::CompleteNewUserGuide(int status, int current, int next) {
  if (CheckNewUserGuideStatus(status, current, next)) Model().newUserGuideStatus += current;
  Save();
}

void UserProxy::SetScore() {
  Keep(Model().IsScore, true);
}

void UserProxy::SetWheelState(bool firstSpinDone) {
  Keep(Model().FinishFirstWheel, firstSpinDone);
}

void UserProxy::SetWheelRefreshTime(int64_t unixSeconds) {
  Keep(Model().WheelRefreshTime, unixSeconds);
}

void UserProxy::AddABTestDiv(const std::string& div) {
  if (!AddOnce(Model().ABTestDiv, div)) return;
  Save();
  TLog::ThinkingUserExpId();
  TLog::ThinkingEnterExp(div);
}

}  // namespace game
