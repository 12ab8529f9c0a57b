#include "game/analytics/health/ExceptionLogger.h"

#include "game/analytics/TLog.h"

namespace game {

ExceptionLogger::ExceptionLogger() {
  engine::Log::Instance().Listeners.Add(engine::On<&ExceptionLogger::OnMessage>(this));
}

void ExceptionLogger::OnMessage(const std::string& message, const std::string& stack, engine::LogType type) {
  if (type == engine::LogType::Error) TLog::CorvelError(message, stack);
  if (type == engine::LogType::Exception) TLog::CorvelException(message, stack);
}

}  // namespace game
