#pragma once

#include <string_view>

#include "game/analytics/events/BoardEvents.h"

/// Orders whose items are chosen by rules.
namespace game::TLog {

std::string_view NameOf(StrategyID strategy);

inline constexpr SdkEvent ThinkingRemoveTooEarlyDynamicOrderInfo{"remove_too_early_dynamic_order_info",
                                                                 Number{"maxFinishOrderId"}, Number{"removeCount"}};

}  // namespace game::TLog
