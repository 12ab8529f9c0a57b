#pragma once

#include <string_view>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"

namespace game {

namespace TestConfig {
/// Whether a tester has switched on the long log.
bool IsEnableLog();
}  // namespace TestConfig

/// Logs what the game has decided and why, if the long log is on.
template <class... A>
void TesterLog(std::string_view text, const A&... arguments) {
  if (TestConfig::IsEnableLog()) engine::Log::Info(engine::Format(text, arguments...));
}

}  // namespace game
