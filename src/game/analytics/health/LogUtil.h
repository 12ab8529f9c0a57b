#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <thread>

#include "engine/base/run/PerRun.h"

namespace game {

/// Writes a log file for each day beside the saved games, such as "2024-05-01-corvel.log". A file that grows past 5 MB
/// becomes a numbered backup. Lines that can't be written are kept and written later, in order. Any thread may log.
class LogUtil : public engine::Singleton<LogUtil> {
 public:
  void LogInfo(std::string_view tag, std::string_view message) { Write('I', tag, message); }
  void LogWarn(std::string_view tag, std::string_view message) { Write('W', tag, message); }
  void LogError(std::string_view tag, std::string_view message) { Write('E', tag, message); }
  /// Writes to the engine's log, unless EnableLog() has switched that off.
  void PrintLog(const std::string& text) const;

  /// Switches the log files on. They are off at first, and stay off if the game saves nothing; lines then only go to
  /// the engine's log.
  void EnableLogWriter(bool on);
  void EnableLog(bool on) { toLog_ = on; }
  /// If off, the engine's log only gets errors.
  void EnableDebug(bool on) { debug_ = on; }
  /// Ends the writing for good, after the lines that are being written.
  void ExitThread() { exited_ = true; }

 private:
  friend class Singleton<LogUtil>;
  LogUtil();
  ~LogUtil();

  void Write(char level, std::string_view tag, std::string_view message);
  void Take(const std::string& line, bool isError);
  void WriteWaiting();

  using Lines = std::deque<std::string>;
  const std::thread::id mainThread_ = std::this_thread::get_id();
  Lines waiting_;
  bool writing_ = false, exited_ = false, toFile_ = false, toLog_ = true, debug_ = true;
};

}  // namespace game
