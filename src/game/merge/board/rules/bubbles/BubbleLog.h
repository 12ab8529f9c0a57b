#pragma once

#include <string>
#include <string_view>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "game/core/utils/StringUtils.h"

namespace game {

/// Testers read here why a bubble came or did not; in their lines 【符合】 is "low enough", 【不符合】 "too high".
template <class... A>
void LogMustBubbleDebug(std::string_view text, const A&... arguments) {
  engine::Log::Info(StringUtil::AddGreenColor("【MUST_BUBBLE】: " + engine::Format(text, arguments...)));
}

/// How the last merge tried for a bubble.
struct BubbleRoll {
  std::string item;
  float chance = 0;
  bool hit = false;
};
inline engine::PerRun<BubbleRoll> lastBubbleRoll;

}  // namespace game
