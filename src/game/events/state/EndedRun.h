#pragma once

#include <optional>

#include "engine/base/text/Json.h"
#include "game/core/utils/TimeUtils.h"

/// What happens to a run of an event after its end, and how it survives a wrong clock.
///
/// A *run* is one occurrence of an event, such as Snow Day from this Friday to Monday. The calendar gives each run its
/// own Id. An event's Model holds the state of the current run: the player's level, their board and so on.
///
/// When a run ends, the event says *goodbye*: a dialog offers the rewards that the player had earned but not claimed.
/// They are kept until the player takes them, even if the next run has begun by then.
///
/// The state of the ended run is kept all the same, because the computer's clock may have been wrong. If it jumps
/// ahead, the calendar ends the run too early, and starts it again once the clock is right. The player then has to find
/// their board as they left it. So the Model keeps the *last run* as JSON in EndedRun, and the time of its end in
/// EndedAt.
///
/// If the clock is wrong by weeks, the calendar may even start a later run of the same event in the meantime. When that
/// one ends, it becomes the last run, and the run to resume is the *run before* it. That is why an ended run carries
/// the one before it in its own EndedRun. Older runs are forgotten.
namespace game {

/// Returns the last run without the run before it. This is what the Model keeps while the next run is on.
template <class Model>
std::optional<Model> LastRun(const Model& model) {
  Model run;
  if (model.EndedRun.empty() || !engine::FromJson(model.EndedRun, run)) return std::nullopt;
  run.EndedRun.clear();
  return run;
}

/// Returns the state from which run `id` resumes, now that the calendar starts it. That is the last run or the run
/// before it, if it ended only because the clock was wrong; otherwise nullopt, and the run starts afresh.
template <class Model>
std::optional<Model> RunThatGoesOn(const Model& model, int id) {
  Model run;
  if (model.EndedRun.empty() || !engine::FromJson(model.EndedRun, run)) return std::nullopt;
  if (run.Id != id) {
    std::optional<Model> before = RunThatGoesOn(run, id);
    if (!before) return std::nullopt;
    // Keep the last run as well: perhaps the clock was right then and is wrong now.
    before->EndedRun = engine::ToJson(*LastRun(model));
    before->EndedAt = model.EndedAt;
    return before;
  }
  const bool wasAhead = TimeUtils::GetTimeStampSeconds() < model.EndedAt,
             wasBehind = model.EndedAt < run.StartTimeStamp;
  return wasAhead || wasBehind ? std::optional(std::move(run)) : std::nullopt;
}

/// Whether `last` is over for good when the calendar starts run `id`: it is a different run, and by the present clock
/// it began in the past. Its unclaimed rewards then belong to the player.
template <class Model>
bool IsOverFor(const Model& last, int id) {
  return last.Id != id && last.StartTimeStamp <= TimeUtils::GetTimeStampSeconds();
}

}  // namespace game
