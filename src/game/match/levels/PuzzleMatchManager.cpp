#include "game/match/levels/PuzzleMatchManager.h"

#include <algorithm>

#include "engine/base/run/DateTime.h"
#include "engine/base/run/PerRun.h"
#include "game/analytics/records/Facts.h"

namespace game {
namespace {

using engine::Preferences;

constexpr auto kNextLevel = "next_level", kFirstOpenDate = "app_first_open_date";

engine::PerRun<int> selected, restarts;

void SetDefault(const char* key, int value) {
  if (!Preferences::Instance().HasKey(key)) Preferences::Instance().SetInt(key, value);
}

}  // namespace

void PuzzleMatchManager::Init() {
  Preferences& preferences = Preferences::Instance();
  if (!preferences.HasKey(kFirstOpenDate)) {
    preferences.SetString(kFirstOpenDate, engine::DateTime::Now().ToText("yyyy-MM-dd"));
  }
  for (const char* key : {"sound_enabled", "music_enabled", "notifications_enabled"}) SetDefault(key, 1);
  Facts::Instance().Provide("match_level", CurrentLevel);
  InitLevelData();
}

int PuzzleMatchManager::CurrentLevel() {
  return Preferences::Instance().GetInt(kNextLevel, 1);
}

void PuzzleMatchManager::SetCurrentLevel(int level) {
  if (level < 1) return;
  *restarts = 0;
  Preferences::Instance().SetInt(kNextLevel, level);
}

int PuzzleMatchManager::MaxCrossLevel() {
  return std::max(Preferences::Instance().GetInt(kNextLevel) - 1, 0);
}

int PuzzleMatchManager::LastSelectedLevel() {
  return *selected;
}

void PuzzleMatchManager::SelectLevel(int level) {
  *selected = level;
}

void PuzzleMatchManager::InitLevelData() {
  SelectLevel(CurrentLevel());
}

int PuzzleMatchManager::LevelGoalRestartCnt() {
  return *restarts;
}

void PuzzleMatchManager::CountRestart() {
  ++*restarts;
}

int PuzzleMatchManager::GetLevelCurrentFailTimes(int newTimes) {
  const std::string key = "Level_Current_Fail_Times" + std::to_string(CurrentLevel());
  const int times = Preferences::Instance().GetInt(key) + newTimes;
  Preferences::Instance().SetInt(key, times);
  return times;
}

std::string PuzzleMatchManager::FirstOpenDate() {
  return Preferences::Instance().GetString(kFirstOpenDate);
}

}  // namespace game
