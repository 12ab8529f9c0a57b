#pragma once

#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

#include "game/data/DataTableUtils.h"

/// Values of the game's rules from the table "CommonConfig". Only this file knows its row ids. Call each value like a
/// function:
///
///     if (level < DRCommonConfigHelper::StorageGuideLimitLevel()) ...
namespace game::DRCommonConfigHelper {

/// A required number. Throws if the row is missing or not a number. With a separator it is one `part` of the text,
/// counted from 0.
template <class T>
struct Required {
  int id;
  char separator = '\0';
  int part = 0;
  T operator()() const;
};
/// Required whole numbers, separated by commas.
struct RequiredNumbers {
  int id;
  std::vector<int> operator()() const;
};
/// The lowest and the highest value, such as "200,600"; two zeros if there are none.
struct Range {
  int id;
  Vector2Int operator()() const {
    return DataTableUtils::ParseVector2Int(DataTableUtils::GetCommonConfigString(id, ""), ',');
  }
};
/// A whole number with a default.
struct Number {
  int id;
  int otherwise;
  int operator()() const { return DataTableUtils::GetCommonConfigInt(id, otherwise); }
};
struct Fraction {
  int id;
  float otherwise;
  float operator()() const { return DataTableUtils::GetCommonConfigFloat(id, otherwise); }
};
struct Text {
  int id;
  const char* otherwise;
  std::string operator()() const { return DataTableUtils::GetCommonConfigString(id, otherwise); }
};
/// Words separated by commas, with a default.
struct Words {
  int id;
  const char* otherwise;
  std::vector<std::string> operator()() const;
};
/// The id of an order, which is the first of the words; -1 if there is none.
struct OrderId {
  Words words;
  int operator()() const;
};
/// The id of the item that belongs to that order, which is the second of the words; "" if there is no order.
struct ItemOfOrder {
  OrderId order;
  std::string operator()() const;
};
/// Finds the config id of an item by a number, in pairs such as "1,1001;3,1003"; -1 for other numbers.
struct ConfigIdFor {
  int id;
  int operator()(int times) const;
};

// Boxes

inline constexpr Number FirstLevelWithCooldowns{3, 6};
inline constexpr RequiredNumbers SelectorRefreshPrices{1};
/// Pairs of a box level and the taps that such a box had in older versions: "1-4;2-5".
inline constexpr Text FormerBoxLives{13, ""};

// Bubbles

inline constexpr Number MustBubbleLevelDis{59, 2}, MustBubbleOrderNeedDiamond{60, 5}, MustBubbleChessNeedDiamond{61, 3};
inline constexpr Required<int> LuckyBubbleOrderNeedDiamond{62}, LuckyBubbleChessNeedDiamond{63},
    LuckyBubbleLevelDiff{64}, LuckyBubbleOpenOrder{83}, LuckyBubbleGuarantee{65, '-', 2};
/// Returns 1 if the table has no number.
int LuckyBubbleTimes();
inline constexpr Required<float> LuckyBubbleRatio{65, '-', 1}, LuckyBubblePriceRatio{66};
inline constexpr Required<int> SkyBubbleOrderNeedDiamond{67}, SkyBubbleChessNeedDiamond{68}, SkyBubbleLevelDiff{69},
    SkyBubbleOpenOrder{85}, SkyBubbleGuarantee{70, '-', 1};
inline constexpr Required<float> SkyBubbleRatio{70, '-', 0}, SkyBubblePriceRatio{71};
/// Bubbles with a price above x, up to y, open after IPU_UnlockADCount ads.
inline constexpr Vector2Int IPU_BubblePrice{10, 20};
inline constexpr int IPU_UnlockADCount = 2;

// Items that open for an ad, or for diamonds

inline constexpr Number ItemAdDiamonds{52, 5}, ItemAdDiamondsInExperiment{53, 10};

// Orders computed from a value

inline constexpr Fraction ValueOfCoin{17, 2};
/// The shares of the value for all items but the last, which gets the rest: "0.4-0.55;0.2-0.3".
inline constexpr Text ShareForTwoItems{23, "0.2-0.3"}, SharesForThreeItems{24, "0.4-0.55;0.2-0.3"};
/// How far the items may be from the value.
inline constexpr Number ToleranceForOneItem{32, 10}, ToleranceForTwoItems{33, 10}, ToleranceForThreeItems{34, 10},
    RetryToleranceForThreeItems{36, 5}, OrderAttempts{35, 100};
/// How likely a rare item is replaced with a common one, by the share of rare items in the other orders. Each part has
/// the lowest share, the highest share and the probability: "0,0.34,0;0.34,1.01,0.7".
inline constexpr Text RareReplacementOdds{39, "0,1,0"};
/// From this task on, new orders leave out boxes whose items are already wanted often enough. BoxLimits has pairs of a
/// box and that number.
inline constexpr Number BoxLimitsFromTask{42, 1023};
inline constexpr Text BoxLimits{43, ""};
/// The share of its weight that a box loses each time it is chosen.
inline constexpr Fraction ChosenBoxPenalty{44, 0.8f};

// Orders that can be completed as soon as they appear

inline constexpr Required<int> DDO_CoolDownSeconds{90, ',', 0}, DDO_HandleOrderCount{91, ',', 0},
    DDO_ItemLevelDiff{91, ',', 1}, DDO_ItemLevelDiffMin{91, ',', 2}, DDO_BestFitLimitCount{92, ',', 0},
    DDO_OrderOpenMinLevel{95}, DDO_CompleteOrderHistoryRecordsCount{96, ',', 0},
    DDO_DirectCompleteOrderCount{96, ',', 1}, DDO_OrderOpenHighValue{97}, DDO_MaxEmptySlots{98, ',', 2};
inline constexpr RequiredNumbers DDO_DirectDoneOrderTriggerByLevel{103};
/// The lowest and the highest energy cost.
Vector2Int DDO_OrderCostEnergy();

// Orders made from the time and energy that the player spends at the counter

inline constexpr Range GetTinyOrderValueRange{26}, GetTinyOrderValueRangeForOptimize{47};
inline constexpr Number TinyOrderMaxFreeCells{45, 5};

// Energy

inline constexpr Number FreeEnergyLimitLevel{57, 15}, EnergyBoxTransformVal{93, 23},
    TaskAndLevelUpGainEnergyLimit{94, 400};
inline constexpr Number FreeRefills{58, 1}, FreeRefillsInExperiment{101, 1};
inline constexpr Required<int> DoubleEnergyOpenLv{102};

// Tasks

/// Once this task is done, other tasks cost less: TaskDiscount is the share taken off.
inline constexpr Number ExpTask{20, 0};
inline constexpr Fraction TaskDiscount{22, 0};

// Events and passes

inline constexpr Number OrdersBetweenCatFood{9, 5}, CoinRaceFirstPhase{25, 0};
/// Id and number of the cat food, such as "CAT_01-2", by the difficulty of the order, from 2 on.
inline constexpr Text CatFoodOfOrder[] = {{10, ""}, {11, ""}, {12, ""}};
inline constexpr Required<int> GamePassExpSeconds{38};

// Purchases

/// For how many days purchases count.
inline constexpr Number RFMDays{14, 0};

// Daily offers

inline constexpr Required<int> DailyOfferOpenLevel{55}, DailyOfferRandomItemMinLevel{51};
inline constexpr Words GetDailyOfferGuideOrder{80, "100103,WA1_05,T2_08,B2_11"};
std::unordered_set<std::string> GetDailyOfferCreateMergeOrderItem();

// Guides and first times

inline constexpr Words kBubbleGuide{76, "100045,A2_07"}, kScissorGuide{89, "100211,A2_11"};
inline constexpr OrderId BubbleUnlockNeedOrderId{kBubbleGuide}, ScissorUnlockNeedOrderId{kScissorGuide};
inline constexpr ItemOfOrder BubbleUnlockNeedConfigId{BubbleUnlockNeedOrderId},
    ScissorUnlockNeedConfigId{ScissorUnlockNeedOrderId};
inline constexpr Number EnergyItemGuideLimitLevel{86, 14}, StorageGuideLimitLevel{87, 9}, StartTempOrderId{27, 100273},
    GamePassExpUnlockLevel{37, 11}, TreasureBoxFirstOpenNearDiamond{79, 10};
inline constexpr Words SelectBoxFirstOpenConfigIds{78, "WA1_05,A3_05,B2_09"},
    MergeItemMultipleChoice{81, "100166,A2_03,B2_03,Y2_03,10"};
inline constexpr ConfigIdFor LuckyWheelFixedRewardConfigId{73}, MergeSceneFlyVideoADWatchCountRewardConfigId{74};

}  // namespace game::DRCommonConfigHelper
