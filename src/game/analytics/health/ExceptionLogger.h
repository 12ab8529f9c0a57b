#pragma once

#include <string>

#include "engine/base/run/Log.h"

namespace game {

/// Reports every error and exception that is logged.
class ExceptionLogger : public engine::Singleton<ExceptionLogger> {
 public:
  ExceptionLogger();

 private:
  void OnMessage(const std::string& message, const std::string& stack, engine::LogType type);
};

}  // namespace game
