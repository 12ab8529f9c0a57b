#pragma once

#include <optional>

#include "engine/base/text/Json.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

/// What stays of the last run while the next one is on, without the one before: a clock with a wrong year begins the
/// same event once more.
template <class Model>
std::optional<Model> LastRun(const Model& model) {
  Model run;
  if (model.EndedRun.empty() || !engine::FromJson(model.EndedRun, run)) return std::nullopt;
  run.EndedRun.clear();
  return run;
}

/// The last run of an event as it was, or the one before, if that is the one which the calendar begins now, and it
/// ended only because the clock was wrong for a moment: then it goes on. What is saved of an event keeps it in
/// EndedRun, since EndedAt.
template <class Model>
std::optional<Model> RunThatGoesOn(const Model& model, int id) {
  Model run;
  if (model.EndedRun.empty() || !engine::FromJson(model.EndedRun, run)) return std::nullopt;
  if (run.Id != id) {
    std::optional<Model> before = RunThatGoesOn(run, id);
    if (!before) return std::nullopt;
    // The clock may be wrong now, and not then.
    before->EndedRun = engine::ToJson(*LastRun(model));
    before->EndedAt = model.EndedAt;
    return before;
  }
  const bool wasAhead = TimeUtils::GetTimeStampSeconds() < model.EndedAt,
             wasBehind = model.EndedAt < run.StartTimeStamp;
  return wasAhead || wasBehind ? std::optional(std::move(run)) : std::nullopt;
}

/// The last run was another one than that, and its time is over also by the present clock: what it has left is the
/// player's.
template <class Model>
bool IsOverFor(const Model& last, int id) {
  return last.Id != id && last.StartTimeStamp <= TimeUtils::GetTimeStampSeconds();
}

}  // namespace game
