/*
 * Moves the wall clock so that a quick run lives through the hours of a real player's day.
 * KeepPace adds the lead of game time over real time in small steps, while SleepUntilNext jumps to
 * the next time in a table that the "thrifty" setting selects.
 */
#include "game/debug/bot/PlaySessions.h"

#include <algorithm>
#include <span>

#include "engine/app/App.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/DateTime.h"

namespace game {
namespace {

constexpr double kHour = 3600;
// Seconds after midnight. The last entry is the first session of the next day.
constexpr double kBegins[] = {8 * kHour, 12.5 * kHour, 18 * kHour, 21.5 * kHour, 32 * kHour},
                 kInTheEvening[] = {21.5 * kHour, 45.5 * kHour};

std::span<const double> Begins() {
  if (engine::App::Instance().Options().Setting("thrifty") == "2") return kInTheEvening;
  return kBegins;
}

}  // namespace

void PlaySessions::KeepPace() {
  engine::Clock& clock = engine::Clock::Instance();
  // With a Delta of 0.2 s and a RealDelta of 0.02 s, the clock gains 0.18 s. The cast below drops
  // fractions of a millisecond.
  const std::chrono::duration<double> ahead(clock.Delta() - clock.RealDelta());
  clock.SetUnixMs(clock.UnixMs() + std::chrono::duration_cast<std::chrono::milliseconds>(ahead));
}

void PlaySessions::SleepUntilNext() {
  const engine::DateTime now = engine::DateTime::Now(), today = now.Date();
  const std::span<const double> begins = Begins();
  // Both tables end after more than 24 hours, so a later entry exists at any time of the day and
  // the result can be dereferenced. At 13:00, kBegins gives 18:00; at 22:00 it gives 32 h, which
  // is 8:00 tomorrow.
  const double next =
      *std::find_if(begins.begin(), begins.end(), [&](double begin) { return today.AddSeconds(begin) > now; });
  engine::App& app = engine::App::Instance();
  engine::Clock& clock = engine::Clock::Instance();
  // The clock jumps between the two changes of the window state, so the game meets the new time
  // when it resumes and not in the middle of play.
  app.SetWindowState(true, false);
  clock.SetUnixMs(clock.UnixMsAt(today.AddSeconds(next)));
  app.SetWindowState(false, true);
}

}  // namespace game
