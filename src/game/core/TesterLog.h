#pragma once

#include <string_view>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"

namespace game {

namespace TestConfig {
/// Testers want more log lines.
bool IsEnableLog();
}  // namespace TestConfig

/// One of them: what the game has just decided, and by what.
template <class... A>
void TesterLog(std::string_view text, const A&... arguments) {
  if (TestConfig::IsEnableLog()) engine::Log::Info(engine::Format(text, arguments...));
}

}  // namespace game
