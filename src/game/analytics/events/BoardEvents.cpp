#include <algorithm>

#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/Labels.h"
#include "game/analytics/events/OrderEvents.h"
#include "game/analytics/events/SourceKeys.h"

namespace game::TLog {
namespace {

// Keep the trailing spaces: existing reports expect exactly these labels.

using From = TDGetSourceKey;

// Codes are Cooldowns::CDEnd.
constexpr Label kCoolDownEnds[] = {{1, "钻石"}, {2, "广告"},       {3, "戳"},      {4, "自然"},
                                   {5, "Free"}, {6, "合并资源盒"}, {7, "CD加速器"}};

constexpr Label kItemGet[] = {
    {From::OrderReward, "订单奖励-{0}"},
    {From::Mall, "商城获得-{0} "},
    {From::LevelReward, "等级奖励获得"},
    {From::LevelPass, "Levelpass免费获得"},
    {From::TaskReward, "任务奖励获得"},
    {From::TreasureBox, "百宝箱获得"},
    {From::ThreeSelectOne, "三选一道具获得"},
    {From::LuckyWheel, "大转盘获得"},
    {From::HotBalloon, "热气球获得"},
    {From::GamePass1, "gamepass免费获得"},
    {From::Activity, "活动获得-{0}"},
    {From::DailyBonus, "daily bonus获得"},
    {From::DailyOffer, "daily offer 获得"},
    {From::SeniorExt, "合成高级棋子额外送的"},
    {From::BubbleBurstByOverTime, "气泡自动消失产出的-{0}"},
    {From::ResBox, "资源盒产出-{0}"},
    {From::BubbleBurstByAd, "广告戳破气泡获得的"},
    {From::BubbleBurstByDiamond, "钻石戳破气泡获得的"},
    {From::MergeSpecial, "非普通棋子合成产出"},
    {From::RevertChess, "撤回棋子"},
    {From::GamePass2, "GamePass2.0获得"},
    {From::BranchStory, "分支剧情"},
};

constexpr Label kItemUse[] = {{ChessUseScene::OnUse, "使用"},
                              {ChessUseScene::OnDelete, "删除 "},
                              {ChessUseScene::OnSale, "卖掉道具"},
                              {ChessUseScene::OnMerge, "合成新棋子"},
                              {ChessUseScene::OnOrder, "完成订单"},
                              {ChessUseScene::OnClip, "被剪刀减掉"},
                              {ChessUseScene::OnTask, "完成剧情道具任务"},
                              {ChessUseScene::OnBranchStory, "完成分支剧情"}};

constexpr int kMilliseconds = 1000;

void AddHeartbeat(const CreatedOrder& order, Properties& properties) {
  if (!order.heartbeat) return;
  properties["heartbeat_order_triger_type2"] = AsText(order.heartbeat->trigger);
  properties["pre_orderid"] = order.heartbeat->preOrderId;
  properties["pre_ordervalue"] = order.heartbeat->preOrderValue;
  properties["pre_orderitems"] = order.heartbeat->preOrderItems;
  properties["heartbeat_item_list"] = order.heartbeat->itemList;
  properties["unique_id"] = order.heartbeat->uniqueId;
}

}  // namespace

std::string_view NameOf(StrategyID strategy) {
  constexpr std::string_view kNames[] = {"zombie", "origin", "pre_trigger", "heartbeat_order"};
  return kNames[static_cast<int>(strategy)];
}

void MergePageShow(std::string_view sourceType, int /*taskId*/) {
  constexpr Event kRecord{"merge_page_show", kCommon, Text{"source_type"}};
  kRecord(sourceType);
}

void InfoClick(std::string_view configId, Code action) {
  constexpr Event kRecord{"info_click", kCommon, Number{"type"}, Text{"ID"}};
  kRecord(action.value, configId);
}

void CdFeature(const CoolDown& coolDown) {
  constexpr Event kRecord{"cd_feature",       kCommon,           Text{"ID"},         Number{"cd_ms"},
                          Number{"cd_left"},  Number{"diamond"}, Number{"gem_cost"}, Number{"cd_level"},
                          Number{"cd_times"}, Text{"unique_id"}, Number{"action"}};
  constexpr int kPaid = 1;
  const int gems = coolDown.result == kPaid ? coolDown.gemCost : 0;
  kRecord(coolDown.configId, int64_t{coolDown.total} * kMilliseconds, coolDown.left * kMilliseconds, coolDown.price,
          gems, std::max(coolDown.level, 0), coolDown.times < 0 ? 1 : coolDown.times, coolDown.uniqueId,
          coolDown.result);
  Send(CdFeatureEndTe{.item_id = coolDown.configId,
                      .cd_level = coolDown.level,
                      .cd_times = coolDown.times,
                      .cd_start_cd = coolDown.total,
                      .cd_start_gem = coolDown.price,
                      .cd_unlock_cdleft = static_cast<int>(coolDown.left),
                      .cd_unlock_gem = gems,
                      .action2 = GetCDReasonStr(coolDown.result)});
}

void CdFeatureStart(std::string_view configId, int total, int price, int level, int times, std::string_view uniqueId) {
  constexpr TrackedEvent kRecord{"cd_feature_start", Text{"ID"},        Number{"cd_ms"},  Number{"cd_level"},
                                 Number{"cd_times"}, Number{"diamond"}, Text{"unique_id"}};
  kRecord(configId, int64_t{total} * kMilliseconds, std::max(level, 0), std::max(times, 1), price, uniqueId);
}

std::string GetCDReasonStr(Code reason) {
  return LabelOf(kCoolDownEnds, reason);
}

void BubbleFeatures(const Bubble& bubble) {
  constexpr Event kRecord{"bubble_feature",
                          kCommon,
                          Text{"source"},
                          Number{"cd_ms"},
                          Number{"cd_left"},
                          Number{"diamond"},
                          Choice{"is_click", "1", "0"},
                          Number{"result"},
                          Text{"unique_id"},
                          Choice{"has_ad_button", "1", "0"},
                          Number{"action"},
                          Number{"action_result"},
                          Text{"bubble_type"},
                          Text{"finish_order_id"},
                          Text{"merge_result_item"},
                          Text{"bubble_type_new"},
                          TextIfAny{"complete_bubble_path"},
                          TextIfAny{"bubble_rate_type"}};
  const bool plain = bubble.type <= 0;
  const std::string_view type = BubbleType(bubble.type);
  kRecord(bubble.configId, int64_t{bubble.total} * kMilliseconds, bubble.left * kMilliseconds, bubble.price,
          bubble.skipped, bubble.result, bubble.uniqueId, bubble.hasAdButton, bubble.action, bubble.actionResult,
          type == "null" ? "normal" : type, bubble.finishOrderId, bubble.mergeResultItem, BubbleTypeNew(bubble.type),
          plain ? "" : bubble.mustLink, plain ? "" : bubble.rate);
}

void ThinkingItemGet(std::string_view itemId, std::string_view bigType, Code source, std::string_view sourceDetail) {
  constexpr SdkEvent kSdk{"item_get", Text{"item_id"}, Text{"item_type"}, Text{"item_source"}};
  kSdk(itemId, BigTypeGet(bigType), LabelOf(kItemGet, source, sourceDetail));
}

void ItemGetNew(std::string_view itemId, std::string_view bigType, Code source, std::string_view sourceDetail,
                Producer producer) {
  constexpr Event kRecord{"item_get_new",        kCommon, Text{"item_id"}, Text{"item_type"}, Text{"item_source"},
                          TextIfAny{"unique_id"}};
  kRecord(itemId, BigTypeGet(bigType), CodeAndDetail(source, sourceDetail), producer.id);
}

void ThinkingItemCost(std::string_view itemId, std::string_view bigType, int count, Code useScene) {
  constexpr SdkEvent kSdk{"item_cost", Text{"item_id"}, Text{"item_type"}, Number{"item_num"}, Text{"use_scene"}};
  kSdk(itemId, BigTypeGet(bigType), count, LabelOf(kItemUse, useScene));
}

void ItemCostNew(std::string_view itemId, std::string_view bigType, int count, Code useScene, Code itemFrom,
                 int originClickTimes, int leftClickTimes) {
  constexpr Event kRecord{"item_cost_new",          kCommon,
                          Text{"item_id"},          Text{"item_type"},
                          Number{"item_num"},       Number{"item_source"},
                          Number{"item_from"},      Number{"origin_clicktimes"},
                          Number{"left_clicktimes"}};
  kRecord(itemId, BigTypeGet(bigType), count, useScene.value, itemFrom.value, originClickTimes, leftClickTimes);
}

std::string BigTypeGet(std::string_view bigType) {
  return bigType.find(',') == bigType.npos ? std::string(bigType) : "9";
}

void OrderRecordCreate(const CreatedOrder& order) {
  Properties properties;
  AddBasicParams(properties);
  properties["id"] = AsText(order.id);
  properties["items"] = AsText(order.items);
  properties["merge_order_type"] = AsText(order.type);
  properties["merge_sorting"] = AsText(order.sorting);
  properties["item_reward"] = order.rewardItems;
  properties["item_coin"] = AsText(order.coins);
  properties["strategy_id"] = NameOf(order.strategy);
  properties["goal_value"] = AsText(order.goalValue);
  AddHeartbeat(order, properties);
  if (!order.rowAsJson.empty()) {
    properties["order_category"] = order.category;
    properties["dr_order_config_json"] = order.rowAsJson;
  }
  Record("order_record_create", std::move(properties));
}

void ThinkingOrderRecordCreate(const CreatedOrder& order) {
  Properties properties{{"merge_order_id", AsText(order.id)},     {"merge_order_type", AsText(order.type)},
                        {"merge_sorting", AsText(order.sorting)}, {"items", AsText(order.items)},
                        {"item_coin", AsText(order.coins)},       {"goal_value", AsText(order.goalValue)},
                        {"order_category", order.category},       {"strategy_id", std::string(NameOf(order.strategy))}};
  AddHeartbeat(order, properties);
  TDAnalyticsHelper::Track("order_record_create", std::move(properties));
}

}  // namespace game::TLog
