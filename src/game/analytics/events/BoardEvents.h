#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/analytics/records/Event.h"

/// The merge board, its storage and its orders.
namespace game::TLog {

/// `sourceType` tells why the player came. `taskId` is not reported.
void MergePageShow(std::string_view sourceType, int taskId);
inline constexpr Event MergePageTaskUnlockClick{"merge_page_task_unlock_click", kCommon};
inline constexpr Event BagShow{"bag_show", kCommon, Text{"ID"}};
inline constexpr Event BagStatus{"bag_status",      kCommon, Number{"type"}, Number{"seat"}, Number{"diamond_comsue"},
                                 Text{"ID_current"}};
inline constexpr Event GreyCellMerge{"grey_cell_merge", kCommon, Number{"ID"}, Text{"item_id"}, Number{"source"}};
inline constexpr Event GreyCellUnlock{"grey_cell_unlock", kCommon,        Number{"ID"},   Text{"item_id"},
                                      Number{"source"},   Number{"type"}, Number{"value"}};
inline constexpr SdkEvent ThinkingGreyCellUnlock{"grey_cell_unlock", Text{"ID"}, Text{"item_id"}, Number{"source"}};
void InfoClick(std::string_view configId, Code action);
inline constexpr Event NoticeRemind{"notice_remind", kCommon, Number{"notice"}};
inline constexpr Event ChessSelectorShow{"chess_selector_show", kCommon, Text{"item_id"}};
inline constexpr Event ChessSelectorChoose{"chess_selector_choose", kCommon, Text{"item_id"}, Number{"refresh_times"}};
inline constexpr SdkEvent ThinkingChessSelectorShow{"chess_selector_show", Text{"item_id"}};
inline constexpr SdkEvent ThinkingChessSelectorChoose{"chess_selector_choose", Text{"item_id"},
                                                      Number{"refresh_times"}};

inline constexpr Event PackageMachineFilled{"package_machine_filled", kCommon, Text{"itemId"}};
inline constexpr Event PackageMachineRemove{"package_machine_remove", kCommon, Text{"itemId"}};
inline constexpr Event PackageMachineRun{"package_machine_run", kCommon, Text{"itemId"}};
inline constexpr Event PackageMachineAbort{"package_machine_abort", kCommon, Text{"itemId"}};
inline constexpr Event PackageMachineSkip{"package_machine_skip", kCommon,          Text{"itemId"}, Number{"status"},
                                          Number{"time_left"},    Number{"diamond"}};
inline constexpr Event PackageMachinePopout{"package_machine_popout", kCommon, Text{"itemId"}};

// Cooldowns and bubbles

/// A box on cooldown, and how the cooldown ended. Times are in seconds.
struct CoolDown {
  std::string configId;
  int total = 0;
  int64_t left = 0;
  int price = 0;
  int gemCost = 0;  ///< only reported for result 1, paid with diamonds
  int result = 0;
  int level = -1;
  int times = -1;
  std::string uniqueId;
};
void CdFeature(const CoolDown& coolDown);
void CdFeatureStart(std::string_view configId, int total, int price, int level, int times, std::string_view uniqueId);
/// Returns the label for the reason a cooldown ended.
std::string GetCDReasonStr(Code reason);

inline constexpr Event BubbleClickNoticeShow{"bubble_click_notice_show", kCommon};
inline constexpr Event BubbleClickNoticeClick{"bubble_click_notice_click", kCommon, Text{"click_type"}};

// Items gained and lost

/// `bigType` comes from the item's row, and `source` is a TDGetSourceKey.
void ThinkingItemGet(std::string_view itemId, std::string_view bigType, Code source, std::string_view sourceDetail);
/// Unique id of the box that produced an item. The board may have several boxes of the same kind.
struct Producer {
  std::string_view id;
};
void ItemGetNew(std::string_view itemId, std::string_view bigType, Code source, std::string_view sourceDetail,
                Producer producer = {});

enum class ChessUseScene {
  OnUse = 1,
  OnDelete,
  OnSale,
  OnMerge,
  OnOrder,
  OnClip,
  OnTask,
  OnBranchStory,
  OnMergeGreyItem,
  Other = 99
};
void ThinkingItemCost(std::string_view itemId, std::string_view bigType, int count, Code useScene);
void ItemCostNew(std::string_view itemId, std::string_view bigType, int count, Code useScene, Code itemFrom,
                 int originClickTimes, int leftClickTimes);
/// Returns "9" for an item of several types.
std::string BigTypeGet(std::string_view bigType);
inline constexpr TrackedEvent ThinkingPlotlimitItemGet{"plotlimit_item_get", Text{"id"}, Text{"item_id"}};

// Orders

enum class StrategyID { Zombie, Origin, PreTrigger, HeartbeatOrder };

/// Extra values of an order that was created to fit the items the player already has.
struct HeartbeatOrder {
  int trigger = 0;
  std::string preOrderId, preOrderValue, preOrderItems, itemList, uniqueId;
};
struct CreatedOrder {
  int id = 0, type = 0, sorting = 0;
  std::vector<std::string> items;
  std::string rewardItems = "null";
  int coins = 0;
  StrategyID strategy = StrategyID::Origin;
  int goalValue = 0;
  std::string category = "tinyOrder";  ///< "auto" or "other" for an order with a table row
  std::string rowAsJson;               ///< "" without a row
  std::optional<HeartbeatOrder> heartbeat;
};
void OrderRecordCreate(const CreatedOrder& order);
void ThinkingOrderRecordCreate(const CreatedOrder& order);

inline constexpr Event DailyChallageShow{"daily_challage_show", kCommon, Number{"reward_coin"}, Text{"reward_item"}};
inline constexpr Event DailyChallageResult{"daily_challage_result",
                                           kCommon,
                                           Number{"is_finish"},
                                           Number{"merge_is_finish"},
                                           Number{"merge_task_is_finish"},
                                           Number{"diamonds_is_finish"}};
inline constexpr Event LevelOrderEndShow{"level_order_end_show", kCommon};
inline constexpr Event LevelOrderEndClick{"level_order_end_click", kCommon};

/// `snapshot_time` numbers the uploads of a run from 1.
inline constexpr Event BoardSnapshot{"board_snapshot", kCommon, Number{"snapshot_time"}, Text{"snapshot"}};
inline constexpr Event OrderSnapshot{"order_snapshot", kCommon, Number{"snapshot_time"}, Text{"snapshot"}};

// Never sent: analysts know these events, but nothing in the game triggers them

/// A bubble that ended. Times are in seconds.
struct Bubble {
  std::string configId;
  int total = 0;
  int64_t left = 0;
  int price = 0;
  bool skipped = false;
  int result = 0, action = 0, actionResult = 0;
  int type = 0;
  std::string mustLink;
  std::string uniqueId;
  std::string rate;
  bool hasAdButton = false;
  std::string finishOrderId, mergeResultItem;
};
void BubbleFeatures(const Bubble& bubble);

}  // namespace game::TLog
