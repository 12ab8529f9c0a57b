#include "game/ui/dialogs/NewUserGuideUI.h"

#include <algorithm>
#include <iterator>

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/core/services/EventManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

// Steps that are reported, with their names for analytics.
constexpr struct {
  int current, status;
  const char* name;
  int order;
} kRecords[] = {
    {NewUserGuideUI::Dimen1, NewUserGuideUI::Task1, "guidance_todo_entrance_1", 1},
    {NewUserGuideUI::Dimen1, NewUserGuideUI::TaskItem1, "guidance_todo_list", 2},
    {NewUserGuideUI::Dimen1, NewUserGuideUI::ThreeMatchGame1, "guidance_match_entrance", 3},
    {NewUserGuideUI::Dimen1, NewUserGuideUI::ThreeMatchGame2, "guidance_match_play", 4},
    {NewUserGuideUI::Dimen1, NewUserGuideUI::Task2, "guidance_todo_entrance_2", 5},
    {NewUserGuideUI::Dimen1, NewUserGuideUI::TaskItem2, "guidance_todo_list", 6},
    {NewUserGuideUI::Dimen2, NewUserGuideUI::OutsideBoardBoosterUnlock, "guidance_outside_booster", 7},
    {NewUserGuideUI::Dimen3, NewUserGuideUI::ConsecutiveSuccessStartGuide, "guidance_match_play", 4},
};

void Report(int status, int current, const char* action) {
  if (current == NewUserGuideUI::Dimen4 && status == NewUserGuideUI::FantasyPassStart) {
    return TLog::FantasyPassStep(action, 1);
  }
  const auto* record = std::find_if(std::begin(kRecords), std::end(kRecords),
                                    [=](const auto& one) { return one.current == current && one.status == status; });
  if (record != std::end(kRecords)) TLog::MakeoverLevelStep(record->name, action, record->order);
}

}  // namespace

bool NewUserGuideUI::IsAt(Status status, Dimen current, Dimen next) {
  return User().CheckNewUserGuideStatus(status, current, next);
}

void NewUserGuideUI::ShowGuide(Status status, Dimen current, Dimen next) {
  if (IsAt(status, current, next)) Report(status, current, "show");
}

bool NewUserGuideUI::CloseGuide(Status status, Dimen current, Dimen next, bool closeByAnyWhere) {
  constexpr int kCloseNormally = 0, kCloseByClickAnywhere = 1;
  if (!IsAt(status, current, next)) return false;
  User().CompleteNewUserGuide(status, current, next);
  UIExtension::CloseUIForm<NewUserGuideUI>();
  Report(status, current, "click");
  EventManager::Instance().NotifyEvent(EventId::GuideStepClosed,
                                       {closeByAnyWhere ? kCloseByClickAnywhere : kCloseNormally});
  return true;
}

// ---- the form

void NewUserGuideUI::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  GetHoles().Clear();
  Object().GetOrAdd<engine::Group>().SetAlpha(1);
  for (engine::SceneObject* part : {Arrow.Get(), Tips.Get()}) part->SetActive(true);
  engine::Motions::Play(*Arrow, "arrow");
}

void NewUserGuideUI::Close(bool ignoreCloseAnima) {
  constexpr float kSeconds = 0.2f;
  engine::Tweens::Kill(*Arrow);
  for (engine::SceneObject* part : {Arrow.Get(), Tips.Get()}) part->SetActive(false);
  GetHoles().Clear();
  if (ignoreCloseAnima) return UGuiForm::Close(true);
  engine::Tween(Object().GetOrAdd<engine::Group>()).Alpha(0, kSeconds).OnDone([this] { UGuiForm::Close(true); });
}

}  // namespace game
