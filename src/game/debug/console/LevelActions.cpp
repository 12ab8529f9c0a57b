#include <algorithm>
#include <utility>

#include "engine/base/text/Format.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/net/NetManager.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/debug/console/DeskActions.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/LevelStrategyManager.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/prizes/ConsecutiveSuccessHelper.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/curtain/SceneTransition.h"

namespace game {
namespace {

void SkipLevel(const TesterInput& input) {
  const int level = input.Text().empty() ? PuzzleMatchManager::LastSelectedLevel() + 1 : input.Number();
  PuzzleMatchManager::SelectLevel(level);
  PuzzleMatchManager::SetCurrentLevel(level);
  PuzzleMatchManager::NoRepeatMaxCrossLevel.Set(level);
  DebugLogHelper::LogCommond(engine::Format("跳转关卡到{0}", level));
}

void SetMaxLevel(const TesterInput& input) {
  LevelConfigManager::Instance().SetMaxCycleLevelIndex(input.Number());
  DebugLogHelper::LogCommond(engine::Format("设置最大关卡循环数为{0}", input.Number()));
}

void AddBoardBoosters(int amount) {
  for (const auto booster :
       {CandyBoosterType::BoardHorizontalBomb, CandyBoosterType::BoardRoundBomb, CandyBoosterType::BoardColorBomb}) {
    BoosterHelper::AddAmount(booster, amount, "debug");
  }
}

// Sets the difficulty of the next level, as the server could: 1 or no text for hard, 2 for very hard, 0 for normal.
void MakeLevelHard(const TesterInput& input) {
  const int position = input.Text().empty() ? 1 : input.Number();
  LevelDynamicStrategyData strategy{.enable = position > 0, .version = 2, .user_config = DynamicStrategyUserConfig()};
  strategy.level_config = {{.id = LevelConfigManager::GetMapLevel(PuzzleMatchManager::CurrentLevel()),
                            .hard_num = std::max(LevelStrategyManager::UserPower(), 0),
                            .position = position,
                            .show_next = 1}};
  LevelStrategyManager::UpdateDynamicStrategy(std::move(strategy));
}

void GoToLevels(const TesterInput& input) {
  constexpr float kBehindCurtain = 0.1f;
  input.CloseScreen();
  SceneTransition::Instance().PerformTransition(SceneKey::CandyGame, kBehindCurtain,
                                                [](const std::string& scene) { ProcedureBase::SwitchScene(scene); });
}

// Asks the server for new levels and reloads the level configuration at once.
void AskForLevels(const char* failed) {
  NetManager::Post("/a/vx/open/whitelist/cat").Fail([failed](auto&) { DebugLogHelper::LogCommond(failed); });
  LevelConfigManager::Instance().LoadConfig();
}

void GetLevel(const TesterInput&) {
  if (ABTestHelper::Instance().AllowRemoteLevel()) return AskForLevels("远程关卡下发请求失败");
  DebugLogHelper::LogCommond("远程关卡下发请求失败,请先打开允许开关");  // asks the tester to allow remote levels first
}

constexpr TesterAction kLevels[] = {
    {"SkipLevel", SkipLevel},
    {"SetMaxLevel", SetMaxLevel},
    {"LoadLevelConfig", [](const TesterInput&) { LevelConfigManager::Instance().LoadConfig(); }},
    {"AddBoardBooster", [](const TesterInput&) { AddBoardBoosters(1); }},
    {"ClearBoardBooster", [](const TesterInput&) { AddBoardBoosters(-999); }},
    {"AddConsecutiveSuccessCount",
     [](const TesterInput& input) { ConsecutiveSuccessHelper::AddSuccessCount(input.Number()); }},
    {"ChangeUserPower", [](const TesterInput& input) { LevelStrategyManager::SetUserPower(input.Number()); }},
    {"MakeLevelHard", MakeLevelHard},
    {"DirectStartGame", GoToLevels},
    {"OnClickToGetLevel", GetLevel},
    {"OnClickSettingBonusVersion", [](const TesterInput&) { AskForLevels("bonus关卡版本设置失败"); }},
    {"OnClickAddCoinMatchAiSpeed",
     [](const TesterInput& input) { CoinMatchManager::Instance().AiSpeed = input.Number(); }},
    {"OnClickCoinMatchAiNum", [](const TesterInput& input) { CoinMatchManager::Instance().AiNum = input.Number(); }},
    {"OnClickCoinMatchRound", [](const TesterInput& input) { CoinMatch().SetRound(input.Number()); }},
};

}  // namespace

std::span<const TesterAction> DeskActions::Levels() {
  return kLevels;
}

std::string DeskActions::DescribeStrategy() {
  using namespace LevelStrategyManager;
  const int level = LevelConfigManager::GetMapLevel(PuzzleMatchManager::CurrentLevel());
  const int offset = GetStrategyStepsOffset(level), power = UserPower(), hard = GetLevelHardNum(level);
  std::string text = engine::Format(offset < 0 ? "Step:{0}" : "Step:+{0}", offset);
  text += GetLevelMode(level, true) == LevelMode::Hard ? " 困难" : " 普通";
  if (power < 0 || !IsDynamicStrategyV2Enable()) return text;
  return text + engine::Format(hard < power ? " {0}>{1}" : " {0}<={1}", power, hard);
}

}  // namespace game
