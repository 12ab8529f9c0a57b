#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

#include "game/core/services/MonoSingleton.h"
#include "game/events/calendar/ActivityOwner.h"
#include "game/events/calendar/ActivityProcess.h"

namespace game {

/// Tells timed events when they are announced, begin and end. It checks the calendar when the player comes to the home
/// page or the counter, and while they are there also at midnight and when an event's time is up. It does so nowhere
/// else, so that no event interrupts a story.
class ActivityManager : public MonoSingleton<ActivityManager> {
 public:
  /// Id of a run that a tester has started, whatever the calendar says. It lasts until the end of the next day.
  static constexpr int kTesterRun = -1;

  /// Reads the calendar. Nothing begins or ends yet.
  void Init(const std::vector<ActivityOwner*>& owners);
  /// Checks the calendar, then ends and begins runs.
  void UpdateProcess();
  // The two halves of UpdateProcess(). What ended events have left for the player comes before any news.
  void EndRuns();
  void BeginRuns();

  /// Whether the event is announced or running for this player.
  bool IsAvailable(std::string_view name) const;
  /// Whether the event's run `id` is on now for a player who began it at `startedAt`.
  bool IsRunning(std::string_view name, int id, sys_seconds startedAt) const;
  /// Returns the seconds until an announced event begins or a running one ends; otherwise 0.
  int64_t SecondsLeft(std::string_view name) const;

 private:
  struct Event {
    ActivityOwner* owner;
    ActivityProcess process;
    ActivityProcess::Phase phase = ActivityProcess::Phase::Inactive;
    bool isAvailable = false;
  };

  const Event* Find(std::string_view name) const;
  static const ActivityProcess& ProcessOf(const Event& event);
  /// Gives each event its calendar entry. This happens every day, because the calendar lists only the next run of each
  /// event.
  void Prepare();
  void Tick();
  /// Compares `event` with the calendar, and returns whether it is announced or running.
  static bool UpdatePhase(Event& event);
  static void BeginRun(const Event& event);
  static void EndRun(ActivityOwner& owner);

  std::vector<ActivityOwner*> owners_;
  std::vector<Event> events_;
  engine::DateTime calendarDay_;                ///< the day on which the calendar was read
  std::optional<engine::DateTime> checkedDay_;  ///< the day of the last check
};

}  // namespace game
