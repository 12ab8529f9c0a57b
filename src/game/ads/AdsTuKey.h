#pragma once

#include <string>
#include <string_view>

#include "framework/outside/Ads.h"
#include "game/core/testing/TesterValue.h"

/// The placements where the game offers an ad, as the ad service and the analytics name them. Names end in R for
/// rewarded ads and in F for ads that fill a pause.
namespace game::AdsTuKey {

// Shop, board and make-up
inline constexpr auto kLuckywheelSpin = "BW_luckywheel_spin_R";
inline constexpr auto kEnergyFree = "BW_energy_free_R";
inline constexpr auto kGemFree = "BW_gem_free_R";
inline constexpr auto kDailyoffersRefresh = "BW_dailyoffers_refresh_R";
inline constexpr auto kMakeuptaskItemchoose = "BW_makeuptask_itemchoose_R";
inline constexpr auto kMakeuptaskRewarddouble = "BW_makeuptask_rewarddouble_R";
inline constexpr auto kEnergyLackFree = "BW_energy_lack_free_R";
inline constexpr auto kGemLackFree = "BW_gem_lack_free_R";
inline constexpr auto kRemoveCd = "BW_remove_cd_R";
inline constexpr auto kBreakBubble = "BW_break_bubble_R";
inline constexpr auto kFloatGift = "BW_ballon_R";
inline constexpr auto kUnlockGreyItem = "BW_unlock_grey_item_R";
inline constexpr auto kEndlessgift = "BW_endlessgift_R";
inline constexpr auto kFashionHire = "BW_fashion_hire_R";
inline constexpr auto kFashionPk = "BW_fashion_pk_R";

// Three-match levels, tasks and stories
inline constexpr auto kLevelGetTool = "tulle_level_get_tool_R";
inline constexpr auto kLevelGetStep = "tulle_level_get_step_R";
inline constexpr auto kLevelGetDouble = "tulle_level_get_double_R";
inline constexpr auto kRefillLive = "tulle_refill_live_R";
inline constexpr auto kDailyReward = "tulle_daily_reward_R";
inline constexpr auto kLevelToolPop = "tulle_level_tool_pop_R";
inline constexpr auto kBoosterGift = "tulle_booster_gift_R";
inline constexpr auto kTaskUnlock = "tulle_task_unlock_R";
inline constexpr auto kStoryUnlock = "tulle_story_unlock_R";
inline constexpr auto kPiggybankAds = "tulle_piggybank_ads_R";
inline constexpr auto kTaskCoinPop = "tulle_task_coin_pop_R";
inline constexpr auto kTaskListCoin = "tulle_task_list_coin_R";
inline constexpr auto kHardOpenChest = "tulle_hard_open_chest_R";
inline constexpr auto kFinishNextNew = "tulle_finish_next_new_F";
inline constexpr auto kCollectGetDouble = "tulle_collect_get_double_R";
inline constexpr auto kChapterGetDouble = "tulle_chapter_get_double_R";
inline constexpr auto kLevelFreePower = "tulle_level_free_power_R";
inline constexpr auto kBonusCoin = "tulle_bonus_coin_R";
inline constexpr auto kLuckySpin = "tulle_lucky_spin_R";
inline constexpr auto kFreeLive = "tulle_free_live_R";
inline constexpr auto kLevelGetExternalTool = "tulle_level_get_external_tool_R";
inline constexpr auto kChallengeAd = "tulle_challenge_ad_R";
inline constexpr auto kChallengeGetDouble = "tulle_challenge_get_double_R";
inline constexpr auto kThirtyDaySignInGetMore = "tulle_thirty_day_sign_in_get_more_R";
inline constexpr auto kShopGetDailyGift = "tulle_shop_get_daily_gift_R";

// The ad units that the ad service fills
inline const framework::AdUnit kReward{"a0c7e3d2f8a4b6c1", framework::AdFormat::Rewarded};
inline const framework::AdUnit kInter{"7e4c91fa05d2b8c3", framework::AdFormat::Interstitial};
inline const framework::AdUnit kInterBackup{"7a4c8e0b6f1d5a93", framework::AdFormat::Interstitial};
inline const framework::AdUnit kRewardBackup{"9b1f0a7c3e5d2c84", framework::AdFormat::Rewarded};

// Unit ids that testers can enter on their desk; the game itself always uses the units above
inline constexpr TesterValue<std::string_view> ADUnitRewardDebug{"AD_UNIT_REWARD_DEBUG_1207"};
inline constexpr TesterValue<std::string_view> ADUnitBackupRewardDebug{"AD_UNIT_BACKUP_REWARD_DEBUG_1207"};
inline constexpr TesterValue<std::string_view> ADUnitInterDebug{"AD_UNIT_INTER_DEBUG_1207"};

/// Returns the number of the unit in our usage statistics, or 0 if it has none there.
inline int MappingTuWithAdUnitId(const framework::AdUnit& unit) {
  if (unit == kReward) return 1003985;
  return unit == kInter || unit == kInterBackup ? 1001922 : 0;
}
/// Returns the id of the unit with that number, or "" if there is none.
inline std::string MapingAdUnitIDWithTU(int tu) {
  for (const framework::AdUnit& unit : {kReward, kInter}) {
    if (MappingTuWithAdUnitId(unit) == tu) return unit.id;
  }
  return "";
}

}  // namespace game::AdsTuKey
