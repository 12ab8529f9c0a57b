#pragma once

#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

#include "game/data/DataTableUtils.h"

/// The rules' values in the table "CommonConfig", each called like a function:
///
///     if (level < DRCommonConfigHelper::StorageGuideLimitLevel()) ...
namespace game::DRCommonConfigHelper {

/// A number that must be there: a missing row, and a text that is no number, throw. With a separator it is one `part`
/// of the text, counted from 0.
template <class T>
struct Required {
  int id;
  char separator = '\0';
  int part = 0;
  T operator()() const;
};
/// A whole number with a default.
struct Number {
  int id;
  int otherwise;
  int operator()() const { return DataTableUtils::GetCommonConfigInt(id, otherwise); }
};
/// Words parted by commas, with a default.
struct Words {
  int id;
  const char* otherwise;
  std::vector<std::string> operator()() const;
};
/// One of the words, counted from 0; "" where there are fewer.
struct Word {
  Words words;
  size_t place;
  std::string operator()() const;
};
/// The id of an order, which stands first among the words; -1 where there is none.
struct OrderId {
  Words words;
  int operator()() const;
};
/// The config id of an item for a number, from pairs such as "1,1001;3,1003"; -1 for a number that has none.
struct ConfigIdFor {
  int id;
  int operator()(int times) const;
};

// Bubbles

inline constexpr Number MustBubbleLevelDis{59, 2}, MustBubbleOrderNeedDiamond{60, 5}, MustBubbleChessNeedDiamond{61, 3};
inline constexpr Required<int> LuckyBubbleOrderNeedDiamond{62}, LuckyBubbleChessNeedDiamond{63},
    LuckyBubbleLevelDiff{64}, LuckyBubbleOpenOrder{83}, LuckyBubbleGuarantee{65, '-', 2};
/// 1 where the table holds no number.
int LuckyBubbleTimes();
inline constexpr Required<float> LuckyBubbleRatio{65, '-', 1}, LuckyBubblePriceRatio{66};
inline constexpr Required<int> SkyBubbleOrderNeedDiamond{67}, SkyBubbleChessNeedDiamond{68}, SkyBubbleLevelDiff{69},
    SkyBubbleOpenOrder{85}, SkyBubbleGuarantee{70, '-', 1};
inline constexpr Required<float> SkyBubbleRatio{70, '-', 0}, SkyBubblePriceRatio{71};
/// A bubble with a price above x, up to y, opens after so many ads.
inline constexpr Vector2Int IPU_BubblePrice{10, 20};
inline constexpr int IPU_UnlockADCount = 2;

// Orders that can be handed in as they appear

inline constexpr Required<int> DDO_CoolDownSeconds{90, ',', 0}, DDO_HandleOrderCount{91, ',', 0},
    DDO_ItemLevelDiff{91, ',', 1}, DDO_ItemLevelDiffMin{91, ',', 2}, DDO_BestFitLimitCount{92, ',', 0},
    DDO_OrderOpenMinLevel{95}, DDO_CompleteOrderHistoryRecordsCount{96, ',', 0},
    DDO_DirectCompleteOrderCount{96, ',', 1}, DDO_OrderOpenHighValue{97}, DDO_MaxEmptySlots{98, ',', 2};
/// From x to y.
Vector2Int DDO_OrderCostEnergy();
std::vector<int> DDO_DirectDoneOrderTriggerByLevel();

// Energy

inline constexpr Number FreeEnergyLimitLevel{57, 15}, EnergyBoxTransformVal{93, 23},
    TaskAndLevelUpGainEnergyLimit{94, 400};
inline constexpr Required<int> DoubleEnergyOpenLv{102};

// Daily offers

inline constexpr Required<int> DailyOfferOpenLevel{55}, DailyOfferRandomItemMinLevel{51};
inline constexpr Words GetDailyOfferGuideOrder{80, "100103,WA1_05,T2_08,B2_11"};
std::unordered_set<std::string> GetDailyOfferCreateMergeOrderItem();

// Guides and first times

inline constexpr Words kBubbleGuide{76, "100045,A2_07"}, kScissorGuide{89, "100211,A2_11"};
inline constexpr OrderId BubbleUnlockNeedOrderId{kBubbleGuide}, ScissorUnlockNeedOrderId{kScissorGuide};
inline constexpr Word BubbleUnlockNeedConfigId{kBubbleGuide, 1}, ScissorUnlockNeedConfigId{kScissorGuide, 1};
inline constexpr Number EnergyItemGuideLimitLevel{86, 14}, StorageGuideLimitLevel{87, 9}, StartTempOrderId{27, 100273},
    GamePassExpUnlockLevel{37, 11}, TreasureBoxFirstOpenNearDiamond{79, 10};
inline constexpr Words SelectBoxFirstOpenConfigIds{78, "WA1_05,A3_05,B2_09"},
    MergeItemMultipleChoice{81, "100166,A2_03,B2_03,Y2_03,10"};
inline constexpr ConfigIdFor LuckyWheelFixedRewardConfigId{73}, MergeSceneFlyVideoADWatchCountRewardConfigId{74};

}  // namespace game::DRCommonConfigHelper
