#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/text/Json.h"
#include "game/merge/board/records/MergeModel.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// How far the player has discovered an item, numbered as in saved games. Lock is unused.
enum class MergeCollItemState {
  Null,  ///< not discovered yet
  Lock,
  Gift,   ///< discovered; a gift is waiting in the book
  Unlock  ///< the gift was taken
};

struct MergeCollItemModel {
  FIELDS((std::string, itemId), (MergeCollItemState, itemState))
};

struct MergeCollModel {
  FIELDS((std::vector<MergeCollItemModel>, Items),                                // in order of discovery
         ((engine::OrderedMap<std::string, bool>), OrderProduceMergeItemsCount))  // what orders have ever asked for
};

/// What the player has discovered, as part of the saved game.
class MergeCollProxy : public ModelProxy<MergeCollModel> {
 public:
  static constexpr const char* kName = "MergeCollProxy";
  MergeCollProxy() : ModelProxy(kName) {}
  void OnRegister() override;

  MergeCollItemState GetCollItemState(std::string_view itemId) const;
  void SetMergeCollItemState(const std::string& itemId, MergeCollItemState state);
  bool IsDiscovered(std::string_view itemId) const { return GetCollItemState(itemId) >= MergeCollItemState::Gift; }

  /// Returns whether the book lists this item type. It leaves out the processor and what it makes.
  static bool CanBeDiscovered(int itemType);
  /// Called when the player sees a board. Discovers all movable items on it that are new to the player.
  void DiscoverItems(const std::vector<MergeItemModel>& cells);
  void AddOrderProduceMergeItemsId(const std::vector<std::string>& configIds);
  /// Returns whether the player has not discovered the item yet, but has seen it in an order or grey on the main board.
  bool GrayIconOnInfoPage(const std::string& configId) const;
};

}  // namespace game
