#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"

namespace engine {

enum class LogType { Error, Assert, Warning, Log, Exception };

/// What the program says about itself. Messages of other threads reach the listeners with the next step.
class Log : public Singleton<Log> {
 public:
  enum class Filter { All, ErrorsOnly };

  /// Called on the main thread with text, stack and type; what a listener logs reaches no listener again.
  Signal<const std::string&, const std::string&, LogType> Listeners;

  static void Info(std::string_view text) { Instance().Write(text, "", LogType::Log); }
  static void Warning(std::string_view text) { Instance().Write(text, "", LogType::Warning); }
  static void Error(std::string_view text) { Instance().Write(text, "", LogType::Error); }
  static void Assert(std::string_view text) { Instance().Write(text, "", LogType::Assert); }
  /// `place` says what was running when it was thrown.
  static void Exception(const std::exception& thrown, std::string_view place) {
    Instance().Write(thrown.what(), place, LogType::Exception);
  }

  void SetFilter(Filter filter) { filter_ = filter; }
  void SetEnabled(bool enabled) { enabled_ = enabled; }
  /// Hands over what other threads have said since.
  void DeliverPosted();

 private:
  friend class Singleton<Log>;
  Log();
  ~Log();
  void Write(std::string_view text, std::string_view stack, LogType type);
  void Deliver(const std::string& text, const std::string& stack, LogType type);

  struct Posted;
  std::unique_ptr<Posted> posted_;
  Filter filter_ = Filter::All;
  bool enabled_ = true;
  bool delivering_ = false;
};

/// Runs a piece of the game at the edge of a step: what it throws is logged with its place, and the step goes on.
template <class F>
bool Guard(std::string_view place, F&& run) {
  try {
    run();
    return true;
  } catch (const std::exception& thrown) {
    Log::Exception(thrown, place);
  }
  return false;
}

}  // namespace engine
