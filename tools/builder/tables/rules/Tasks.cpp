#include "builder/tables/rules/Looks.h"
#include "game/chapter/DressUpSectionModel.h"
#include "game/data/FindRow.h"

namespace builder {
namespace {

constexpr int kNames = 100000, kAnswers = 110000;
constexpr int kNoText = -1;
constexpr auto kNothing = "null";

void Default(std::string& cell, const char* value) {
  if (cell.empty()) cell = value;
}

}  // namespace

std::vector<game::DRTaskList> Tasks(const Sources& sources) {
  const TaskLooks looks(sources);
  std::vector<game::DRTaskList> tasks = sources.Rows<game::DRTaskList>("TaskList");
  for (game::DRTaskList& task : tasks) {
    task.NameLocalID = kNames + task.Id;
    const bool isSilent = task.TaskType == game::TaskTypeDinner || task.TaskType == game::TaskTypeFinishChapter;
    task.TaskFeedBackLocalID0 = isSilent ? kNoText : kAnswers + task.Id;
    if (isSilent) task.TaskFeedBack0 = game::kNoName;
    task.TaskFeedBackLocalID1 = task.TaskFeedBackLocalID2 = task.TaskFeedBackLocalID3 = kNoText;
    for (std::string* none :
         {&task.TaskFeedBack1, &task.TaskFeedBack2, &task.TaskFeedBack3, &task.FeedBackIcon, &task.AnimationName,
          &task.AnimationSkinPath, &task.AnimationSkinPath2, &task.AnimationSkinPath3, &task.DryMachineSkinPath}) {
      Default(*none, game::kNoName);
    }
    for (std::string* nothing : {&task.OtherCost, &task.OtherBounds}) Default(*nothing, kNothing);
    task.OtherBoundsExp = task.OtherBounds;
    task.OtherBoundNumExp = task.OtherBoundNum;
    task.Exp = task.UnlockCost;
    if (const Slot* slot = looks.FindSlot(task)) {
      if (task.TaskSound == 0) task.TaskSound = slot->Sound;
      task.TaskCameraPos = slot->Camera;
    }
    if (task.SpriteName.empty() && !task.SkinsArr.empty())
      task.SpriteName = looks.PictureOf(task, task.SkinsArr.front());
    Default(task.TaskListSprite, task.SpriteName.c_str());
  }
  return tasks;
}

}  // namespace builder
