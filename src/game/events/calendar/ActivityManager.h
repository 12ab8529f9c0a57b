#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "game/core/services/MonoSingleton.h"
#include "game/events/calendar/ActivityOwner.h"
#include "game/events/calendar/ActivityProcess.h"

namespace game {

/// Tells the timed events when they are announced, begin and end. Looks at the calendar whenever the player comes to
/// the home page or the counter; while he is there also at midnight and when a time is up. Never elsewhere: nobody is
/// taken out of a story.
class ActivityManager : public MonoSingleton<ActivityManager> {
 public:
  /// Number of a run that a tester has begun, whatever the calendar says: it lasts until the end of the next day.
  static constexpr int kTesterRun = 1;

  /// Reads the calendar. Nothing begins or ends yet.
  void Init(const std::vector<ActivityOwner*>& owners);
  void UpdateProcess();
  // Its two halves. What events have left for the player comes before any news.
  void EndRuns();
  void BeginRuns();

  /// It is announced to this player, or runs.
  bool IsThere(std::string_view name) const;
  /// Until it begins while it is announced, then until it is over. 0 when it is neither.
  int64_t SecondsLeft(std::string_view name) const;

 private:
  struct Event {
    ActivityOwner* owner;
    ActivityProcess process;
    ActivityProcess::Phase seen = ActivityProcess::Phase::Away;
    bool isThere = false;
  };

  const Event* Find(std::string_view name) const;
  static const ActivityProcess& ProcessOf(const Event& event);
  /// Gives each event its entry. Every day: it tells only of the next run of each.
  void ReadCalendar();
  void Tick();
  /// Whether it is there.
  static bool Look(Event& event);
  static void BeginRun(const Event& event);
  static void EndRun(ActivityOwner& owner);

  std::vector<ActivityOwner*> owners_;
  std::vector<Event> events_;
  int64_t readOn_ = 0;  ///< the day of the calendar
  int64_t day_ = 0;
};

}  // namespace game
