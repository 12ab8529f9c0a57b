#pragma once

#include <string>
#include <string_view>

#include "game/core/utils/Properties.h"

/// Tells the maker's usage service at once, with the three-match level that the player has reached.
namespace game::UsageAnalytics {

void Record(std::string_view path, Properties told);
/// One value.
template <class T>
requires requires(T value) {
  AsText(value);
}
void Record(std::string_view path, const T& value) {
  Record(path, Properties{{"record", AsText(value)}});
}
/// That it happened.
inline void Record(std::string_view path) {
  Record(path, 1);
}
/// Values of one kind.
template <class T>
void Record(std::string_view path, const engine::OrderedMap<std::string, T>& values) {
  Properties told;
  for (const auto& [name, value] : values) told[name] = AsText(value);
  Record(path, std::move(told));
}

}  // namespace game::UsageAnalytics
