#pragma once

#include <string_view>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/core/testing/TestConfig.h"

namespace game {

/// Logs what the game has decided and why, if the long log is on.
template <class... A>
void TesterLog(std::string_view text, const A&... arguments) {
  if (TestConfig::IsEnableLog()) engine::Log::Info(engine::Format(text, arguments...));
}

/// The same for the few lines that testers always get.
template <class... A>
void DebugLog(std::string_view text, const A&... arguments) {
  if (TestConfig::IsEnableDebug()) engine::Log::Info(engine::Format(text, arguments...));
}

}  // namespace game
