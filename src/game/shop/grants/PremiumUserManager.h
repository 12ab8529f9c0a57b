#pragma once

#include "engine/base/run/DateTime.h"

/// Whether the player belongs to the club of the town's friends, and whether they want news of new stories.
namespace game::PremiumUserManager {

enum Flag { IsPremiumUser, HasSubscribedNewStory, HasSubscribeNewStoryNotification, HasUnlockNewStory };
bool Get(Flag flag);
void Set(Flag flag, bool value);
/// Returns the current time if none was set.
engine::DateTime SubscribeNewStoryTime();
void SetSubscribeNewStoryTime(engine::DateTime time);

/// Offers a member of the club the present of the day, until it is taken. With `willUnlockTask`, the tasks open after
/// it.
void CheckDailyReward(bool willUnlockTask);
void SetDailyRewardTaken();

}  // namespace game::PremiumUserManager
