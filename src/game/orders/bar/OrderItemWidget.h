#pragma once

#include <string>
#include <vector>

#include "game/orders/bar/OrderNeedItem.h"

namespace game {

/// The things that an order asks for, one to three, each with a tick once it is there.
class OrderItemWidget : public engine::Component {
  PARTS((engine::SceneObject, NeedCon_1), (engine::SceneObject, NeedCon_2), (engine::SceneObject, NeedCon_3),
        (engine::Several<OrderNeedItem>, OrderNeedItems_1), (engine::Several<OrderNeedItem>, OrderNeedItems_2),
        (engine::Several<OrderNeedItem>, OrderNeedItems_3))

 public:
  void Refresh(const std::vector<std::string>& needs, int orderId);
  /// How many are there.
  size_t CurrentDoneNum() const { return collected_; }
  /// By its place in the order.
  OrderNeedItem& Need(size_t piece) const;
  /// Ready things stand closer together, above the button.
  void Gather(bool close, bool atOnce);

  void OnCreated() override;

 private:
  size_t count_ = 1, collected_ = 0;
  float rowHeight_ = 0;  ///< as drawn
};

}  // namespace game
