#pragma once

#include <string>
#include <vector>

#include "game/orders/bar/OrderNeedItem.h"

namespace game {

/// The things that an order asks for, one to three, each with a tick once it is there. All of them make room for a
/// button.
class OrderItemWidget : public engine::Component {
  PARTS((engine::SceneObject, NeedCon_1), (engine::SceneObject, NeedCon_2), (engine::SceneObject, NeedCon_3),
        (engine::Several<OrderNeedItem>, OrderNeedItems_1), (engine::Several<OrderNeedItem>, OrderNeedItems_2),
        (engine::Several<OrderNeedItem>, OrderNeedItems_3), (engine::SceneObject, DoneBtnObj),
        (engine::SceneObject, DoneBgLightObj))

 public:
  void Refresh(const std::vector<std::string>& needs, int orderId);
  /// How many are there.
  size_t CurrentDoneNum() const { return collected_; }
  /// By its place in the order.
  OrderNeedItem& Need(size_t piece) const;
  bool IsDone() const { return collected_ == wanted_; }
  /// The last thing has just come.
  bool IsNewlyDone() const { return isNewlyDone_; }
  engine::SceneObject& DoneButton() const { return *DoneBtnObj; }

  void OnCreated() override;
  /// That all is there is heard again when the card comes back.
  void OnDisabled() override { wasDone_ = false; }

 private:
  void ShowDone(bool done);
  /// Ready things stand closer together, above the button.
  void Gather(bool close, bool atOnce);

  bool wasDone_ = false, isNewlyDone_ = false;
  size_t count_ = 1, wanted_ = 0, collected_ = 0;
  float rowHeight_ = 0;  ///< as drawn
};

}  // namespace game
