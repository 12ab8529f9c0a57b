/*
 * Keeps the list of open dress-up tasks in step with the player's chapter and section.
 * SwitchChapterOrTaskGroup loads the chapter's config and has ListTasks rebuild the list from the
 * current section, without the finished tasks. When that list is empty, CheckNeedSwitchTaskList
 * enters the next section or reports the chapter as done. The profile holds the chapter, the
 * section and the finished tasks, so it has to be updated before the list is rebuilt.
 */
#include "game/tasks/DressUpManager.h"

#include <algorithm>
#include <iterator>

#include "engine/base/values/Contains.h"
#include "game/chapter/ChapterFiles.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/dressup/wardrobe/EarnedLooks.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/FormQueue.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

bool IsFinished(int taskId) {
  const std::vector<int>& finished = User().Model().FinishTaskIDs;
  return engine::Contains(finished, taskId);
}

// Clears the finished tasks of the last chapter and, if the new one asks for it, the looks chosen for its character.
// `chapter` is nullptr if its file is missing.
void BeginTasks(const DressUpLevelConfigModel* chapter) {
  UserProxy& user = User();
  user.ResetChapterData();
  if (!chapter) return;
  // A full reset goes first: with `resetCharacterData` set, the filter isn't looked at.
  if (chapter->resetCharacterData) {
    user.ClearSkinData(chapter->characterID);
  } else if (chapter->filterType > 0) {
    user.ClearSkinDataByType(chapter->characterID, chapter->filterType, chapter->clearOrnaments);
  }
}

// Waits until the player has chosen a look and closed what opened after that: the words would cover it.
engine::Routine Announce(HomePage& page, std::string words) {
  // The routine owns its copy of `words`, because it resumes after the caller's temporary string
  // is gone.
  co_await engine::Until(
      [&page] { return !page.ArePanelsHidden() && !FormQueue::Instance().HasExclusiveFormOrReward(); });
  UIManager::Toast(words);
}

}  // namespace

void DressUpManager::Init() {
  // Once the end was reached, a chapter that isn't the last still needs its tasks begun, which
  // SwitchChapterOrTaskGroup leaves out at the end of the story. It is done before the switch
  // below, since ListTasks skips the tasks that the profile counts as finished.
  if (User().Model().IsReachAllStroyEnd && !StoryLineManager::Instance().IsLastChapter()) {
    User().SetIsReachAllStroyEnd(false);
    BeginTasks(ChapterFiles::LoadTaskData().get());
  }
  SwitchChapterOrTaskGroup(false, false);
  EarnedLooks::SendWardrobe();
  EventManager::Instance().AddEventListener(EventId::AccountReplaced,
                                            engine::On<&DressUpManager::OnAccountReplaced>(this));
}

void DressUpManager::OnAccountReplaced(engine::Args&) {
  if (!User().IsLoginUser()) return;
  // During a story the task list is left alone, and ProfileReplaced is told so.
  const bool readsStory = User().Model().status == SceneStatus::Story;
  if (!readsStory) SwitchChapterOrTaskGroup(false, false);
  ProfileReplaced(readsStory);
}

// ---- questions

DressUpSectionModel DressUpManager::ModelOf(const DRTaskList& task) {
  DressUpSectionModel model{.task = &task};
  for (const int id : task.SkinsArr) {
    // Ids without a row are dropped, so `skins` can be shorter than the task's own list.
    if (const DRSkinList* skin = FindRow<DRSkinList>(id)) model.skins.push_back(skin);
  }
  return model;
}

const DressUpSectionModel* DressUpManager::Find(int taskId) const {
  // The result points into `tasks_` and is lost when ListTasks fills that anew.
  const auto open =
      std::find_if(tasks_.begin(), tasks_.end(), [=](const auto& model) { return model.task->Id == taskId; });
  return open == tasks_.end() ? nullptr : &*open;
}

const DRTaskList* DressUpManager::GetNextTask() const {
  if (!tasks_.empty()) return tasks_.front().task;
  // With no open task, the search goes through the whole chapter and then the following one, and
  // takes the first unfinished task that has a row.
  std::vector<int> ids = config_ ? config_->TaskIds() : std::vector<int>();
  const int next = StoryLineManager::Instance().FindNextId(User().Model().ChapterID);
  const auto later = next > 0 ? StoryLineManager::GetChapterTaskIds(next) : std::nullopt;
  if (later) ids.insert(ids.end(), later->begin(), later->end());
  for (const int id : ids) {
    const DRTaskList* task = IsFinished(id) ? nullptr : FindRow<DRTaskList>(id);
    if (task) return task;
  }
  return nullptr;
}

int DressUpManager::GetTaskOrderById(int taskId) const {
  const auto order = order_.find(taskId);
  // Orders start at 1, so 0 means that the task isn't in this chapter.
  return order == order_.end() ? 0 : order->second;
}

DressUpManager::Tasks DressUpManager::GetUnlockedTaskList(int sceneType) {
  Tasks tasks;
  for (const DRTaskList* task : All<DRTaskList>()) {
    const bool offered = task->SceneType == sceneType && !task->HideInHomeRightBar && task->TaskType == TaskTypeNormal;
    // A task counts as unlocked here once it is finished.
    if (offered && IsFinished(task->Id)) tasks.push_back(ModelOf(*task));
  }
  return tasks;
}

bool DressUpManager::CurrIsFirstTask() const {
  // ListTasks leaves out finished tasks, so this holds when the front one was finished after the
  // list was made.
  return !tasks_.empty() && IsFinished(tasks_.front().task->Id);
}

bool DressUpManager::IsStoryLine1() {
  constexpr int kChapters[] = {30001, 30002, 30003, 30004, 30005, 20006, 20007, 20008, 30009, 30010, 30011};
  const int chapter = User().Model().ChapterID;
  return engine::Contains(kChapters, chapter);
}

// ---- sections

void DressUpManager::SwitchChapterOrTaskGroup(bool isChangeChapter, bool isReachAllEnd) {
  config_ = ChapterFiles::LoadTaskData();
  // Remembers which chapter the tasks belong to. CheckNeedSwitchTaskList compares it with the
  // profile to notice that the player has moved on.
  chapter_ = User().Model().ChapterID;
  if (isChangeChapter && isReachAllEnd) {
    // At the end of the story the section is reset, but BeginTasks isn't called, so the chosen
    // looks aren't cleared here.
    User().ResetGroupID();
  } else if (isChangeChapter) {
    BeginTasks(config_.get());
    EarnedLooks::SendWardrobe();
  }
  if (!config_) {
    tasks_.clear();
    return;
  }
  lastConfig_ = ChapterFiles::LoadLastTaskData();
  ListTasks();
}

void DressUpManager::ListTasks() {
  const std::vector<DressUpLevelConfigSectionModel>& sections = config_->sections;
  const int section = User().Model().TaskListGroupID;
  order_.clear();
  int index = 0;
  // Numbers run through the whole chapter, finished tasks included, so they don't shift as tasks
  // are done: ids 7 and 9 get 1 and 2.
  for (const int id : config_->TaskIds()) order_[id] = ++index;
  tasks_.clear();
  // A section of -1 or one past the last is valid and means that no task is open.
  if (section < 0 || section >= std::ssize(sections)) return;
  for (const DressUpLevelConfigRowModel& row : sections[section].list) {
    const DRTaskList* task = FindRow<DRTaskList>(row.taskId);
    if (!task || IsFinished(task->Id)) continue;
    tasks_.push_back(InChapter(*task));
  }
}

DressUpSectionModel DressUpManager::InChapter(const DRTaskList& task) const {
  DressUpSectionModel model = ModelOf(task);
  if (!config_) return model;
  for (const DressUpLevelConfigSectionModel& section : config_->sections) {
    for (const DressUpLevelConfigRowModel& row : section.list) {
      // If a task is listed twice, the last row's words are used.
      if (row.taskId == task.Id) model.taskToast = row.taskToast;
    }
  }
  return model;
}

void DressUpManager::CheckNeedSwitchTaskList(bool autoShowChangeFinishScene) {
  // If the player is already in the next chapter, its story comes first and opens the tasks
  if (!tasks_.empty() || !config_ || chapter_ != User().Model().ChapterID) return;
  const int count = static_cast<int>(config_->sections.size());
  // The clamp keeps odd saved values in range. With 3 sections, -1 or less leads to 0 and 1 leads
  // to 2, while 2 leads to 3, which is past the end and finishes the chapter.
  const int next = std::clamp(User().Model().TaskListGroupID, -1, count) + 1;
  if (next < count) return EnterSection(next);
  if (User().Model().IsReachAllStroyEnd) return;
  ChapterDone(*config_, autoShowChangeFinishScene);
}

void DressUpManager::EnterSection(int index) {
  // The order matters: the switch lists the section stored here, and listeners of the event then
  // find the new tasks.
  User().SetTaskListGroupID(index);
  SwitchChapterOrTaskGroup(false, false);
  EventManager::Instance().NotifyEvent(EventId::TaskSectionSwitched);
  // Taken after the switch, which replaces `config_`; a reference from before could point into the
  // old one.
  const std::vector<std::string>& words = config_->sections[index].sectionToast;
  if (HomePage* page = words.empty() ? nullptr : HomePage::Find()) {
    page->Start(Announce(*page, LocalText(words.front())));
  }
}

}  // namespace game
