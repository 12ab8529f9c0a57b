#pragma once

#include <string>
#include <string_view>

#include "game/core/utils/Properties.h"

/// Properties that the analytics SDK stores for the player instead of a single event.
namespace game::TLog {

/// Collects properties and sends them together, at most once a minute and when the game is paused.
void UserSet(const Properties& properties);
/// Sets properties that keep the first value they ever had.
void UserSetOnce(const Properties& properties);
void FlushUserSet();
/// Sets the properties to the values of a new player.
void UserSetInitData();

/// A single property. Call it with a value to set it: `ThinkingUserCoin(100)`. `Changing` properties may be set again,
/// `Once` properties keep their first value.
template <void (*set)(const Properties&)>
struct UserProperty {
  std::string_view key;
  template <class T>
  void operator()(const T& value) const {
    set({{std::string(key), AsText(value)}});
  }
};
/// Like UserProperty, but only takes a DateTime.
template <void (*set)(const Properties&)>
struct UserMoment {
  std::string_view key;
  void operator()(engine::DateTime moment) const { UserProperty<set>{key}(moment); }
};
using Changing = UserProperty<UserSet>;
using Once = UserProperty<UserSetOnce>;

inline constexpr Once ThinkingUserMediaSource{"media_source"};
inline constexpr Once ThinkingUserCountry{"user_country"};
inline constexpr Once ThinkingUserUserCampagin{"user_campagin"};
inline constexpr UserMoment<UserSetOnce> ThinkingUserFirstLoginTime{"thinking_user_first_login_Time"};
inline constexpr UserMoment<UserSetOnce> ThinkingUserFirstPayTime{"thinking_user_first_pay_Time"};
inline constexpr Once ThinkingUserIfPay{"if_pay"};
inline constexpr Once ThinkingUserFirstAppVersion{"user_first_app_version"};
inline constexpr Once ThinkingUserFirstResourceVersion{"user_first_resource_version"};
inline constexpr Once ThinkingUserDeviceId{"user_device_id"};

inline constexpr Changing ThinkingUserUserGroup{"user_group"};
inline constexpr Changing ThinkingUserUserRfm{"user_rfm"};
inline constexpr UserMoment<UserSet> ThinkingLastLoginTime{"thinking_user_last_login_Time"};
inline constexpr UserMoment<UserSet> ThinkingUserLastPayTime{"thinking_user_last_pay_Time"};
inline constexpr Changing ThinkingUserLevel{"level"};
inline constexpr Changing ThinkingUserChapterId{"chapter_id"};
inline constexpr Changing ThinkingUserChapterName{"chapter_name"};
inline constexpr Changing ThinkingUserMissionId{"mission_id"};
inline constexpr Changing ThinkingUserCoin{"coin"};
inline constexpr Changing ThinkingUserDiamond{"diamond"};
inline constexpr Changing ThinkingUserEnergy{"energy"};
inline constexpr Changing ThinkingUserSpaceLattice{"space_lattice"};
inline constexpr Changing ThinkingUserBagItemInfo{"bag_item_info"};
inline constexpr Changing ThinkingUserTotalEnergyConsum{"total_energy_consum"};
inline constexpr Changing ThinkingUserTotalCoinConsum{"total_coin_consum"};
inline constexpr Changing ThinkingUserTotalDiamondConsum{"total_diamond_consum"};
inline constexpr Changing ThinkingUserTotalEnergyGet{"total_energy_get"};
inline constexpr Changing ThinkingUserTotalCoinGet{"total_coin_get"};
inline constexpr Changing ThinkingUserTotalDiamondGet{"total_diamond_get"};
inline constexpr Changing ThinkingUserTotalPayAmount{"total_pay_amount"};
inline constexpr Changing ThinkingUserTotalPayNum{"total_pay_num"};
inline constexpr Changing ThinkingUserTotalAdTimes{"total_ad_times"};
inline constexpr Changing ThinkingUserTotalGameDuration{"total_game_duration"};
inline constexpr Changing ThinkingUserEpisodeOrder{"user_episode_order"};
inline constexpr Changing ThinkingUserTaskOrder{"user_task_order"};
inline constexpr Changing ThinkingUserResourceVersion{"user_resource_version"};
inline constexpr Changing ThinkingUserAppVersion{"user_app_version"};
inline constexpr Changing ThinkingUserSkiLevel{"user_ski_level"};
/// All experiment groups that the player has entered.
void ThinkingUserExpId();

}  // namespace game::TLog
