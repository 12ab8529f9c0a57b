#include "game/player/lessons/NewUserGuideUI.h"

#include "game/analytics/events/StoryEvents.h"
#include "game/core/services/EventManager.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

// The digits for these steps in the number that holds the progress of all guides.
constexpr int kPlace = 1, kNextPlace = 100;

// Names for analytics, in the order of the steps. Later steps are not reported.
constexpr const char* kRecords[] = {"guidance_todo_entrance_1", "guidance_todo_list",       "guidance_match_entrance",
                                    "guidance_match_play",      "guidance_todo_entrance_2", "guidance_todo_list"};

void Report(NewUserGuideUI::Step step, const char* action) {
  if (step < std::ssize(kRecords)) TLog::MakeoverLevelStep(kRecords[step], action, step + 1);
}

}  // namespace

bool NewUserGuideUI::IsAt(Step step) {
  return User().CheckNewUserGuideStatus(step, kPlace, kNextPlace);
}

void NewUserGuideUI::ShowGuide(Step step) {
  if (IsAt(step)) Report(step, "show");
}

void NewUserGuideUI::CloseGuide(Step step) {
  constexpr int kClosedNormally = 0;
  if (!IsAt(step)) return;
  User().CompleteNewUserGuide(step, kPlace, kNextPlace);
  Report(step, "click");
  EventManager::Instance().NotifyEvent(EventId::GuideStepClosed, {kClosedNormally});
}

}  // namespace game
