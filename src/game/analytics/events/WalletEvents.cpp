#include "game/analytics/events/WalletEvents.h"

#include "engine/base/values/Contains.h"
#include "game/analytics/events/Labels.h"

namespace game::TLog {
namespace {

// Keep the trailing spaces: existing reports expect exactly these labels.

// Codes are CoinTransferScene.
constexpr Label kCoinGet[] = {
    {0, "金币棋子获得-{0}"}, {1, "订单奖励-{0}"},  {2, "其他"},          {3, "其他"},
    {4, "礼包获得-{0}"},     {5, "礼包获得-{0}"},  {6, "大转盘获得"},    {7, "卖棋子获得"},
    {8, "EndlessGift"},      {9, "猫咪喂食 "},     {10, "礼包获得-{0}"}, {11, "礼包获得-{0}"},
    {12, "GamePass"},        {13, "礼包获得-{0}"}, {14, "礼包获得-{0}"}, {21, "任务"},
    {22, "金币竞赛获得"},    {23, "滑雪活动获得"}, {24, "GamePass2.0"},  {25, "分支剧情"},
};

// Codes of the next two are DiamondTransferScene

constexpr Label kDiamondGet[] = {
    {1, "钻石棋子获得-{0}"},    {2, "礼包获得-{0}"},     {4, "礼包获得-{0}"},   {5, "礼包获得-{0}"},
    {6, "商店获得-{0}"},        {7, "大转盘获得"},       {8, "图鉴获得"},       {9, "章节奖励获得"},
    {10, "DailyChallenge获得"}, {11, "EndlessGift获得"}, {30, "活动获得-{0}"},  {31, "礼包获得-{0}"},
    {32, "礼包获得-{0}"},       {33, "gamepass获得"},    {34, "levelpass获得"}, {35, "商店获得-{0}"},
    {36, "商店获得-{0}"},       {37, "礼包获得-{0}"},    {38, "活动获得-{0}"},  {42, "GamePass2.0获得"},
    {43, "分支剧情获得"},       {44, "春游活动获得"},
};

constexpr Label kDiamondCost[] = {
    {21, "跳过资源盒CD"}, {22, "戳破bubble "},  {23, "商城购买-{0}"},   {24, "购买daily offer"}, {25, "购买背包格子"},
    {26, "跳过资源盒CD"}, {27, "剧情任务消耗"}, {29, "刷新三选一道具"}, {41, "体力不足界面"},    {46, "详情页购买"},
};

// Codes are PowerSceneType.
constexpr Label kEnergyGet[] = {
    {1001, "升级奖励"},
    {1002, "首次体力不足免费赠送的体力"},
    {1003, "体力棋子获取的体力-{0}"},
    {1004, "置灰道具合成换算的体力"},
    {1005, "大转盘获得的体力"},
    {1006, "章节奖励获得"},
    {1007, "置灰道具合成换算的体力"},
    {1010, "初始体力"},
    {1011, "猫咪活动"},
    {1012, "GamePass获得"},
    {1013, "LevelPass获得"},
    {1014, "金币竞赛获得"},
    {1015, "滑雪活动获得"},
    {1016, "GamePass2.0获得"},
    {1017, "春游活动获得"},
    {1021, "分支剧情获得"},
    {2001, "礼包获得的体力-{0}"},
    {2002, "礼包获得的体力-{0}"},
    {2003, "礼包获得的体力-{0}"},
    {2004, "礼包获得的体力-{0}"},
    {2005, "礼包获得的体力-{0}"},
    {2006, "商店体力不足-{0}"},
    {2008, "体力不足ui界面-{0}"},
    {2012, "EndlessGift"},
    {2013, "商城获得的体力-{0}"},
    {2014, "商城获得的体力-{0}"},
    {3001, "时间自动恢复的体力"},
    {4001, "其他-{0}"},
};
// Energy from these sources is not reported.
constexpr int kUnreportedEnergy[] = {1008, 1009, 2007, 2011};

}  // namespace

void ThinkingCoinGet(int amount, Code scene, std::string_view detail, int fromOrderId) {
  constexpr SdkEvent kSdk{"coin_get", Number{"amount"}, Number{"from_order_id"}, Text{"change_scene"}};
  constexpr Event kRecord{"coin_get_new", kCommon, Number{"amount"}, Text{"change_scene"}};
  kSdk(amount, fromOrderId, LabelOf(kCoinGet, scene, detail));
  kRecord(amount, CodeAndDetail(scene, detail));
}

void ThinkingCoinCost(int amount, Code scene) {
  constexpr SdkEvent kSdk{"coin_cost", Number{"amount"}, Text{"change_scene"}};
  constexpr Event kRecord{"coin_cost_new", kCommon, Number{"amount"}, Number{"change_scene"}};
  constexpr int kTask = 21;
  const bool task = scene.value == kTask;
  kSdk(amount, task ? "完成任务" : "其他");  // a finished task, or other
  kRecord(amount, task ? 1 : 2);
}

void ThinkingDiamondGet(int amount, Code scene, std::string_view sceneDetail, std::string_view detail) {
  constexpr SdkEvent kSdk{"diamond_get", Number{"amount"}, Text{"change_scene"}, Text{"change_scene_detail"},
                          Text{"change_scene_origin"}};
  constexpr Event kRecord{"diamond_get_new", kCommon, Number{"amount"}, Text{"change_scene"},
                          Text{"change_scene_detail"}};
  const std::string origin = CodeAndDetail(scene, sceneDetail);
  kSdk(amount, LabelOf(kDiamondGet, scene, sceneDetail), detail, origin);
  kRecord(amount, origin, detail);
}

void ThinkingDiamondCost(int amount, Code scene, std::string_view sceneDetail, std::string_view detail) {
  constexpr SdkEvent kSdk{"diamond_cost", Number{"amount"}, Text{"change_scene"}, Text{"change_scene_detail"}};
  constexpr Event kRecord{"diamond_cost_new", kCommon, Number{"amount"}, Text{"change_scene"},
                          Text{"change_scene_detail"}};
  kSdk(amount, ThinkingGetDiamondCostSourceStr(scene, sceneDetail), detail);
  kRecord(amount, CodeAndDetail(scene, sceneDetail), detail);
}

std::string ThinkingGetDiamondCostSourceStr(Code scene, std::string_view detail) {
  return LabelOf(kDiamondCost, scene, detail);
}

void ThinkingEnergyGet(int amount, Code scene, std::string_view detail) {
  constexpr SdkEvent kSdk{"energy_get", Number{"amount"}, Text{"change_scene"}, Text{"change_scene_origin"}};
  constexpr Event kRecord{"energy_get_new", kCommon, Number{"amount"}, Text{"change_scene"}};
  if (engine::Contains(kUnreportedEnergy, scene.value)) return;
  const std::string origin = CodeAndDetail(scene, detail);
  kSdk(amount, LabelOf(kEnergyGet, scene, detail), origin);
  kRecord(amount, origin);
}

void DiamondUse(std::string_view sourceType, int count) {
  constexpr Event kRecord{"diamond_use", kMatchLevel, kChapter, Number{"num"}, TextIfAny{"source_type"}};
  kRecord(count, sourceType);
}

void GemLackShow() {
  constexpr Event kRecord{"gem_lack_show", kCommon};
  kRecord();
}

void GemLackShow(int isDrainageOpen, int drainageType) {
  constexpr Event kRecord{"gem_lack_show", kCommon, Number{"is_drainage_open"}, Number{"drainage_type"}};
  kRecord(isDrainageOpen, drainageType);
}

}  // namespace game::TLog
