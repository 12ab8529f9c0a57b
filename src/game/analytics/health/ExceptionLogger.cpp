#include "game/analytics/health/ExceptionLogger.h"

#include <utility>

#include "game/analytics/TLog.h"
#include "game/analytics/Usage.h"
#include "game/analytics/records/Event.h"

namespace game {

ExceptionLogger::ExceptionLogger() {
  engine::Log::Instance().Listeners.Add(engine::On<&ExceptionLogger::OnMessage>(this));
}

void ExceptionLogger::OnMessage(const std::string& message, const std::string& stack, engine::LogType type) {
  const bool error = type == engine::LogType::Error;
  if (!error && type != engine::LogType::Exception) return;
  Properties properties{{"condition", message}, {"stack_trace", stack}};
  TLog::AddBasicParams(properties);
  Usage::Record(error ? "corvel_error" : "corvel_exception", std::move(properties));
}

}  // namespace game
