#pragma once

#include "engine/base/run/DateTime.h"

/// Who has joined the regulars, and who wants to hear of new stories.
namespace game::PremiumUserManager {

enum Flag { IsPremiumUser, HasSubscribedNewStory, HasSubscribeNewStoryNotification, HasUnlockNewStory };
bool Get(Flag flag);
void Set(Flag flag, bool value);
/// Now, before it was set.
engine::DateTime SubscribeNewStoryTime();
void SetSubscribeNewStoryTime(engine::DateTime time);

/// Once a day a regular finds a present. `willUnlockTask`: it may open a task as well.
void CheckDailyReward(bool willUnlockTask);

}  // namespace game::PremiumUserManager
