#include "framework/outside/RemoteValues.h"

#include <chrono>

#include "engine/base/files/Files.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "framework/outside/script/Recorder.h"

namespace framework {
namespace {

constexpr auto kFile = "remote.json";
constexpr auto kActivities = "activity_control_config";

int LocalDay() {
  const int64_t ticks = engine::Clock::Instance().LocalTicks() - engine::kTicksOfUnixEpoch;
  return static_cast<int>(ticks / (24 * 3600 * engine::kTicksPerSecond));
}

std::string DateText(int day) {
  const std::chrono::year_month_day date{std::chrono::sys_days{std::chrono::days{day}}};
  return engine::Format("{0}/{1}/{2}", static_cast<int>(date.year()), static_cast<unsigned>(date.month()),
                        static_cast<unsigned>(date.day()));
}

}  // namespace

const engine::Json& RemoteValues::File() const {
  if (file_) return *file_;
  std::string problem;
  if (const auto text = engine::Files::Instance().Content().Read(kFile)) file_ = engine::ParseJson(*text, problem);
  if (!problem.empty()) engine::Log::Error(std::string(kFile) + ": " + problem);
  if (!file_ || !file_->is_object()) file_ = engine::Json::object();
  return *file_;
}

std::string RemoteValues::Find(const char* part, const std::string& name, const std::string& otherwise) const {
  const engine::Json values = File().value(part, engine::Json::object());
  const auto found = values.find(name);
  if (found == values.end()) return otherwise;
  return found->is_string() ? found->get<std::string>() : found->dump();
}

std::string RemoteValues::Param(const std::string& name, const std::string& otherwise) const {
  return Find("parameters", name, name == kActivities ? ActivityCalendar(LocalDay()) : otherwise);
}

void RemoteValues::Trigger(const std::string& experiment) {
  Recorder::Instance().Record("RemoteValues", "trigger", {{"experiment", experiment}});
}

std::string ActivityCalendar(int day) {
  struct Activity {
    const char* name;
    int caseLevel;
  };
  constexpr Activity kInTurns[] = {
      {"ActivityCatFeed", 6}, {"ActivitySki", 8}, {"ActivityCoinMatch", 7}, {"ActivitySpring", 10}};
  constexpr int kTurns = std::size(kInTurns);
  // The first day of 1970 was a Thursday: weeks counted from there begin the day before an event.
  constexpr int kWeek = 7, kStart = 1, kEnd = 5;

  engine::Json list = engine::Json::array();
  for (int turn = 0; turn < kTurns; ++turn) {
    int week = day / kWeek;
    while (week % kTurns != turn || day >= week * kWeek + kEnd) ++week;
    list.push_back({{"Id", kTurns * week + turn + 1},
                    {"Name", kInTurns[turn].name},
                    {"Mode", 2},
                    {"Params", DateText(week * kWeek + kStart) + "-" + DateText(week * kWeek + kEnd)},
                    {"ForecastMins", 1440},
                    {"CaseLevel", kInTurns[turn].caseLevel}});
  }
  return engine::Json{{"ActivityList", std::move(list)}}.dump();
}

}  // namespace framework
