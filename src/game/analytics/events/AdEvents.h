#pragma once

#include <string_view>

#include "game/analytics/records/Event.h"

/// Ads, and the permission for them to track the player.
namespace game::TLog {

inline constexpr Event AdShow{"ad_show", Text{"ad_tag"}, kCommon};
inline constexpr Event AdUiShow{"ad_ui_show", kCommon, Text{"ad_tag"}};
inline constexpr Event VxgAdRewardStatus{"vxg_ad_reward_status", kCommon, Number{"reward_status"}, Text{"ad_tag"}};
inline constexpr Event VxgAdRequestFail{"vxg_ad_request_fail", kCommon,      Text{"ad_tag"},
                                        Text{"reason"},        Text{"type"}, Text{"network_name"},
                                        Text{"placement_id"}};
inline constexpr Event VxgAdShownFail{"vxg_ad_shown_fail", kCommon,      Text{"ad_tag"},
                                      Text{"reason"},      Text{"time"}, Text{"network_name"},
                                      Text{"placement_id"}};
inline constexpr Event VxgAdShownTime{"vxg_ad_shown_time", kCommon, Text{"ad_tag"}, Text{"time"}};
inline constexpr Event VxgAdShownTimeBackstage{"vxg_ad_shown_time_backstage", Text{"ad_tag"}};
inline constexpr Event AdsBlock{"ads_block",      Number{"type"}, Text{"platform"},
                                Text{"ad_space"}, Text{"ad_tag"}, Number{"tu"}};
inline constexpr Event AdsBlockClose{"ads_block_close", Number{"type"}, Text{"platform"},
                                     Text{"ad_space"},  Text{"ad_tag"}, Number{"tu"}};
inline constexpr Event AdsGuideShow{"ads_guide_show"};
inline constexpr Event AdsGuideClick{"ads_guide_click", Text{"action"}};

inline constexpr SdkEvent ThinkingAdRequest{"ad_request", Text{"ad_id_third"}, Text{"ad_source"},
                                            Number{"ad_request_time"}, Number{"fill_retry_times"}};
inline constexpr SdkEvent ThinkingAdShow{"ad_show", Text{"ad_scene"}, Text{"ad_id_third"}, Text{"ad_source"},
                                         Number{"ad_pay"}};
inline constexpr SdkEvent ThinkingAdClick{"ad_click", Text{"ad_scene"}, Text{"ad_id_third"}, Text{"ad_source"}};
inline constexpr SdkEvent ThinkingAdFail{"ad_fail",         Text{"ad_scene"},  Text{"ad_id_third"}, Text{"ad_source"},
                                         Text{"fail_step"}, Text{"is_reward"}, Text{"fail_reason"}};
inline constexpr Event ThinkingAdFailNew{"ad_fail_new",     Text{"ad_scene"},  Text{"ad_id_third"}, Text{"ad_source"},
                                         Text{"fail_step"}, Text{"is_reward"}, Text{"fail_reason"}};

// Milestones: the first two count ads on the player's first day, the others all ads

void ActiveDAdShownT(int count);
void ActiveDAdClickT(int count);
void AddAdShowCount();
void AddAdClickCount();

void AdTrackingGuideImp();
void AdTrackingImp();
void AdTrackingAction(std::string_view action);

}  // namespace game::TLog
