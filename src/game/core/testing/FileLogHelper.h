#pragma once

#include <filesystem>
#include <string>

#include "engine/base/run/Log.h"

namespace game {

/// Copies the log of this run to current.log beside the saved games, and keeps that of the previous run as
/// previous.log. Disk errors never affect the game.
class FileLogHelper : public engine::Singleton<FileLogHelper> {
 public:
  FileLogHelper();

 private:
  void OnLogMessageReceived(const std::string& message, const std::string& stack, engine::LogType type);

  std::filesystem::path current_;
  size_t written_ = 0;
};

}  // namespace game
