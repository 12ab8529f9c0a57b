#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/core/Slot.h"
#include "game/core/utils/Properties.h"

namespace game {

/// The board, the storage and the orders, as analytics reports them. Texts refer to the game's data, so use a snapshot
/// at once and don't keep it.
struct Snapshot {
  struct Item {
    std::string_view id;  ///< "A1_05"
    int createdFrom = 0;
    std::string_view createdFromText;
    enum class Kind { Plain, Box, Bubble } kind = Kind::Plain;
    bool locked = false;
    bool movable = true;
    int64_t cooldownLeft = 0;  ///< seconds until the box can be used again; 0 if it can be used now
    int64_t cooldownTotal = 0;
    int cooldownPrice = 0;  ///< diamonds to skip a full cooldown
    int diamondPrice = 0;
  };
  struct Order {
    std::string id;
    std::vector<std::string> items;
    int coins = 0, value = 0;
  };
  std::vector<Item> board, storage;
  std::vector<Order> orders;
  /// Whether one of these boxes can produce the item.
  std::function<bool(std::string_view item, const std::vector<std::string_view>& boxes)> isProducedBy;
};

/// Adds the snapshot's part of the common parameters.
void AddBoardParams(const Snapshot& snapshot, Properties& properties);

/// Takes snapshots. Each source adds its part: the board its items, the orders room its orders.
class SnapShotManager : public engine::Singleton<SnapShotManager> {
 public:
  void AddSource(std::function<void(Snapshot&)> source) { sources_.push_back(std::move(source)); }
  Snapshot Now() const;

  /// Returns the ids of the orders from the line that are at the counter.
  Slot<std::vector<int>()> RealOrders{"RealOrders"};
  /// Records the whole board, whose text is the fact "board_state", and the orders. Both are numbered by upload within
  /// this run.
  void UploadSnapShot();

 private:
  std::vector<std::function<void(Snapshot&)>> sources_;
  int uploads_ = 0;
};

}  // namespace game
