#include "game/events/views/OpenEvent.h"

#include "game/events/calendar/ActivityManager.h"
#include "game/ui/UIExtension.h"

namespace game {

void OpenEvent(const BoardEvent& event) {
  if (!event.IsRunning()) return event.OpenStartPage(EventMessage::Forecast);
  UIExtension::OpenUIForm(event.Kind().mainForm, {}, true, true);
}

bool NeedsAttention(const BoardEvent& event) {
  return !event.Model().storedItems.empty() || event.HasRunTimeReward() || event.IsReachedMaxButNotFinished();
}

HomeEntry EntryOf(const BoardEvent& event) {
  const char* name = event.ActivityName();
  return {.open = [&event] { OpenEvent(event); },
          .shows = [name] { return ActivityManager::Instance().IsAvailable(name); },
          .isReady = [&event] { return NeedsAttention(event); },
          .secondsLeft = [name] { return ActivityManager::Instance().SecondsLeft(name); }};
}

}  // namespace game
