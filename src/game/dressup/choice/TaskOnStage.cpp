#include "game/dressup/choice/TaskOnStage.h"

#include <algorithm>
#include <iterator>
#include <utility>
#include <vector>

#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"
#include "game/core/Moments.h"
#include "game/core/testing/UITesting.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/CameraManager.h"
#include "game/dressup/DressUpHelper.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/dressup/choice/ChangeSkinView.h"
#include "game/dressup/special/SpecialTaskDialog.h"
#include "game/merge/board/TaskTerms.h"
#include "game/player/lessons/NewUserGuideUI.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/grants/IAPLockTaskHelper.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/dialog/TaskFeedback.h"
#include "game/ui/HomePage.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

std::vector<std::string> PathsOf(const DressUpSectionModel& task) {
  std::vector<std::string> paths;
  for (const DRSkinList* skin : task.skins) paths.push_back(skin->SkinPath);
  return paths;
}

// ---- the camera

// Changes of the face that have a camera view of their own.
struct CloseUpView {
  int type;
  CameraViewPortType view;
};
constexpr CloseUpView kCloseUpViews[] = {
    {MakeUpTypeArmpitHair, CameraViewPortType::ArmHair},    {MakeUpTypeLegHair, CameraViewPortType::LegHair},
    {MakeUpTypeApplyBodyHair, CameraViewPortType::LegHair}, {MakeUpTypeDryHair, CameraViewPortType::DryHair},
    {MakeUpTypeApplyLipMask, CameraViewPortType::LipMask},  {MakeUpTypeClearBlackHead, CameraViewPortType::FaceCloseUp},
    {MakeUpTypeBlackHead, CameraViewPortType::FaceCloseUp}, {MakeUpTypeApplyLipLiner, CameraViewPortType::FaceCloseUp},
    {MakeUpTypeNoseHair, CameraViewPortType::NoseHair},     {MakeUpTypeApplySunBlock, CameraViewPortType::Sunblock},
};

CameraViewPortType ViewOf(const DRTaskList& task) {
  const DRCharacters* person = User().GetCurrentDRCharacter();
  if (person && person->IsHuman == 0) return CameraViewPortType::Room;
  if (task.SceneType != static_cast<int>(ChangeSectionType::MakeUp)) return CameraViewPortType::DressUp;
  const auto found = std::find_if(std::begin(kCloseUpViews), std::end(kCloseUpViews),
                                  [&](const CloseUpView& close) { return close.type == task.Type; });
  return found == std::end(kCloseUpViews) ? CameraViewPortType::MakeUp : found->view;
}

// ---- without a choice

void ChangeAtOnce(const DressUpSectionModel& task) {
  MixAndMatchSkinBaseManager* person = DressUpHelper::ShownCharacter();
  if (!person) return TaskOnStage::Answer(task, false);
  TaskOnStage::SetPanelsHidden(true);
  TaskOnStage::LookAt(*task.task);
  SoundExtension::PlaySound(task.task->TaskSound);
  person->ChangeSkin(*task.task, PathsOf(task), [task] {
    SoundExtension::StopSound();
    SoundExtension::PlaySound(UiSounds::Done);
    TaskOnStage::ReportFinished(task, "", 0, 0);
    TaskOnStage::Answer(task, false);
  });
}

// ---- the answer

// Returns what the character says about the task, in order.
std::vector<TaskFeedbackData> AnswersTo(const DRTaskList& task) {
  std::vector<TaskFeedbackData> answers;
  for (int i = 0; i < task.TaskFeedBackCount(); ++i) {
    if (task.GetTaskFeedBackAt(i) == kNoName) continue;
    const int key = task.GetTaskFeedBackLocalIDAt(i);
    answers.push_back({.text = key < 0 ? task.GetTaskFeedBackAt(i) : LocalText(key),
                       .SpriteName = IsNone(task.FeedBackIcon) ? "" : task.FeedBackIcon});
  }
  return answers;
}

// Lets the task's experience fly from what has changed to the task card, whose progress grows when it lands.
void ShowProgress(const DRTaskList& task) {
  const auto grow = [] {
    if (HomePage* page = HomePage::Find()) page->UpdateTaskProgress();
  };
  const auto* person = DressUpHelper::ShownCharacter();
  if (!person || ABTestHelper::Instance().TaskAddProgress() == 0) return grow();
  person->FlyToTask(SlotOf(task), grow);
}

void Finish(const DressUpSectionModel& task, bool isAgain) {
  TaskOnStage::SetPanelsHidden(false);
  if (auto* person = DressUpHelper::ShownCharacter()) person->ResetLastSkins();
  if (!isAgain) ShowProgress(*task.task);
  const HomePage* page = HomePage::Find();
  if (page && page->CurrentStatus() == HomePage::Home) NewUserGuideUI::ShowGuide(NewUserGuideUI::ThreeMatchGame1);
  DressUpManager::Instance().CheckNeedSwitchTaskList(true);
  // At the end of a chapter, dialogs would close with the home scene
  const bool chapterEnds = DressUpManager::Instance().CurrentTaskList().empty();
  if (!chapterEnds) Moments::Instance().Run(Moment::HomeAfterTask);
}

}  // namespace

void TaskOnStage::Route(const DressUpSectionModel& task, ChangeSkinView& choice) {
  if (SpecialTaskDialog::IsFor(*task.task)) {
    SetPanelsHidden(true);
    return SpecialTaskDialog::Open({task, [task] { Finish(task, false); }});
  }
  switch (task.task->TaskType) {
    case TaskTypeNormal:
      return choice.Open(task, false);
    case TaskTypeOneTime:
    case TaskTypeRoomFinish:
    case TaskTypeHangFinish:
      return ChangeAtOnce(task);
    default:
      return;
  }
}

void TaskOnStage::LookAt(const DRTaskList& task) {
  constexpr float kSeconds = 0.3f;
  if (CameraManager* camera = CameraManager::Find()) {
    camera->ChangeViewPortType(ViewOf(task), task.TaskCameraPos, kSeconds);
  }
}

void TaskOnStage::SetPanelsHidden(bool clears) {
  CameraManager* camera = CameraManager::Find();
  if (camera && !clears) camera->ResetView();
  HomePage* page = HomePage::Find();
  if (page && clears) page->HidePanels();
  if (page && !clears) page->ShowPanels();
}

void TaskOnStage::Answer(const DressUpSectionModel& task, bool isAgain) {
  const bool isFace = task.task->SceneType == static_cast<int>(ChangeSectionType::MakeUp);
  if (CameraManager* camera = CameraManager::Find(); camera && !isFace) camera->ResetView();
  if (isAgain) return Finish(task, true);
  Say(*task.task, [task] { Finish(task, false); });
}

void TaskOnStage::Say(const DRTaskList& task, std::function<void()> then) {
  std::vector<TaskFeedbackData> answers = AnswersTo(task);
  if (answers.empty() || *UITesting) return then();
  answers.back().closeBlock = std::move(then);
  for (TaskFeedbackData& answer : answers) TaskFeedback::Open(std::move(answer));
}

void TaskOnStage::ReportFinished(const DressUpSectionModel& task, std::string_view unlockType, int chosen, int place) {
  const DRTaskList& row = *task.task;
  const DressUpManager& tasks = DressUpManager::Instance();
  const int chapter = tasks.CurrentConfigModel() ? tasks.CurrentConfigModel()->sectionId : 0;
  TLog::TaskFinished(row.Id, TaskTerms::GetUnlockCost(row), row.IAPLockID < 0 ? "free" : "unlock", unlockType,
                     IAPLockTaskHelper::GetUnlockDiamondCount(), chosen, row.Name, chapter,
                     tasks.GetTaskOrderById(row.Id), place > 0 ? place : -1);
}

}  // namespace game
