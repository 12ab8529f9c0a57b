#include "game/analytics/health/GameStartTimerLogger.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/PerRun.h"
#include "engine/scene/SceneObject.h"
#include "engine/store/Preferences.h"
#include "framework/outside/Outside.h"
#include "game/analytics/health/UsageAnalytics.h"

namespace game {
namespace {

/// What the service takes for a phase that nobody measures, in milliseconds.
constexpr const char* kNotMeasured = "1000";

engine::PerRun<engine::Ref<GameStartTimerLogger>> instance;

void Report(std::string_view path, std::initializer_list<const char*> phases, Properties besides = {}) {
  Properties told;
  for (const char* phase : phases) told[std::string_view(phase)] = kNotMeasured;
  for (auto& [key, value] : besides) told[key] = std::move(value);
  told["has_network"] = framework::Outside::Instance().Device().CheckNetworkState() ? "T" : "F";
  UsageAnalytics::Record(path, std::move(told));
}

}  // namespace

void GameStartTimerLogger::OnCreated() {
  if (*instance) return Object().Destroy();
  *instance = this;
  Start(ReportColdStart());
}

void GameStartTimerLogger::OnFrame(float) {
  if (std::exchange(focusRegained_, false)) Report("Game_Start_Timer_Warm_Start", {"android", "corvel"});
}

void GameStartTimerLogger::OnSceneLoaded(int) {
  if (std::exchange(firstSceneLoaded_, true)) Report("Game_Start_Timer_Scene_load", {"scene_load"});
}

engine::Routine GameStartTimerLogger::ReportColdStart() {
  constexpr const char* kFirst = "first_record_time";
  co_await engine::Seconds(2);
  engine::Preferences& preferences = engine::Preferences::Instance();
  Report("Game_Start_Timer_Cold_Start", {"first_activity", "corvel_activity", "quill", "first_frame", "total"},
         {{"corvel_total", AsText(static_cast<float>(engine::Clock::Instance().RealTime()))},
          {"isFirst", preferences.GetInt(kFirst, 1) == 1 ? "T" : "F"}});
  preferences.SetInt(kFirst, 0);
}

}  // namespace game
