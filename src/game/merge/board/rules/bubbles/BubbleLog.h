#pragma once

#include <string>
#include <string_view>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "game/core/utils/StringUtils.h"

namespace game {

/// Tells testers in the log why a bubble came or not. In these lines 【符合】 means "low enough" and 【不符合】 "too
/// high".
template <class... A>
void LogMustBubbleDebug(std::string_view text, const A&... arguments) {
  engine::Log::Info(StringUtil::AddGreenColor("【MUST_BUBBLE】: " + engine::Format(text, arguments...)));
}

/// Stands before and after the lines about one merge.
inline constexpr std::string_view kBubbleLogLine =
    "--------------------------------------------------------------------";

/// The outcome of the last merge's draw for a bubble.
struct BubbleRoll {
  std::string item;
  float chance = 0;
  bool hit = false;
};
inline engine::PerRun<BubbleRoll> lastBubbleRoll;

}  // namespace game
