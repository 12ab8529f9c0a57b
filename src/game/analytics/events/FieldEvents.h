#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/base/run/Log.h"
#include "engine/base/values/Fields.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/records/Event.h"

/// Events with so many values that they are filled in by name: `TLog::Send(TaskChoice{.three_choice_choose = 2})`. The
/// fields are the keys of the record, in the same order. Optional fields without a value are left out.
namespace game::TLog {

struct Route {
  std::string_view name;
  bool toRecords = true;
  bool toSdk = true;
  std::string_view suffix = "_new";  ///< appended to the name of the usage record
};

template <engine::HasFields T>
Properties PropertiesOf(const T& event) {
  Properties properties;
  engine::EachField(event, [&]<class Field>(std::string_view key, const Field& value) {
    if constexpr (std::is_same_v<Field, std::optional<std::string>>) {
      if (value) properties[key] = *value;
    } else {
      properties[key] = AsText(value);
    }
  });
  return properties;
}

void Send(const Route& route, Properties properties);
inline void LogDebug(std::string_view text) {
  engine::Log::Info("【TRACKING_MANAGER】: " + std::string(text));
}
template <engine::HasFields T>
void Send(const T& event) {
  Send(T::kRoute, PropertiesOf(event));
}

/// The cooldown of a box ended.
struct CdFeatureEndTe {
  static constexpr Route kRoute{"cd_feature_end_te", false, true};
  /// `action2` is the reason, from GetCDReasonStr(). Times are in seconds.
  FIELDS((std::string, item_id), (int, cd_level), (int, cd_times), (int, cd_start_cd), (int, cd_start_gem),
         (int, cd_unlock_cdleft), (int, cd_unlock_gem), (std::string, action2, "其他"))
};

// The names that records use for bubble types
std::string_view BubbleType(Code type);
std::string_view BubbleTypeNew(Code type);
/// Puts a "+" before an id made only of digits, so that reports don't take it for a number.
std::string BubbleSource(std::string_view bubbleConfigId);

struct BubbleFeatureShow {
  static constexpr Route kRoute{"bubble_feature_show", true, false};
  FIELDS((std::string, unique_id), (std::string, source), (int, cd_ms), (int, diamond),
         (std::optional<std::string>, finish_order_id), (std::optional<std::string>, merge_result_item),
         (std::optional<std::string>, complete_bubble_path), (std::string, bubble_rate_type), (bool, has_ad_button),
         (int, is_multiads_bubble), (std::string, bubble_type), (std::string, bubble_type_new))
};

/// A bubble ended: it was paid for, opened by an ad, or burst. `source2` comes from BubbleSource().
struct BubbleFeature {
  static constexpr Route kRoute{"bubble_feature", true, true, ""};
  FIELDS((int, cd_ms), (int, is_click), (int, result), (int, action), (int, action_result), (int, diamond),
         (int, cd_left), (std::optional<std::string>, source2), (int, has_ad_button),
         (std::optional<std::string>, finish_order_id), (std::optional<std::string>, merge_result_item),
         (int, total_adtimes), (int, left_adtimes), (std::string, unique_id), (std::string, bubble_type),
         (std::string, bubble_type_new), (std::string, bubble_rate_type), (int, is_multiads_bubble))
};

/// Where the player asked for the details of an item.
enum class ItemInfoSource {
  None,
  Order,
  BottomUi,
  ValueEnergyBundleDialog,
  ValueDiamondBundleDialog,
  CommonPackerDialog,
  StoryBoxProductHelper,
  DailyOfferHelper,
  SpecialOfferDialog,
  SpecialLimitedTimeGiftDialog,
  SpecialGiftDialog,
  GamePassExpItem,
  PackedItemInfoDialog,
  NotEnoughItemDialog,
  MergeStorageDialog,
  MergePurchaseItem,
  MergePurchaseDialog,
  BoutiqueDayItem,
  GamePassItem,
  LevelPassItem,
  MergePurchaseItemsList,
  CollectionUI,
  MergeAddEnergyDialog,
  CollectionInfoDialog,
  InfiniteEnergyDialog,
  OrderItemWidget,
  OrderGuide,
};
struct ItemInfoClickTe {
  static constexpr Route kRoute{"item_info_click_te"};
  FIELDS((std::string, item_id), (ItemInfoSource, source_from), (int, has_dailyoffer),
         (std::string, has_dailyoffer_item_list), (std::string, dailyoffer_gem_list),
         (std::optional<std::string>, click_order_id))
};

/// The player chose a look for a task. `duration` is in seconds with two decimals.
struct TaskChoice {
  static constexpr Route kRoute{"task_choice", true, true, ""};
  FIELDS((std::string, duration), (int, three_choice_choose), (int, choice1_clicktimes), (int, choice2_clicktimes),
         (int, choice3_clicktimes), (int, has_ad_button), (int, high_level_choose), (int, has_high_level_choice),
         (int, task_choice_task_id))
};

/// `order_category` is "auto", "other" or "tinyOrder".
struct OrderRecordFinish {
  static constexpr Route kRoute{"order_record_finish"};
  FIELDS((int, id), (int, duration), (std::string, is_finish_limit_time, "0"), (int, self_order_value),
         (int, self_order_reward_coin), (std::string, self_order_items), (std::string, order_category),
         (std::string, dr_order_config_json), (int, has_bag_item), (std::optional<std::string>, strategy_id),
         (std::optional<std::string>, unique_id), (std::optional<std::string>, heartbeat_order_triger_type2),
         (std::optional<std::string>, pre_orderid), (std::optional<std::string>, pre_ordervalue),
         (std::optional<std::string>, pre_orderitems), (std::optional<std::string>, heartbeat_item_list))
};

/// What the attribution service knows about this install.
struct SelfAttribution {
  static constexpr Route kRoute{"self_attribution", true, true, ""};
  FIELDS((std::string, media_source), (std::string, campaign), (std::string, idf), (std::string, order_num),
         (std::string, appstore_media_source), (std::string, book_id))
};
inline void ThinkingUserSelfAttribution(const SelfAttribution& found) {
  UserSet({{"appstore_media_source", found.appstore_media_source},
           {"book_id", found.book_id},
           {"campaign", found.campaign},
           {"idf", found.idf},
           {"media_source", found.media_source},
           {"order_num", found.order_num}});
}

// Events with fewer values

inline constexpr SdkEvent CoinActivityBegin{"coin_activity_begin"};
inline constexpr SdkEvent CoinActivityShow{"coin_activity_show"};
inline constexpr SdkEvent CatActivityBegin{"cat_activity_begin"};
inline constexpr Event ChooseItemFeature{
    "choose_item_feature_new", kCommon,       Text{"unique_id"}, Text{"circle_times"}, Text{"items"},
    Text{"result_item"},       Text{"action"}};
inline constexpr Event HeartbeatOrderTriggerJudge{"heartbeat_order_trigger_judge_new", kCommon,
                                                  Number{"latest_order_num"}, Number{"hit_order_num"}};
inline constexpr TrackedEvent DiversionPageShow{"diversion_page_show", Text{"process_id"}};
inline constexpr TrackedEvent DiversionPageClick{"diversion_page_click", Text{"process_id"}};
inline constexpr TrackedEvent DiversionTaskProcessFinish{"diversion_task_process_finish", Text{"process_id"},
                                                         Text{"error"}};
inline constexpr Event DailyOfferRefreshNoticeShow{"daily_offer_refresh_notice_show_new", kCommon};
inline constexpr TrackedEvent EnergyAssistOpen{"energy_assist_open"};
inline constexpr TrackedEvent EnergyAssistClose{"energy_assist_close"};
inline constexpr TrackedEvent EnergyAssistRegularly{"energy_assist_regularly", Number{"time_duration"},
                                                    Number{"cost_num"}};

// Never sent: analysts know these events, but nothing in the game triggers them

inline constexpr SdkEvent CatActivityShow{"cat_activity_show"};

}  // namespace game::TLog
