#pragma once

#include <string>
#include <type_traits>

#include "engine/store/Preferences.h"

namespace game {

/// A value that testers can change, stored in the preferences.
template <class T>
struct TesterValue {
  const char* preference;
  T otherwise{};

  auto Get() const {
    const engine::Preferences& stored = engine::Preferences::Instance();
    if constexpr (std::is_same_v<T, bool>) {
      return stored.GetInt(preference, otherwise) > 0;
    } else if constexpr (std::is_same_v<T, int>) {
      return stored.GetInt(preference, otherwise);
    } else if constexpr (std::is_same_v<T, float>) {
      return stored.GetFloat(preference, otherwise);
    } else {
      return stored.GetString(preference, std::string(otherwise));
    }
  }
  void Set(const T& value) const {
    engine::Preferences& stored = engine::Preferences::Instance();
    if constexpr (std::is_same_v<T, float>) {
      stored.SetFloat(preference, value);
    } else if constexpr (std::is_arithmetic_v<T>) {
      stored.SetInt(preference, value);
    } else {
      stored.SetString(preference, std::string(value));
    }
  }
};

}  // namespace game
