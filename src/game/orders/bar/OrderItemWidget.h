#pragma once

#include <string>
#include <vector>

#include "game/orders/bar/OrderNeedItem.h"

namespace game {

/// The items that an order asks for, each with a tick once the player has it. When all are there, they make room for a
/// button. Of more than three items, only the first three are visible, and those need a wide card.
class OrderItemWidget : public engine::Component {
  PARTS((engine::SceneObject, NeedCon_1), (engine::SceneObject, NeedCon_2), (engine::SceneObject, NeedCon_3),
        (engine::Several<OrderNeedItem>, OrderNeedItems_1), (engine::Several<OrderNeedItem>, OrderNeedItems_2),
        (engine::Several<OrderNeedItem>, OrderNeedItems_3), (engine::SceneObject, DoneBtnObj),
        (engine::SceneObject, DoneBgLightObj))

 public:
  static constexpr float kCardWidth = 104, kWideCardWidth = 122;

  /// `source` tells analytics from where the player opens the page about an item.
  void Refresh(const std::vector<std::string>& needs, int orderId, TLog::ItemInfoSource source);
  /// Returns how wide the card must be for its items.
  float CardWidth() const { return count_ > 2 ? kWideCardWidth : kCardWidth; }
  /// Returns the number of pieces that the player has.
  size_t CurrentDoneNum() const { return collected_; }
  /// Returns the slot of the piece at this index in the order, or the last slot if the piece has none. Call this only
  /// for orders that ask for something.
  OrderNeedItem& Need(size_t piece) const;
  bool IsDone() const { return collected_ == wanted_; }
  /// Returns whether the last refresh has found the order complete, and the one before it has not.
  bool IsNewlyDone() const { return isNewlyDone_; }
  engine::SceneObject& DoneButton() const { return *DoneBtnObj; }

  void OnCreated() override;

 private:
  void ShowDone(bool done);
  /// Moves the items closer together, above the button, or back again.
  void Gather(bool close, bool atOnce);

  bool wasDone_ = false, isNewlyDone_ = false;
  size_t count_ = 0, wanted_ = 0, collected_ = 0;  ///< slots, pieces, and pieces that the player has
  float rowHeight_ = 0;                            ///< vertical position in the layout
};

}  // namespace game
