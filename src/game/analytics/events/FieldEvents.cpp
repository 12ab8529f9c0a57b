#include "game/analytics/events/FieldEvents.h"

#include "engine/base/text/Numbers.h"

namespace game::TLog {

std::string_view BubbleType(Code type) {
  constexpr std::string_view kNames[] = {"normal", "complete_bubble", "first", "guide"};
  return type.value >= 0 && type.value < std::ssize(kNames) ? kNames[type.value] : "null";
}

std::string_view BubbleTypeNew(Code type) {
  constexpr int kLucky = 20, kSky = 30;
  return type.value == kLucky ? "overlevel_bubble" : type.value == kSky ? "airbone_bubble" : "basic_bubble";
}

std::string BubbleSource(std::string_view bubbleConfigId) {
  return (engine::TryParse<int>(bubbleConfigId) ? "+" : "") + std::string(bubbleConfigId);
}

}  // namespace game::TLog
