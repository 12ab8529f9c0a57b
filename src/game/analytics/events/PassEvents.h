#pragma once

#include <string_view>
#include <vector>

#include "game/analytics/records/Event.h"

/// Passes and timed events.
namespace game::TLog {

inline constexpr Event EventStartDialogShow{"event_start_dialog_show", kCommon, Text{"event_name"}};
inline constexpr Event EventEndDialogShow{"event_end_dialog_show", kCommon, Text{"event_name"}, Number{"level"}};

// The boutique day, which the records call game pass
inline constexpr Event EventGamepassPageShow{"event_gamepass_page_show", kCommon, Number{"level"},
                                             Choice{"reward_to_collect", "1", "0"}, Choice{"purchased", "1", "0"}};
inline constexpr Event EventGamepassPageCollect{"event_gamepass_page_collect", kCommon, Number{"reward_type"},
                                                Number{"reward_level"}};
inline constexpr Event EventGamepassPurchase{"event_gamepass_purchase", kCommon, Fact{"level", "boutique_level"}};

inline constexpr Event EventLevelpassShow{"level_pass_page_show", kCommon, Fact{"level", "user_level"}};
inline constexpr Event EventLevelpassCollect{"level_pass_collect", kCommon, Number{"level"}, Number{"reward_type"}};

inline constexpr Event GamePassActivityShow{"gamepass_begin", kCommon};
inline constexpr Event GamePassActivityLevelUp{"gamepass_level_up", kCommon, Number{"gamepass_level_up_level"}};
inline constexpr Event GamePassTaskComplete{"gamepass_task_complete", kCommon, Number{"gamepass_task_id"}};
inline constexpr Event GamePassReward{"gamepass_reward", kCommon, Number{"gamepass_reward_level"},
                                      Choice{"gamepass_reward_type", "VIP", "Free"}};
inline constexpr Event GamePassShow{"gamepass_show", kCommon};
inline constexpr SdkEvent ThinkingGamePassActivityShow{"gamepass_begin"};
inline constexpr SdkEvent ThinkingGamePassActivityLevelUp{"gamepass_level_up", Number{"level"}};
inline constexpr SdkEvent ThinkingGamePassTaskComplete{"gamepass_task_complete", Number{"task_id"}};
inline constexpr SdkEvent ThinkingGamePassReward{"gamepass_reward", Number{"gamepass_reward_level"},
                                                 Choice{"gamepass_reward_type", "VIP", "Free"}};

inline constexpr Event GamePassExpActivityShow{"gamepass_exp_begin", kCommon};
inline constexpr Event GamepassExpDayShow{"gamepass_exp_day_show", kCommon, Text{"refresh_date"}, Text{"now_date"}};
inline constexpr Event GamePassExpActivityLevelUp{"gamepass_exp_level_up", kCommon,
                                                  Number{"gamepass_exp_level_up_level"}};
inline constexpr Event GamePassExpTaskComplete{"gamepass_exp_task_complete", kCommon, Number{"gamepass_exp_task_id"},
                                               Number{"gamepass_exp_process_id"}};
inline constexpr Event GamePassExpReward{"gamepass_exp_reward", kCommon, Number{"gamepass_exp_reward_level"},
                                         Choice{"gamepass_exp_reward_type", "VIP", "Free"}};
inline constexpr Event GamePassExpShow{"gamepass_exp_show", kCommon, Number{"gamepass_exp_process_id"}};
inline constexpr SdkEvent ThinkingGamePassExpActivityShow{"gamepass_exp_begin"};
inline constexpr SdkEvent ThinkingGamePassExpActivityLevelUp{"gamepass_exp_level_up", Number{"level"}};
inline constexpr SdkEvent ThinkingGamePassExpTaskComplete{"gamepass_exp_task_complete", Number{"task_id"},
                                                          Number{"process_id"}};
inline constexpr SdkEvent ThinkingGamePassExpReward{"gamepass_exp_reward", Number{"gamepass_exp_reward_level"},
                                                    Choice{"gamepass_exp_reward_type", "VIP", "Free"}};
inline constexpr TrackedEvent GamepassExpProcessReward{"gamepass_exp_process_reward", Number{"reward_level_index"},
                                                       Number{"process_id"}};

// The cat feeding event

inline constexpr Event CatActivityPageShow{"cat_activity_page_show", kCommon};
inline constexpr Event CatActivityEndNew{"cat_activity_end_new", kCommon};
inline constexpr Event CatActivityFeed{"cat_activity_feed", kCommon, Text{"feed_item_id"}};
inline constexpr Event CatActivityCollect{"cat_activity_collect", kCommon, Number{"collect_level"}};
inline constexpr Event CatActivityLvUp{"cat_activity_lv_up", kCommon, Number{"collect_level"}};
inline constexpr Event CatActivityTime{"cat_activity_time", kCommon, Number{"duration"}};
inline constexpr SdkEvent ThinkingCatActivityPageClose{"cat_activity_page_close", Number{"duration"}};
inline constexpr SdkEvent ThinkingCatActivityFeed{"cat_activity_feed", Text{"feed_item_id"}};
inline constexpr SdkEvent ThinkingCatActivityCollect{"cat_activity_collect", Number{"collect_level"}};
inline constexpr SdkEvent ThinkingCatActivityLvUp{"cat_activity_lv_up", Number{"collect_level"}};

// The ski and spring events, which send the same records under two names

inline constexpr TrackedEvent SkiActivityPreview{"ski_activity_preview"};
inline constexpr TrackedEvent SkiActivityBegin{"ski_activity_begin"};
inline constexpr TrackedEvent SkiActivityShow{"ski_activity_show"};
inline constexpr TrackedEvent SkiActivitySuccess{"ski_activity_success", Number{"day"}};
inline constexpr TrackedEvent SkiActivityEnd{"ski_activity_end"};
inline constexpr TrackedEvent SkiChestLevelup{"ski_chest_levelup", Assets{"asset_info"}, Number{"level"},
                                              Flag{"if_first"}};
inline constexpr TrackedEvent SkiActivityEndreward{"ski_activity_endreward", Assets{"asset_info"}};
inline constexpr TrackedEvent SpringActivityPreview{"spring_activity_preview"};
inline constexpr TrackedEvent SpringActivityBegin{"spring_activity_begin"};
inline constexpr TrackedEvent SpringActivityShow{"spring_activity_show"};
inline constexpr TrackedEvent SpringActivitySuccess{"spring_activity_success", Number{"day"}};
inline constexpr TrackedEvent SpringActivityEnd{"spring_activity_end"};
inline constexpr TrackedEvent SpringChestLevelup{"spring_chest_levelup", Assets{"asset_info"}, Number{"level"},
                                                 Flag{"if_first"}};
inline constexpr TrackedEvent SpringActivityEndreward{"spring_activity_endreward", Assets{"asset_info"}};

// The coin race

inline constexpr AssetCounts kRacePrizes{"asset_info", "reward_info_id", "reward_info_num"};
inline constexpr TrackedEvent ThinkingCoinActivityRoundEnter{"coin_activity_round_enter", Number{"round"}};
inline constexpr TrackedEvent ThinkingCoinActivityRoundEnd{"coin_activity_round_end", Number{"round"}, Number{"rank"},
                                                           kRacePrizes};
inline constexpr TrackedEvent ThinkingCoinActivityEnd{"coin_activity_end"};
inline constexpr TrackedEvent ThinkingCoinActivityEndreward{"coin_activity_endreward", kRacePrizes};
inline constexpr Event CoinActivityEndNew{"coin_activity_end_new", kCommon};

// Never sent: analysts know these events, but nothing in the game triggers them

inline constexpr Event EventLevelpassPurchase{"level_pass_purchased", kCommon, Number{"level_current"},
                                              Number{"level_purchased"}};
inline constexpr Event CatActivityMerge{"cat_activity_merge", kCommon, Text{"item_id"}, Number{"merge_num"}};
inline constexpr Event CatActivityFoodGain{"cat_activity_food_gain", kCommon, Number{"source_type"}, Text{"item_id"}};
inline constexpr Event PiggybankIcon{"piggybank_V2_icon", Text{"action"}};
inline constexpr Event PiggybankDirectionsShow{"piggybank_V2_directions_show", Text{"action"}};
inline constexpr Event PiggybankPopupShow{"piggybank_V2_popup_show", Text{"action"}, Text{"source_type"}};
inline constexpr Event PiggybankPopupButtonClick{"piggybank_V2_popup_button_click", Text{"stage"}, Text{"type"},
                                                 Text{"active"}};
inline constexpr Event PiggybankGet{"piggybank_V2_get", Text{"type"}, Text{"num"}, Text{"stage"}};
inline constexpr Event PiggybankAds{"piggybank_V2_ads", Number{"num"}, Text{"source"}};
inline constexpr Event PiggybankPrizeGain{"piggybank_V2_prize_gain", Number{"current_level"}, Number{"current_chapter"},
                                          Number{"num"}, Text{"type"}};
inline constexpr Event FantasypassEntranceClick{"fantasypass_entrance_click", Text{"action"}};
inline constexpr Event FantasypassV2EntranceClick{"pass_v2_entrance_click", Text{"action"}};
inline constexpr Event FantasypassDirectionsPopup{"fantasypass_directions_popup", Text{"action"}};
inline constexpr Event PassV2DirectionsPopup{"pass_v2_directions_popup", Text{"action"}};
inline constexpr Event EventStarPopup{"event_star_popup", Text{"action"}};
inline constexpr Event PassV2StarPopup{"pass_v2_star_popup", Text{"action"}};
inline constexpr Event EventEndPopup{"event_end_popup", Text{"action"}};
inline constexpr Event PassV2EndPopup{"pass_v2_end_popup", Text{"action"}};
inline constexpr Event EventEndRewardsPopup{"event_end_rewards_popup", Text{"action"}};
inline constexpr Event PassV2EndRewardsPopup{"pass_v2_end_rewards_popup", Text{"action"}};
inline constexpr Event FantasypassPopupShow{"fantasypass_popup_show", Number{"source_type"}};
inline constexpr Event PassV2PopupShow{"pass_v2_popup_show", Number{"source_type"}};
inline constexpr Event EventEndReminderPopup{"event_end_reminder_popup",
                                             Text{"action"},
                                             Text{"type"},
                                             Number{"current_level"},
                                             Number{"fantasypass_level"},
                                             Number{"fantasypass_crown"},
                                             Number{"num"},
                                             TextIfAny{"payment_status"}};
inline constexpr Event PassV2EndReminderPopup{"pass_v2_end_reminder_popup",
                                              Text{"action"},
                                              Text{"type"},
                                              Number{"current_level"},
                                              Number{"fantasypass_level"},
                                              Number{"fantasypass_crown"},
                                              Number{"num"},
                                              TextIfAny{"payment_status"}};

}  // namespace game::TLog
