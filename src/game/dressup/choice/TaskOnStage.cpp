#include "game/dressup/choice/TaskOnStage.h"

#include <algorithm>
#include <iterator>
#include <utility>
#include <vector>

#include "engine/base/values/Contains.h"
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
#include "game/player/profile/UserProxy.h"
#include "game/shop/grants/IAPLockTaskHelper.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/dialog/TaskFeedback.h"
#include "game/ui/HomePage.h"
#include "game/ui/UiSounds.h"
#include "game/ui/dialogs/NewUserGuideUI.h"

namespace game {
namespace {

std::vector<std::string> PathsOf(const DressUpSectionModel& task) {
  std::vector<std::string> paths;
  for (const DRSkinList* skin : task.skins) paths.push_back(skin->SkinPath);
  return paths;
}

bool IsFace(const DRTaskList& task) {
  return task.SceneType == static_cast<int>(ChangeSectionType::MakeUp);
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
  if (!IsFace(task)) return CameraViewPortType::DressUp;
  if (task.TaskType == TaskTypeNormal) return CameraViewPortType::MakeUp;
  const auto found = std::find_if(std::begin(kCloseUpViews), std::end(kCloseUpViews),
                                  [&](const CloseUpView& close) { return close.type == task.Type; });
  return found == std::end(kCloseUpViews) ? CameraViewPortType::MakeUp : found->view;
}

// ---- the answer

// Returns what the character says about the task, in order.
std::vector<TaskFeedbackData> AnswersTo(const DRTaskList& task) {
  std::vector<TaskFeedbackData> answers;
  for (int i = 0; i < task.TaskFeedBackCount(); ++i) {
    if (task.GetTaskFeedBackAt(i) == kNoName) continue;
    answers.push_back({.text = CellText(task.GetTaskFeedBackLocalIDAt(i), task.GetTaskFeedBackAt(i)),
                       .SpriteName = IsNone(task.FeedBackIcon) ? "" : task.FeedBackIcon});
  }
  return answers;
}

// Lets the task's experience fly from what has changed to the task card, whose progress grows when it lands.
void ShowProgress(const DRTaskList& task) {
  const auto grow = [] {
    if (HomePage* page = HomePage::Find()) page->UpdateTaskProgress();
  };
  const auto* person = DressUpHelper::CurCharacter();
  const bool isOnStage = person && !SpecialTaskDialog::IsFor(task);
  if (!isOnStage || ABTestHelper::Instance().TaskAddProgress() == 0) return grow();
  person->FlyToTask(SlotOf(task), grow);
}

// Grows the progress of the chapter at once.
void UpdateProgress() {
  HomePage* page = HomePage::Find();
  if (page && ABTestHelper::Instance().TaskAddProgress() > 0) page->UpdateTaskProgress();
}

// Ends the sound of a change that is over.
void EndSound() {
  SoundExtension::StopSound();
  SoundExtension::PlaySound(UiSounds::Done);
}

// Brings what the task has earned, or ends the chapter, whose next scene would close these dialogs.
void GoOn() {
  DressUpManager::Instance().CheckNeedSwitchTaskList(true);
  const bool chapterEnds = DressUpManager::Instance().CurrentTaskList().empty();
  if (!chapterEnds) Moments::Instance().Run(Moment::HomeAfterTask);
}

void Finish(const DressUpSectionModel& task, bool isAgain) {
  constexpr SkinSlot kMeditation{ChangeSectionType::DressUp, DressUpTypeMeditate};
  if (SlotOf(*task.task) == kMeditation) EndSound();  // it goes on while the character comments on it
  TaskOnStage::SetPanelsHidden(false);
  if (auto* person = DressUpHelper::CurCharacter()) person->ResetLastSkins();
  if (!isAgain) ShowProgress(*task.task);
  const HomePage* page = HomePage::Find();
  if (page && page->CurrentStatus() == HomePage::Home) NewUserGuideUI::ShowGuide(NewUserGuideUI::ThreeMatchGame1);
  GoOn();
}

// ---- without a choice

void ReportFinishedWithoutChoice(const DRTaskList& task) {
  const DressUpManager& tasks = DressUpManager::Instance();
  const int chapter = tasks.CurrentConfigModel() ? tasks.CurrentConfigModel()->sectionId : 0;
  TLog::TaskFinished(task.Id, TaskTerms::GetUnlockCost(task), "", "", 0, 0, "", chapter,
                     tasks.GetTaskOrderById(task.Id), 0);
}

// Offers the next task by itself: at once after a dress on its hanger, and a little after the last piece of a room.
void OfferNextTask(int finishedType) {
  constexpr float kPause = 2.5f;
  HomePage* page = HomePage::Find();
  if (!page) return;
  page->DelayAction(finishedType == TaskTypeRoomFinish ? kPause : 0, [page] {
    DressUpManager::Instance().CheckNeedSwitchTaskList(true);
    if (!DressUpManager::Instance().CurrentTaskList().empty()) page->ShowTaskDialog();
  });
}

// Ends a change that nobody comments on.
void ShowDone() {
  SoundExtension::PlaySound(UiSounds::Done);
  TaskOnStage::SetPanelsHidden(false);
  GoOn();
}

void ChangeAtOnce(const DressUpSectionModel& task) {
  MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter();
  if (!person) return TaskOnStage::Answer(task, false);
  TaskOnStage::SetPanelsHidden(true);
  const auto set =
      std::find_if(task.skins.rbegin(), task.skins.rend(), [](const auto* skin) { return skin->IsMultiSkin; });
  if (set != task.skins.rend()) {
    person->MultiChangeSkin(**set);
    return person->ConfirmSkin(task.task->Id, ShowDone);
  }
  SoundExtension::PlaySound(task.task->TaskSound);
  person->ChangeSkin(*task.task, PathsOf(task), [task] {
    if (task.task->Type != 0 && task.task->Type != DressUpTypeMeditate) EndSound();
    ReportFinishedWithoutChoice(*task.task);
    if (task.task->TaskType != TaskTypeOneTime) OfferNextTask(task.task->TaskType);
    TaskOnStage::Answer(task, false);
  });
}

// Whether the change is so simple that nobody has an answer to it.
bool IsSimple(const DressUpSectionModel& task) {
  constexpr int kTypes[] = {DressUpTypeShirt, DressUpTypeTrousers, DressUpTypeShoes, DressUpTypeRemoveCoat};
  return !IsFace(*task.task) && !task.skins.empty() && engine::Contains(kTypes, task.task->Type);
}

void ChangeOnce(const DressUpSectionModel& task) {
  TaskOnStage::LookAt(*task.task);
  MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter();
  if (!person || !IsSimple(task)) return ChangeAtOnce(task);
  TaskOnStage::SetPanelsHidden(true);
  const bool isRemoval = task.task->Type == DressUpTypeRemoveCoat;
  const auto changed = [isRemoval, task = task.task] {
    ShowDone();
    if (isRemoval) ShowProgress(*task);
  };
  if (isRemoval) return person->ChangeSkin(*task.task, {task.skins.front()->SkinPath}, changed);
  person->SingleChangeSkin(*task.skins.front());
  person->ConfirmSkin(task.task->Id, changed);
}

// ---- on a screen of its own

void OpenScreen(const DressUpSectionModel& task) {
  TaskOnStage::SetPanelsHidden(true);
  SpecialTaskDialog::Open({.task = task, .ConfirmBlock = [task] { Finish(task, false); }});
}

}  // namespace

void TaskOnStage::Route(const DressUpSectionModel& task, ChangeSkinView& choice) {
  if (SpecialTaskDialog::IsFor(*task.task)) return OpenScreen(task);
  switch (task.task->TaskType) {
    case TaskTypeNormal:
      return choice.Open(task, false);
    case TaskTypeOneTime:
      return ChangeOnce(task);
    case TaskTypeRoomFinish:
    case TaskTypeHangFinish:
      ChangeAtOnce(task);
      return UpdateProgress();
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

void TaskOnStage::SetPanelsHidden(bool hidden) {
  CameraManager* camera = CameraManager::Find();
  if (camera && !hidden) camera->ResetView();
  HomePage* page = HomePage::Find();
  if (page && hidden) page->HidePanels();
  if (page && !hidden) page->ShowPanels();
}

void TaskOnStage::Answer(const DressUpSectionModel& task, bool isAgain) {
  if (CameraManager* camera = CameraManager::Find(); camera && !IsFace(*task.task)) camera->ResetView();
  if (isAgain) return Finish(task, true);
  ShowFeedBack(*task.task, [task] { Finish(task, false); });
}

void TaskOnStage::ShowFeedBack(const DRTaskList& task, std::function<void()> then) {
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
