#include <optional>
#include <stdexcept>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/values/Contains.h"
#include "framework/flow/ProcedureComponent.h"
#include "framework/resources/ResourceComponent.h"
#include "game/chapter/DressUpLevelConfigModel.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/GameEntry.h"
#include "game/core/assets/AssetUtility.h"
#include "game/core/services/EventManager.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/data/FindRow.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/debug/bot/AutoRunGame.h"
#include "game/debug/console/DeskActions.h"
#include "game/dressup/DressUpHelper.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/home/UIMainForm.h"
#include "game/launch/scenes/StoryProcedures.h"
#include "game/merge/board/TaskTerms.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/ProcedureBase.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

DressUpManager& Tasks() {
  return DressUpManager::Instance();
}

// ---- tasks of the current chapter

// Puts on the first look that the task offers, without letting the player choose.
void Wear(const DressUpSectionModel& task) {
  MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter();
  const bool isLook = task.task->TaskType == TaskTypeNormal || task.task->TaskType == TaskTypeOneTime;
  if (!person || !isLook || task.skins.empty()) return;
  const DRSkinList& look = *task.skins.front();
  if (look.IsMultiSkin) {
    person->MultiChangeSkin(look);
  } else {
    person->SingleChangeSkin(look);
  }
  person->ConfirmSkin();
}

void FinishTask() {
  if (!Tasks().GetCurrentTaskModel()) return;
  const DressUpSectionModel task = *Tasks().GetCurrentTaskModel();
  User().AddCoin(TaskTerms::GetUnlockCost(*task.task), true, kOtherCoins);
  Tasks().RemoveTask(task.task->Id);
  Wear(task);
  Tasks().CheckNeedSwitchTaskList(true);
}

void FinishSection() {
  for (size_t left = Tasks().CurrentTaskList().size(); left > 0; --left) FinishTask();
}

int SectionCount() {
  const DressUpLevelConfigModel* chapter = Tasks().CurrentConfigModel();
  return chapter ? static_cast<int>(chapter->sections.size()) : 0;
}

void FinishSections(const TesterInput& input) {
  for (int left = SectionCount() - User().Model().TaskListGroupID; left > 0; --left) FinishSection();
  input.CloseScreen();
}

// Ends the tester's action if the chapter has no file.
void FinishTasksOf(int chapter) {
  const DRStoryTaskDB* row = StoryLineManager::GetStoryPart(chapter);
  const std::string path = AssetUtility::GetAsset("DataTables/" + (row ? row->ChapterFilePath : ""));
  if (GameEntry::Resource().HasAsset(path) == framework::HasAssetResult::NotExist) {
    throw std::runtime_error("路径" + path + "资源不存在");
  }
  for (const int id : StoryLineManager::GetChapterTaskIds(chapter).value_or(std::vector<int>())) {
    User().AddFinishTask(id);
  }
}

void FinishChapter(const TesterInput&) {
  FinishTasksOf(User().Model().ChapterID);
  EventManager::Instance().NotifyEvent(EventId::MergeLevelChanged, {true});
  User().SetTaskListGroupID(SectionCount() - 1);
  Tasks().SwitchChapterOrTaskGroup(false, false);
  Tasks().CheckNeedSwitchTaskList(true);
}

void ChooseAgain(const TesterInput& input) {
  input.CloseScreen();
  const auto* row = FindRow<DRTaskList>(input.Number());
  if (UIMainForm* home = row ? UIMainForm::Find() : nullptr) home->RouteToSkinView(DressUpManager::ModelOf(*row));
}

void GoToSection(const TesterInput& input) {
  const int section = input.Number();
  if (section < 0 || section >= SectionCount()) return UIManager::Toast("No such section");
  User().SetTaskListGroupID(section);
}

// ---- other chapters

// Returns the chapter that the tester has typed. If it isn't part of the story, tells the tester and returns nothing.
std::optional<int> ChapterOf(const TesterInput& input) {
  const std::vector<int>& line = User().Model().StoryLineConfig;
  if (engine::Contains(line, input.Number())) return input.Number();
  UIManager::Toast("No such chapter");
  return std::nullopt;
}

// Goes to the beginning of a chapter.
void EnterChapter(int chapter) {
  StoryLineManager& line = StoryLineManager::Instance();
  StoryLineManager::ReplaceSotryLineHistroy(StoryLineManager::GetChapterListInConfigBeforeChapter(chapter));
  line.UpdateStoryLine(chapter);
  if (!line.IsLastChapter()) User().SetIsReachAllStroyEnd(false);
  Tasks().SwitchChapterOrTaskGroup(true, false);
  User().SetSceneStatus(SceneStatus::DressUp);  // the desk may lie over a story
}

void GoToChapter(const TesterInput& input) {
  const std::optional<int> chapter = ChapterOf(input);
  if (!chapter) return;
  input.CloseScreen();
  EnterChapter(*chapter);
  ProcedureBase::SwitchScene(SceneKey::DressUp);
  DebugLogHelper::LogCommond(engine::Format("跳转章节到{0}", *chapter));
  DebugLogHelper::LogCommond("当前ChapterHistroy" + StoryLineManager::StroyLineHistoryStr());
}

// Rebuilds the progress as if the player had played up to this chapter, or through all chapters if there is no such
// one. Takes effect at the next start.
void RebuildStory(const TesterInput& input) {
  const int goal = input.Number();
  const std::vector<int> line = User().Model().StoryLineConfig;
  User().ReplaceStoryLineHistory({});
  User().SetMergeLevel(1);
  User().Model().MergeExp = 0;
  for (const int chapter : line) {
    if (chapter == goal) {
      User().SetChapterID(chapter);
      User().ResetChapterData();
    } else {
      FinishTasksOf(chapter);
    }
    User().AddStoryLineHistory(chapter);
    if (chapter == goal) break;
  }
  User().Save();
  input.CloseScreen();
  UIManager::Toast("close game and restart now");
}

// Finishes all tasks up to the end of this chapter, or of all chapters if there is no such one.
void UnlockChapter(const TesterInput& input) {
  const int goal = input.Number();
  for (const int chapter : std::vector<int>(User().Model().StoryLineConfig)) {
    if (chapter == goal) EnterChapter(chapter);  // this forgets the tasks that are finished
    FinishTasksOf(chapter);
    if (chapter != goal) continue;
    User().SetTaskListGroupID(SectionCount() - 1);
    return Tasks().SwitchChapterOrTaskGroup(false, false);
  }
}

// ---- the story on the screen, the level, the bot

void SkipStory(const TesterInput& input) {
  if (GameEntry::Procedure().Current<ProcedureStoryBaseScene>()) input.CloseScreen();
  DeskActions::EndStory();
}

// Opens a side story. If the player couldn't read it on their own, this doesn't change their progress.
void PlaySideStory(const TesterInput& input) {
  const auto* chapter = FindRow<DRMBranchStory>(input.Number());
  if (!chapter) return UIManager::Toast("No such chapter");
  input.CloseScreen();
  BranchStoryManager::Instance().EnterBranchStory(*chapter);
}

void SetMergeLevel(const TesterInput& input) {
  const int level = input.Number();
  if (!FindRow<DRMergeLevel>(level)) return UIManager::Toast("No such level");
  User().SetMergeLevel(level);
  if (UIMainForm* home = UIMainForm::Find()) home->UpdateExpProgress();
  input.CloseScreen();
}

void SwitchBot(const TesterInput& input) {
  AutoRunGame::Instance().SwitchRun();
  input.CloseScreen();
}

constexpr TesterAction kStoryActions[] = {
    {"OnClickRemoveOneTask", [](const TesterInput&) { FinishTask(); }},
    {"OnClickSwitchTaskGroup", [](const TesterInput&) { FinishSection(); }},
    {"OnClickWholeChapter", FinishSections},
    {"OnClickChapter", FinishChapter},
    {"SiwtchChapterID", GoToChapter},
    {"OnClickUnlockChapter", UnlockChapter},
    {"SetStoryPart", RebuildStory},
    {"SetTaskListGroupID", GoToSection},
    {"ChanOneTimeSkin", ChooseAgain},
    {"SkipStory", SkipStory, TesterAction::Needs::Nothing},
    {"PlayBranchStory", PlaySideStory},
    {"OnClickAutoRunStory", SwitchBot, TesterAction::Needs::Nothing},
    {"SetMergeLevel", SetMergeLevel},
};

}  // namespace

void DeskActions::EndStory() {
  if (auto* story = GameEntry::Procedure().Current<ProcedureStoryBaseScene>()) {
    story->StoryEnd();
  } else {
    engine::Log::Info("SkipStory仅限故事模式下可用");
  }
  DebugLogHelper::LogCommond("跳过当前剧情");
}

std::span<const TesterAction> DeskActions::Story() {
  return kStoryActions;
}

}  // namespace game
