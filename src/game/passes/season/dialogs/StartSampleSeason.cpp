/*
 * Builds a half-played season by raising the player's level if needed, clearing the last season,
 * starting a new one and adding stars and task progress.
 */
#include "game/passes/season/dialogs/StartSampleSeason.h"

#include <algorithm>

#include "game/data/DRCommonConfigHelper.h"
#include "game/player/PlayerHooks.h"
#include "game/player/profile/UserProxy.h"

namespace game {

void StartSampleSeason(const PassEdition& edition) {
  constexpr int kStars = 680, kMerges = 80;
  SeasonPass& pass = PassOf(edition);
  // A running season is left untouched, so a second call adds no progress.
  if (pass.HasStarted()) return;
  User().SetMergeLevel(std::max(User().MergeLevel(), DRCommonConfigHelper::GamePassExpUnlockLevel()));
  pass.EndActivity();  // of a season whose time is over
  pass.ForgetLast();
  pass.StartActivity();
  pass.Levels().SetExperience(kStars);
  pass.Tasks().TriggerAddTask(PassTask::Merge, kMerges);
  pass.Tasks().TriggerAddTask(PassTask::FinishOrder, 2);
}

}  // namespace game
