#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <string>

#include "engine/base/run/PerRun.h"

namespace framework {

/// What a service does when it is asked once.
struct Outcome {
  enum class Kind { Success, Failure, NoAnswer };
  Kind kind = Kind::Success;
  std::string value = "";
  int code = -1;       ///< of a failure
  double seconds = 0;  ///< until the answer; it never comes before the next step

  static Outcome Fail(int code = -1, std::string why = "") { return {Kind::Failure, std::move(why), code}; }
  bool Succeeds() const { return kind == Kind::Success; }
};

/// The outcomes that a test has planned for the questions of the game, such as "Ads.load" or "Purchases.buy", or for
/// those about one thing only: "Ads.show BW_energy_free_R". What nobody has planned succeeds.
class Script : public engine::Singleton<Script> {
 public:
  /// For the next question of that name that has no outcome yet.
  void Plan(const std::string& question, Outcome outcome) { planned_[question].push_back(std::move(outcome)); }
  /// For all that have none planned.
  void Always(const std::string& question, Outcome outcome) { always_[question] = std::move(outcome); }

  /// Uses up the next outcome and tells it when its time has come.
  void Ask(const std::string& question, std::function<void(const Outcome&)> answer, const std::string& about = "");

 private:
  std::optional<Outcome> Next(const std::string& question);

  std::map<std::string, std::deque<Outcome>> planned_;
  std::map<std::string, Outcome> always_;
};

}  // namespace framework
