#pragma once

#include "engine/base/run/DateTime.h"

/// What is known of a player with a subscription.
namespace game::PremiumUserManager {

/// Called like a function: true once it was set.
struct Flag {
  const char* preference;
  bool operator()() const;
  void Set(bool value) const;
};
inline constexpr Flag IsPremiumUser{"PremiumUserManager_IsPremiumUser"};
/// He wants to hear of new stories.
inline constexpr Flag HasSubscribedNewStory{"PremiumUserManager_HasSubscribedNewStory"};
inline constexpr Flag HasSubscribeNewStoryNotification{"PremiumUserManager_HasSubscribedNewStoryNoti"};
inline constexpr Flag HasUnlockNewStory{"kHasUnlockNewStory"};

/// Now, while there is none.
engine::DateTime SubscribeNewStoryTime();
void SetSubscribeNewStoryTime(engine::DateTime time);

/// Offers the present of the day, once a day.
void CheckDailyReward(bool willUnlockTask);

}  // namespace game::PremiumUserManager
