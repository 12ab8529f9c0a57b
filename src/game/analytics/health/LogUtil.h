#pragma once

#include <deque>
#include <string>
#include <string_view>

#include "engine/base/run/PerRun.h"

namespace game {

/// A diary with one file a day beside the saved games, "2024-05-01-corvel.log". A file that grows past 5 MB becomes a
/// numbered backup. Lines that the disk refuses wait and are written later, in their order.
class LogUtil : public engine::Singleton<LogUtil> {
 public:
  void LogInfo(std::string_view tag, std::string_view message) { Write('I', tag, message); }
  void LogWarn(std::string_view tag, std::string_view message) { Write('W', tag, message); }
  void LogError(std::string_view tag, std::string_view message) { Write('E', tag, message); }

  /// Off at first, and where nothing is saved: then lines go to the engine's log only.
  void EnableLogWriter(bool on);
  /// How many there are before the oldest goes.
  void SetMostBackups(int files) { backups_ = files; }
  void EnableLog(bool on) { toLog_ = on; }
  /// Whether the engine's log gets more than errors.
  void EnableDebug(bool on) { debug_ = on; }

 private:
  friend class Singleton<LogUtil>;
  LogUtil();
  ~LogUtil();

  void Write(char level, std::string_view tag, std::string_view message);
  void WriteWaiting();

  using Lines = std::deque<std::string>;
  Lines waiting_;
  int backups_ = 3;
  bool writing_ = false, toFile_ = false, toLog_ = true, debug_ = true;
};

}  // namespace game
