#pragma once

#include <string>
#include <string_view>

#include "game/analytics/records/Event.h"

/// The three-match levels with their boosters and pop-ups.
namespace game::TLog {

inline constexpr Event GameEntrance{"game_entrance", TextIfAny{"source_type"}, TextIfAny{"action"}, kMatchLevel,
                                    TextIfAny{"task_id"}};

/// A level that was played to its end.
struct PlayedLevel {
  int level = 0;
  bool first = false;
  int step = 0, realStep = 0, leftStep = 0;
  int extraStep5 = 0, extraStep3 = 0;  ///< how often the player took 5 or 3 extra steps
  std::string target, leftTarget;
  int status = 0;
  int selfBooster = 0, autoBooster = 0;
  int strategy = 0;
  int hardNum = 0;
  std::string mode;
  int failTimes = 0;
  int startPower = 0;
  float duration = 0;  ///< in milliseconds
};
void LevelRecord(const PlayedLevel& level);
void BonusLevelRecord(int level, bool first, int step, int coins, float duration);

/// Records a milestone for every fifth level up to 50.
void LevelX(int currentLevel);
void LevelSuccess(int type, std::string_view currentLevel, std::string_view action, std::string_view clickRecord);
inline constexpr Event LevelPause{"level_pause", TextIfAny{"current_level"}, TextIfAny{"action"}, TextIfAny{"type"}};
inline constexpr Event BonusLevelPause{"bonus_level_pause", TextIfAny{"previous_level"}, TextIfAny{"action"},
                                       TextIfAny{"type"}};
inline constexpr Event HardLevelReward{"hard_level_reward", Number{"state"}, Text{"result"}};
inline constexpr Event InitialGiftPopup{"initial_gift_popup", Text{"action"}, TextIfAny{"click_record"},
                                        Number{"diamond_cost"}};
/// How smoothly a level ran.
inline constexpr Event RecordMatchJank{"record_match_jank", Number{"jank"}, Number{"big_jank"}, Number{"record_time"},
                                       Number{"level"}};
/// Reports why the server sent no level configuration.
void TokenError(Properties properties);

/// The numbers of the boosters in records.
enum class Constant {
  BoosterBottomBarMagicWand = 1,
  BoosterBottomBarRoundBomb = 2,
  BoosterBottomBarColorBomb = 4,
  BoosterBottomBarHorizontalBomb = 6,
  BoosterBottomBarVerticalBomb = 7,
  BoosterAdd5Step = 5,
  BoosterAdd3Step = 9,
  BoosterAdd15Step = 19,
  BoosterBoardHorizontalBomb = 10,
  BoosterBoardVerticalBomb = 11,
  BoosterBoardRoundBomb = 12,
  BoosterBoardColorBomb = 13,
  BoosterBoardCombation = 14,
  BoosterBoardBalloon = 15,
  BoosterBoardFlyBomb = 16,
};
inline constexpr Event BoosterGain{"booster_gain", Number{"type"}, Number{"current_level"},
                                   Text{"source"}, Number{"num"},  Number{"diamond_cost"}};
inline constexpr Event BoosterUse{"booster_use",      Number{"type"},   Number{"current_level"},
                                  Text{"level_type"}, Text{"get_type"}, Number{"num"}};

inline constexpr Event JanegiftDirectionsShow{"janegift_directions_show"};
inline constexpr Event JanegiftDirectionsClick{"janegift_directions_click"};
inline constexpr Event JanegiftPrizeGain{"janegift_prize_gain", Text{"stage"}};

// Never sent: analysts know these events, but nothing in the game triggers them

void BonusLevelSuccess(int type, std::string_view currentLevel, int order, int coins);
void StepAdd(int content, std::string_view action, std::string_view clickRecord, int diamonds);
void UnlockProRewardsPopup(int sourceType, std::string_view action, int loginLevel, std::string_view paymentStatus);
inline constexpr Event LevelFailed{"level_failed", TextIfAny{"current_level"}, TextIfAny{"action"},
                                   TextIfAny{"click_record"}};
inline constexpr Event MatchLevelStep{"match_level_step", Number{"level"}, Number{"step"}, Text{"action"}};
inline constexpr Event GiftMatchLevelStep{"gift_match_level_step", Number{"level"}, Number{"step"},
                                          TextIfAny{"action"}};
inline constexpr Event GiftGenerate{"gift_generate", Number{"level"}, Number{"stelevelswpan_max_nump"}};
inline constexpr Event LevelExtraCoinGain{"level_extra_coin_gain", TextIfAny{"level_type"}, Number{"left_moves"},
                                          Number{"left_booster"},  Number{"base_coin"},     Number{"extra_coin"},
                                          Number{"total_coin"}};
inline constexpr Event RecordHardlevelBelowcard{"hardlevel_belowcard", Text{"action"}, Text{"source_type"}};
inline constexpr Event RecordLevelretryBelowcard{"levelretry_belowcard", Text{"action"}, Text{"source_type"}};
inline constexpr Event QuickLifePopup{"quick_life_popup",         Text{"action"},   TextIfAny{"type"},
                                      TextIfAny{"current_level"}, TextIfAny{"num"}, TextIfAny{"payment_status"}};
inline constexpr Event QuickStepPopup{"quick_step_popup",         Text{"action"},   TextIfAny{"type"},
                                      TextIfAny{"current_level"}, TextIfAny{"num"}, TextIfAny{"payment_status"}};
inline constexpr Event BoosterShow{"booster_show",         Number{"type"},          Text{"action"},
                                   Number{"click_record"}, Number{"current_level"}, Text{"level_type"},
                                   Text{"diamond_status"}};
inline constexpr Event BoosterBalloonShow{"booster_balloon_show", Text{"action"}};
inline constexpr Event UnlockSpecialRewardsPopup{"unlock_special_rewards_popup", Number{"source_type"}};
inline constexpr Event UnlockAdRewardsClick{"unlock_ad_rewards_click", Text{"action"}, Number{"unlock_type"}};
inline constexpr Event FirstChallengePopup{"first_challenge_popup", Text{"action"}};
inline constexpr Event DailyChallengePopupShow{"daily_challenge_popup_show", Text{"action"}};
inline constexpr Event ChallengeCompletedPopupShow{"challenge_completed_popup_show", Text{"action"}};
inline constexpr Event JanegiftFirstPopupShow{"janegift_first_popup_show"};
inline constexpr Event JanegiftFirstPopupButtonClick{"janegift_first_popup_button_click"};
inline constexpr Event JanegiftAds{"janegift_ads"};
inline constexpr Event JanegiftBoomsGet{"janegift_booms_get"};
inline constexpr Event JanegiftPopupShow{"janegift_popup_show", Text{"source"}};
inline constexpr Event JanegiftPopupButtonClick{"janegift_popup_button_click", Text{"source"}};
inline constexpr Event JanegiftPopupClose{"janegift_popup_close", Text{"source"}};

}  // namespace game::TLog
