/*
 * Finds the screen for a task by its type and runs what such screens have in common: fading in,
 * starting the work through Begin, feedback at the end, fading out and closing. Completion is kept
 * in two ways. A mark in the saved skin list lets WasDone recognise the task later, while isDone_
 * tells OnClose whether this run was finished, because the opener's ConfirmBlock is passed on only
 * then.
 */
#include "game/dressup/special/SpecialTaskDialog.h"

#include <algorithm>
#include <iterator>
#include <memory>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/base/values/Contains.h"
#include "engine/ui/Group.h"
#include "engine/ui/graphics/Image.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/choice/TaskOnStage.h"
#include "game/dressup/special/HeldTool.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

struct Screen {
  TaskType type;
  int form;
};
// IsFor, Open and Shown all rely on this table, so a new kind of task with its own screen needs a
// row here. A form must not be 0, which ScreenOf uses for "no screen".
constexpr Screen kScreens[] = {
    {TaskTypeDinner, UIFormType::BookDinnerDialog},
    {TaskTypeNailArt, UIFormType::NailArtDialog},
    {TaskTypePumpkin, UIFormType::PumpkinDialog},
    {TaskTypeSpecialTask, UIFormType::SpecialTaskCommonDialog},
    {TaskTypeSpecialClickTask, UIFormType::SpecialClickTaskDialog},
};

// Returns the form of the task's screen, or 0 if it has none.
int ScreenOf(const DRTaskList& task) {
  const auto screen =
      std::find_if(std::begin(kScreens), std::end(kScreens), [&](auto& one) { return one.type == task.TaskType; });
  return screen == std::end(kScreens) ? 0 : screen->form;
}

// Returns the mark of a completed task. It is saved among the skins of the chapter's special tasks.
std::string MarkOf(const DRTaskList& task) {
  // Task 12 gives "done/12". TaskPlace::SetUp shows only skins that the place has, so a mark can
  // share the list with real skins.
  return "done/" + std::to_string(task.Id);
}

}  // namespace

bool SpecialTaskDialog::IsFor(const DRTaskList& task) {
  return ScreenOf(task) != 0;
}

bool SpecialTaskDialog::WasDone(const DRTaskList& task) {
  const std::vector<std::string>& done = User().Model().CurrentCharacter.cacheSpecialSpineSkinList;
  return engine::Contains(done, MarkOf(task));
}

SpecialTaskDialog* SpecialTaskDialog::Shown() {
  for (const Screen& screen : kScreens) {
    if (auto* shown = UIExtension::GetUIForm<SpecialTaskDialog>(screen.form)) return shown;
  }
  return nullptr;
}

void SpecialTaskDialog::Open(SpecialTaskData data) {
  // The task must be set and must pass IsFor. Its form is looked up before the next line moves the
  // data away.
  const int screen = ScreenOf(*data.task.task);
  UIExtension::OpenUIForm(screen, std::make_shared<SpecialTaskData>(std::move(data)));
}

engine::Value SpecialTaskDialog::SampleOf(TaskType type) {
  const auto* task = FindRow<DRTaskList>([type](const DRTaskList& row) { return row.TaskType == type; });
  return std::make_shared<SpecialTaskData>(
      SpecialTaskData{task ? DressUpManager::ModelOf(*task) : DressUpSectionModel{}});
}

void SpecialTaskDialog::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  const auto data = userData.Object<SpecialTaskData>();
  // Cleared before the check below, so that closing for lack of a task doesn't count as finishing
  // one.
  isDone_ = false;
  if (!data || !data->task.task) return Close();
  data_ = *data;
  auto& group = Object().GetOrAdd<engine::Group>();
  group.SetAlpha(0);
  engine::Tween(group).Alpha(1, kFadeSeconds);
  // Begin may read Row() and Task(), so data_ has to be set by now. The scenery gets its fade time
  // afterwards, which leaves the initial set-up out of it and applies it to later changes.
  Begin();
  Scene->SetFade(kFadeSeconds);
}

void SpecialTaskDialog::SaveResult() {
  User().AddSpecialSpineSkin(MarkOf(Row()));
}

void SpecialTaskDialog::End() {
  SoundExtension::StopSound();
  // The feedback may outlast the screen. The Ref turns empty when the screen is destroyed, and the
  // callback then does nothing.
  TaskOnStage::ShowFeedBack(Row(), [self = engine::Ref<SpecialTaskDialog>(*this)] {
    if (self) self->Leave();
  });
}

void SpecialTaskDialog::Leave() {
  // Set before the fade, so a close that comes during it still counts as finished.
  isDone_ = true;
  engine::Tween(*Object().Get<engine::Group>()).Alpha(0, kFadeSeconds).OnDone([this] { Close(); });
}

void SpecialTaskDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  // The exchange leaves pictures_ empty for the next opening. Pictures destroyed earlier, like the
  // mask in TakeOut, have an empty Ref and are skipped.
  for (const auto& item : std::exchange(pictures_, {})) {
    if (item) item->Destroy();
  }
  UGuiForm::OnClose(isShutdown, userData);
  if (!isDone_ || isShutdown) return;
  // The callback is copied, so it doesn't depend on data_ later. Wrapping it means AfterClosing
  // gets something it can call even when ConfirmBlock is empty.
  AfterClosing([comeBack = data_.ConfirmBlock] {
    if (comeBack) comeBack();
  });
}

engine::SceneObject& SpecialTaskDialog::AddPicture(std::string_view picture) {
  engine::SceneObject& item = Object().AddChild("Item");
  auto& image = item.Add<engine::Image>(std::string(picture));
  // Taps go through the picture to whatever lies beneath it.
  image.SetCatchesPointer(false);
  image.SetNativeSize();
  pictures_.push_back(item);
  return item;
}

engine::Vec2 SpecialTaskDialog::ToWorld(engine::Vec2 point) const {
  return Object().Place().ToWorld() * FromUpperLeft(point);
}

}  // namespace game
