#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <string>

#include "engine/base/run/PerRun.h"

namespace framework {

/// How a service responds to a single question.
struct Outcome {
  enum class Kind { Success, Failure, NoAnswer };
  Kind kind = Kind::Success;
  std::string value = "";
  int code = -1;       ///< of a failure
  double seconds = 0;  ///< until the answer, which never comes before the next step

  static Outcome Fail(int code = -1, std::string why = "") { return {Kind::Failure, std::move(why), code}; }
  bool Succeeds() const { return kind == Kind::Success; }
};

/// The outcomes that tests have planned for the game's questions to services, such as "Ads.load" or "Purchases.buy". A
/// plan may be for one subject only: "Ads.show BW_energy_free_R". A question without a plan succeeds.
class Script : public engine::Singleton<Script> {
 public:
  /// Plans the outcome of the next question of that name that has none yet.
  void Plan(const std::string& question, Outcome outcome) { planned_[question].push_back(std::move(outcome)); }
  /// Sets the outcome of all questions of that name for which none is planned.
  void Always(const std::string& question, Outcome outcome) { always_[question] = std::move(outcome); }

  /// Uses up the next planned outcome, and passes it to `answer` when it is due.
  void Ask(const std::string& question, std::function<void(const Outcome&)> answer, const std::string& about = "");

 private:
  std::optional<Outcome> Next(const std::string& question);

  std::map<std::string, std::deque<Outcome>> planned_;
  std::map<std::string, Outcome> always_;
};

}  // namespace framework
