#pragma once

#include <string>
#include <string_view>

#include "game/analytics/records/Event.h"

/// Gains, costs and shortages of coins, diamonds, energy and lives. Changes carry a reason code (CoinTransferScene,
/// DiamondTransferScene or PowerSceneType) with a detail.
namespace game::TLog {

void ThinkingCoinGet(int amount, Code scene, std::string_view detail, int fromOrderId);
void ThinkingCoinCost(int amount, Code scene);
void ThinkingDiamondGet(int amount, Code scene, std::string_view sceneDetail, std::string_view detail);
void ThinkingDiamondCost(int amount, Code scene, std::string_view sceneDetail, std::string_view detail);
std::string ThinkingGetDiamondCostSourceStr(Code scene, std::string_view detail);
void ThinkingEnergyGet(int amount, Code scene, std::string_view detail);
inline constexpr Event EnergyCostNew{"energy_cost_new", kCommon, Number{"amount"}, Text{"box_id"}};
/// The energy that a box has used since the last report.
inline constexpr SdkEvent ThinkingEnergyCost{"energy_cost", Number{"amount"}, Text{"box_id"}};

// The same changes, by the place in the game that caused them

inline constexpr Event CoinGain{"coin_gain",
                                TextIfAny{"source_type"},
                                Number{"num"},
                                Number{"current_level"},
                                Number{"current_chapter"},
                                TextIfAny{"gain_type"},
                                TextIfAny{"level_type"}};
inline constexpr Event DiamondGain{"diamond_gain", Text{"source_type"}, Number{"num"}, Number{"current_level"},
                                   Number{"current_chapter"}};
inline constexpr Event CoinUse{"coin_use", TextIfAny{"source_type"}, kMatchLevel, kChapter, Number{"num"}};
void DiamondUse(std::string_view sourceType, int count);
inline constexpr Event CoinCost{"coin_cost", Text{"source_type"}, Number{"num"}, kMatchLevel, kChapter};

// Running short

inline constexpr Event EnergyLackShow{"energy_lack_show",    kCommon,           Number{"is_drainage_open"},
                                      Text{"source_box_id"}, Text{"unique_id"}, Text{"page_type"}};
inline constexpr Event EnergyLackClick{"energy_lack_click", kCommon, Number{"click_type"}};
void GemLackShow();
void GemLackShow(int isDrainageOpen, int drainageType);
inline constexpr Event GemLackClick{"gem_lack_click", kCommon, Number{"click_type"}, Number{"is_pay_success"}};
inline constexpr Event CoinLackShow{"coin_lack_show", kCommon};
inline constexpr Event CoinLackClick{"coin_lack_click", kCommon};
inline constexpr Event HpShow{"hp_show", Number{"source_type"}, Number{"action"}, Number{"diamond_cost"}};

// Never sent: analysts know these events, but nothing in the game triggers them

inline constexpr Event GiftGain{"gift_gain", TextIfAny{"source_type"}, Number{"num"}, Number{"current_level"},
                                Number{"current_chapter"}};
inline constexpr Event GiftUse{"gift_use", TextIfAny{"source_type"}, Number{"num"}};
inline constexpr Event FreeLifeShow{"free_life_show", Text{"action"}};

}  // namespace game::TLog
