#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"

namespace engine {

enum class LogType { Error, Assert, Warning, Log, Exception };

/// Prints messages and passes them to listeners. Messages from other threads reach the listeners in the next step.
class Log : public Singleton<Log> {
 public:
  enum class Filter { All, ErrorsOnly };

  /// Called on the main thread with text, stack and type. What a listener logs is printed but not passed on again.
  Signal<const std::string&, const std::string&, LogType> Listeners;

  static void Info(std::string_view text) { Instance().Write(text, "", LogType::Log); }
  static void Warning(std::string_view text) { Instance().Write(text, "", LogType::Warning); }
  static void Error(std::string_view text) { Instance().Write(text, "", LogType::Error); }
  static void Assert(std::string_view text) { Instance().Write(text, "", LogType::Assert); }
  /// `place` names what was running when the exception was thrown.
  static void Exception(const std::exception& thrown, std::string_view place) {
    Instance().Write(thrown.what(), place, LogType::Exception);
  }

  void SetFilter(Filter filter) { filter_ = filter; }
  void SetEnabled(bool enabled) { enabled_ = enabled; }
  /// Passes on what other threads have logged since the last step.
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

/// Calls `run` and logs any exception together with `place`, so that the step goes on. Returns false if there was one.
template <class F>
bool TryOrLog(std::string_view place, F&& run) {
  try {
    run();
    return true;
  } catch (const std::exception& thrown) {
    Log::Exception(thrown, place);
  }
  return false;
}

}  // namespace engine
