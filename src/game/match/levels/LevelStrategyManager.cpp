#include "game/match/levels/LevelStrategyManager.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/net/NetManager.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/ThreeMatchProxy.h"

namespace game {
namespace {

using LevelConfig = DynamicStrategyLevelConfig;
using UserConfig = DynamicStrategyUserConfig;

ThreeMatchModel& Model() {
  return ThreeMatch().Model();
}

bool IsVersion(int version) {
  return LevelStrategyManager::IsDynamicStrategyEnable() && Model().levelDynamicStrategy->version == version;
}

// Returns nullptr if the strategy doesn't change the level.
const LevelConfig* FindConfig(int mappingLevel) {
  if (!LevelStrategyManager::IsDynamicStrategyEnable()) return nullptr;
  const auto& levels = Model().levelDynamicStrategy->level_config;
  const auto found =
      std::find_if(levels.begin(), levels.end(), [=](const LevelConfig& level) { return level.id == mappingLevel; });
  return found == levels.end() ? nullptr : &*found;
}

// Returns what the server wants for the next level, or nullptr unless the strategy has version 3.
const LevelStrategyResult* Result() {
  const auto& result = Model().levelStrategyResult;
  return IsVersion(3) && result ? &*result : nullptr;
}
const LevelStrategyResult* ResultFor(int mapLevel) {
  const LevelStrategyResult* result = Result();
  return result && result->level_id == mapLevel ? result : nullptr;
}
const LevelStrategyResult* ResultWith(int combo) {
  const LevelStrategyResult* result = Result();
  return result && result->combo == combo ? result : nullptr;
}
constexpr int kPromote = 1, kInhibit = 2;

// Changes the player's power by that value. Only version 2 has a power.
void AddPowerOf(int UserConfig::*step) {
  if (!IsVersion(2)) return;
  if (const auto& user = Model().levelDynamicStrategy->user_config) {
    LevelStrategyManager::AddUserPower((*user).*step);
  }
}

bool Matches(const LevelStrategyPredict& predicted, int status, bool purchaseBooster, bool useBooster, int leftMoves) {
  const auto& action = predicted.action;
  return action && action->status == status && action->purchase_booster == int{purchaseBooster} &&
         action->use_booster == int{useBooster} && action->remain_limit <= leftMoves;
}

void Take(const std::optional<LevelStrategyResult>& result) {
  ThreeMatch().SetLevelStrategyResult(result);
  if (!result) return;
  DebugLogHelper::RawLogCommond(engine::Format("combo={0}, mode={1}, moves={2}, percent={3}, promote_rate={4}",
                                               result->combo, result->mode, result->inhibition_moves,
                                               result->inhibition_percent, result->promote_rate));
  if (result->live_num >= 1) ThreeMatch().SetUserPowerV3(result->live_num);
  ThreeMatch().SetUserLayer(result->layer);
}

}  // namespace

bool LevelStrategyManager::IsDynamicStrategyEnable() {
  const auto& strategy = Model().levelDynamicStrategy;
  return strategy && strategy->enable;
}

bool LevelStrategyManager::IsDynamicStrategyV2Enable() {
  return IsVersion(2);
}

bool LevelStrategyManager::IsDynamicStrategyV3Enable() {
  return IsVersion(3);
}

void LevelStrategyManager::UpdateDynamicStrategy(std::optional<LevelDynamicStrategyData> data) {
  ThreeMatch().SetLevelDynamicStrategy(std::move(data));
  const auto& strategy = Model().levelDynamicStrategy;
  if (IsDynamicStrategyEnable() && strategy->user_config && Model().userPower < 0) {
    SetUserPower(strategy->user_config->power_info);
  }
}

// ---- the level

bool LevelStrategyManager::ShowNext(int mappingLevel) {
  const LevelConfig* level = FindConfig(mappingLevel);
  return !level || level->show_next > 0;
}

int LevelStrategyManager::GetPosition(int mappingLevel) {
  const LevelConfig* level = FindConfig(mappingLevel);
  return level ? level->position : 0;
}

int LevelStrategyManager::GetLevelHardNum(int mappingLevel) {
  const LevelConfig* level = IsVersion(2) && UserPower() >= 0 ? FindConfig(mappingLevel) : nullptr;
  return level ? level->hard_num : -1;
}

LevelMode LevelStrategyManager::GetLevelMode(int mappingLevel, bool useTestLevelMode) {
  constexpr int kNormal = 1, kHard = 2;
  const int test = useTestLevelMode ? ABTestHelper::Instance().LevelModeForTest() : 0;
  if (test == kNormal) return LevelMode::Normal;
  if (test == kHard) return LevelMode::Hard;
  if (const LevelStrategyResult* result = Result()) return result->mode == "hard" ? LevelMode::Hard : LevelMode::Normal;
  const LevelConfig* level = IsVersion(2) && UserPower() >= 0 ? FindConfig(mappingLevel) : nullptr;
  return level && UserPower() <= level->hard_num ? LevelMode::Hard : LevelMode::Normal;
}

LevelStrategyManager::Steps LevelStrategyManager::GetRealSteps(int originSteps, int mapLevel, int level) {
  const std::string key =
      engine::Format("shown_steps_in_level_{0}_{1}", LevelConfigManager::Instance().LevelVersion(), level);
  const int shown = engine::Preferences::Instance().GetInt(key);
  Steps steps{originSteps};
  if (const LevelConfig* config = FindConfig(mapLevel)) {
    steps.strategyStepsOffset = config->step_change;
    steps.count += config->step_change;
  }
  if (const LevelStrategyResult* result = ResultFor(mapLevel)) {
    steps.strategyStepsOffset += result->step_change;
    steps.count = std::max(steps.count + result->step_change, result->step_limit);
  }
  if (shown < 1) {
    engine::Preferences::Instance().SetInt(key, steps.count);
  } else if (engine::Preferences::Instance().GetInt("levelStrateygToggle") != 1) {
    steps.count = shown;
  }
  return steps;
}

int LevelStrategyManager::GetStrategyStepsOffset(int mapLevel) {
  const LevelConfig* config = FindConfig(mapLevel);
  const int offset = config ? config->step_change : 0;
  const LevelStrategyResult* result = ResultFor(mapLevel);
  return result ? std::max(offset + result->step_change, result->step_limit) : offset;
}

// ---- how freely one match leads to the next

bool LevelStrategyManager::UseInhibitionCombo() {
  return ResultWith(kInhibit);
}

bool LevelStrategyManager::UsePromoteCombo() {
  return ResultWith(kPromote);
}

int LevelStrategyManager::InhibitionComboMoves() {
  const LevelStrategyResult* result = ResultWith(kInhibit);
  return result ? result->inhibition_moves : 0;
}

int LevelStrategyManager::InhibitionComboPercent() {
  const LevelStrategyResult* result = ResultWith(kInhibit);
  return result ? result->inhibition_percent : 0;
}

float LevelStrategyManager::PromoteHighRate() {
  const LevelStrategyResult* result = ResultWith(kPromote);
  return result ? static_cast<float>(result->promote_rate) : 1;
}

int LevelStrategyManager::PromoteType() {
  const LevelStrategyResult* result = ResultWith(kPromote);
  return result ? result->promote_rate_control_type : -1;
}

// ---- the player's power

int LevelStrategyManager::UserPower() {
  return Model().userPower;
}

void LevelStrategyManager::SetUserPower(int power) {
  ThreeMatch().SetUserPower(power);
}

void LevelStrategyManager::AddUserPower(int add) {
  if (!IsVersion(2) || UserPower() < 0) return;
  const auto& user = Model().levelDynamicStrategy->user_config;
  if (user) SetUserPower(std::min(std::max(UserPower() + add, user->power_min), user->power_max));
}

void LevelStrategyManager::UpdateUserPowerOnLevelSuccess() {
  AddPowerOf(&UserConfig::power_win_cut);
}

void LevelStrategyManager::UpdateUserPowerOnLevelFail(int mappingLevel, int failTimes) {
  const LevelConfig* level = FindConfig(mappingLevel);
  if (level && failTimes >= level->fail_time) AddPowerOf(&UserConfig::power_lose_add);
}

void LevelStrategyManager::UpdateUserPowerOnUseItem() {
  AddPowerOf(&UserConfig::power_user_tools);
}

void LevelStrategyManager::UpdateUserPowerOnAddStep() {
  AddPowerOf(&UserConfig::power_add_step);
}

// ---- after a level

void LevelStrategyManager::LevelStrategyAction() {
  NetManager::Post<LevelStrategyPredictData>("/a/vx/open/level-strategy/action")
      .Then([](const NetResponse<LevelStrategyPredictData>& answer) {
        if (answer.IsSucceed()) ThreeMatch().SetLevelStrategyPredictData(answer.data);
      })
      .Fail([](const std::string& error) {
        engine::Log::Warning("can't get the forecast for the next levels: " + error);
      });
}

void LevelStrategyManager::CalculateResult(int status, bool purchaseBooster, bool useBooster, int leftMoves) {
  const auto& data = Model().levelStrategyPredictData;
  if (!data) return;
  if (data->predict.empty()) return ThreeMatch().SetLevelStrategyResult(data->default_result);
  const LevelStrategyPredict* best = nullptr;
  int most = 0;
  for (const LevelStrategyPredict& predicted : data->predict) {
    if (!Matches(predicted, status, purchaseBooster, useBooster, leftMoves)) continue;
    if (predicted.action->remain_limit < most) continue;
    most = predicted.action->remain_limit;
    best = &predicted;
  }
  Take(best && best->result ? best->result : data->default_result);
}

}  // namespace game
