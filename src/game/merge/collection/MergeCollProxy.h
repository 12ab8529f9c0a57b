#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/text/Json.h"
#include "game/merge/board/records/MergeModel.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// How well the player knows a thing, as saves number it. They have no Lock.
enum class MergeCollItemState {
  Null,  ///< has never seen it
  Lock,
  Gift,   ///< has met it; a gift for that waits in the book
  Unlock  ///< took the gift
};

struct MergeCollItemModel {
  FIELDS((std::string, itemId), (MergeCollItemState, itemState))
};

struct MergeCollModel {
  FIELDS((std::vector<MergeCollItemModel>, Items),                                // in the order in which he met them
         ((engine::OrderedMap<std::string, bool>), OrderProduceMergeItemsCount))  // what orders have ever made
};

/// What the player has discovered.
class MergeCollProxy : public ModelProxy<MergeCollModel> {
 public:
  static constexpr const char* kName = "MergeCollProxy";
  MergeCollProxy() : ModelProxy(kName) {}
  void OnRegister() override;

  MergeCollItemState GetCollItemState(std::string_view itemId) const;
  void SetMergeCollItemState(const std::string& itemId, MergeCollItemState state);
  bool IsDiscovered(std::string_view itemId) const { return GetCollItemState(itemId) >= MergeCollItemState::Gift; }

  /// Not the wrapping press, nor what comes out of it: the book does not ask for them.
  static bool CanBeDiscovered(int itemType);
  /// The player sees that board: whatever he can move there and did not know yet is discovered.
  void DiscoverItems(const std::vector<MergeItemModel>& cells);
  void AddOrderProduceMergeItemsId(const std::vector<std::string>& configIds);
  /// He has not had it yet, but has seen it in an order or grey on the main board.
  bool GrayIconOnInfoPage(const std::string& configId) const;
};

}  // namespace game
