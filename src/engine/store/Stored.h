#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <unordered_map>
#include <variant>

namespace engine {

/// One value of a store.
using Stored = std::variant<int64_t, double, std::string>;

/// What is not on the disk yet, of one table. No value means that the name goes.
struct Changes {
  bool clear = false;
  std::map<std::string, std::optional<Stored>> values;

  bool Empty() const { return !clear && values.empty(); }
  /// Adds what happened after this.
  void Add(Changes later);
};

enum class TableName { Settings, Preferences };
constexpr int kTableCount = 2;

/// Of all tables: what goes to the disk in one piece.
using Batch = std::array<Changes, kTableCount>;
using Contents = std::array<std::unordered_map<std::string, Stored>, kTableCount>;

}  // namespace engine
