#pragma once

#include <string>
#include <string_view>

#include "game/core/utils/Properties.h"

/// Sends records to our usage service at once, with the three-match level that the player has reached.
namespace game::UsageAnalytics {

void Record(std::string_view path, Properties properties);
/// Records a single value.
template <class T>
requires requires(T value) {
  AsText(value);
}
void Record(std::string_view path, const T& value) {
  Record(path, Properties{{"record", AsText(value)}});
}
/// Records that something happened.
inline void Record(std::string_view path) {
  Record(path, 1);
}
/// Records several values of one type.
template <class T>
void Record(std::string_view path, const engine::OrderedMap<std::string, T>& values) {
  Properties properties;
  for (const auto& [name, value] : values) properties[name] = AsText(value);
  Record(path, std::move(properties));
}

}  // namespace game::UsageAnalytics
