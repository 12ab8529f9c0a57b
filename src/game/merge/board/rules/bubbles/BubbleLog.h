#pragma once

#include <string>
#include <string_view>

#include "engine/base/links/Signal.h"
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

/// What testers see of the last draw for a bubble. Only BaseRatio and LastRatio are ever set: the other fields belong
/// to steps that the draw doesn't have.
struct BubbleLogData {
  int SelectConfigType = 0;
  std::string SelectConfigId;
  int SelectConfigLevel = 0;
  std::string OrderConfigId;
  int OrderConfigLevel = 0;
  float Step1Add = 0;
  int DisLevel = 0;
  float Step2Add = 0, Step3Add = 0;
  std::string Desc;
  int IgnoreLevel = 0;
  float LastAdd = 0, BaseRatio = 0, LastRatio = 0;

  std::string GetDesc() const;
};

struct BubbleLog : engine::Singleton<BubbleLog> {
  BubbleLogData Data;
  engine::Signal<> Refreshed;
};

}  // namespace game
