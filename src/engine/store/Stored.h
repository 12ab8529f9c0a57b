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

/// Unsaved changes of one table. A name without a value is to be removed.
struct Changes {
  bool clear = false;
  std::map<std::string, std::optional<Stored>> values;

  bool Empty() const { return !clear && values.empty(); }
  /// Adds later changes to these.
  void Add(Changes later);
};

enum class TableName { Settings, Preferences };
constexpr int kTableCount = 2;

/// Changes of all tables, which are written together.
using Batch = std::array<Changes, kTableCount>;
using Contents = std::array<std::unordered_map<std::string, Stored>, kTableCount>;

}  // namespace engine
