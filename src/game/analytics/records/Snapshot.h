#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/core/utils/Properties.h"

namespace game {

/// The board, the storage and the orders as records tell them. Texts are looked at during the call only.
struct Snapshot {
  struct Thing {
    std::string_view id;  ///< "A1_05"
    int createdFrom = 0;
    std::string_view createdFromText;
    enum class Kind { Plain, Box, Bubble } kind = Kind::Plain;
    bool locked = false;
    bool movable = true;
    int64_t restLeft = 0;  ///< seconds until a box may be used again; 0 while it may
    int64_t restTotal = 0;
    int restCost = 0;  ///< diamonds to skip the whole rest
    int diamondPrice = 0;
  };
  struct Order {
    std::string id;
    std::vector<std::string> items;
    int coins = 0, value = 0;
  };
  std::vector<Thing> board, storage;
  std::vector<Order> orders;
  /// Whether that item comes out of one of these boxes.
  std::function<bool(std::string_view item, const std::vector<std::string_view>& boxes)> comesFrom;
};

/// Adds what the table of common parameters tells of them.
void AddSnapshot(const Snapshot& snapshot, Properties& told);

/// Where snapshots come from: the board adds its things, the orders room its orders.
class SnapShotManager : public engine::Singleton<SnapShotManager> {
 public:
  void AddSource(std::function<void(Snapshot&)> source) { sources_.push_back(std::move(source)); }
  Snapshot Now() const;

  /// Records the whole board and the orders, with a count of how often this run did so. The texts come from the facts
  /// "board_state" and "real_orders".
  void UploadSnapShot();

 private:
  std::vector<std::function<void(Snapshot&)>> sources_;
  int uploads_ = 0;
};

}  // namespace game
