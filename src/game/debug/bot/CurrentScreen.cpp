#include "game/debug/bot/CurrentScreen.h"

#include "engine/scene/World.h"
#include "engine/ui/Group.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/dressup/choice/ChangeSkinView.h"
#include "game/home/UIMainForm.h"
#include "game/launch/page/LaunchPage.h"
#include "game/launch/scenes/StoryProcedures.h"
#include "game/scenes/SceneProcedures.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game::CurrentScreen {
namespace {

template <class Procedure>
bool IsIn() {
  return GameEntry::Procedure().Current<Procedure>() && !SceneTransition::Instance().IsLoading();
}

}  // namespace

bool IsAtLaunchPage() {
  const engine::SceneObject* button = engine::World::Instance().FindByName("PlayButton");
  return button && button->GetAbove<LaunchPage>();
}

bool IsInStory() {
  return IsIn<ProcedureStoryBaseScene>();
}

bool IsAtCounter() {
  return IsIn<ProcedureMergeScene>();
}

bool IsInLevels() {
  return IsIn<ProcedureCandyScene>();
}

bool IsAtTaskFeedback() {
  return UIExtension::HasUIForm(UIFormType::TaskFeedback);
}

bool IsAtChapterFinish() {
  return UIExtension::HasUIForm(UIFormType::ChapterFinishRewardDialog) || IsIn<ProcedureChapterFinishScene>();
}

bool IsAtTasks() {
  return UIExtension::HasUIForm(UIFormType::TaskDialog);
}

ChangeSkinView* SkinChoice() {
  const auto* page = UIMainForm::Find();
  auto* choice = page ? page->Object().GetComponentInChildren<ChangeSkinView>() : nullptr;
  return choice && choice->IsOpen() ? choice : nullptr;
}

bool IsHome() {
  const auto* page = UIMainForm::Find();
  const engine::SceneObject* buttons = page ? page->Object().FindInChildren("BottomMainPanel") : nullptr;
  return buttons && buttons->ActiveInTree() && engine::Group::AllowsUse(*buttons) && IsIn<ProcedureDressUpScene>();
}

}  // namespace game::CurrentScreen
