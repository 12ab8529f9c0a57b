#include "game/analytics/health/GameStartTimerLogger.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/store/Preferences.h"
#include "framework/outside/Outside.h"
#include "game/analytics/health/UsageAnalytics.h"

namespace game {
namespace {

// A phase of the start: its key in the record and its line in the log.
struct Phase {
  const char *key, *line;
  std::string lasted;  // in milliseconds, unless it is given
};

engine::PerRun<engine::Ref<GameStartTimerLogger>> instance;

void Report(std::string_view path, std::string log, std::initializer_list<Phase> phases, Properties extra = {}) {
  Properties properties;
  for (const Phase& phase : phases) {
    const std::string lasted =
        phase.lasted.empty() ? AsText(GameStartTimerLogger::GetPhaseDuration(path, phase.key)) : phase.lasted;
    properties[std::string_view(phase.key)] = lasted;
    log += "\n" + engine::Format(phase.line, lasted);
  }
  engine::Log::Info(log);
  AddAll(properties, std::move(extra));
  properties["has_network"] = framework::Outside::Instance().Device().CheckNetworkState() ? "T" : "F";
  UsageAnalytics::Record(path, std::move(properties));
}

}  // namespace

void GameStartTimerLogger::OnCreated() {
  if (*instance) return Object().Destroy();
  *instance = this;
  Start(ReportColdStart());
}

void GameStartTimerLogger::OnFrame(float) {
  if (!std::exchange(focusRegained_, false)) return;
  Report("Game_Start_Timer_Warm_Start",
         "Corvel热启动统计(GAME_START_TIMER):", {{"android", "安卓层耗时：{0} "}, {"corvel", "总耗时：{0}"}});
}

double GameStartTimerLogger::GetPhaseDuration(std::string_view, std::string_view) {
  return 1000;
}

void GameStartTimerLogger::StopLoadScene() {
  if (!std::exchange(firstSceneLoaded_, true)) return;
  Report("Game_Start_Timer_Scene_load", "场景加载耗时(GAME_START_TIMER):", {{"scene_load", "总耗时：{0}"}});
}

engine::Routine GameStartTimerLogger::ReportColdStart() {
  constexpr const char* kFirst = "first_record_time";
  co_await engine::Seconds(2);
  engine::Preferences& preferences = engine::Preferences::Instance();
  const auto seconds = static_cast<float>(engine::Clock::Instance().RealTime());
  Report("Game_Start_Timer_Cold_Start", "Corvel冷启动统计(GAME_START_TIMER):",
         {{"first_activity", "初始activity的耗时：{0} "},
          {"corvel_activity", "Corvel Activity耗时： {0} "},
          {"quill", "quill 启动耗时：{0} "},
          {"first_frame", "Corvel 第一帧耗时: {0} "},
          {"total", "总耗时：{0} "},
          {"corvel_total", "Corvel内部统计的总耗时：{0}", AsText(seconds)}},
         {{"isFirst", preferences.GetInt(kFirst, 1) == 1 ? "T" : "F"}});
  preferences.SetInt(kFirst, 0);
}

}  // namespace game
