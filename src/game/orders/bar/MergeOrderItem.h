#pragma once

#include <string>

#include "engine/anim/Tween.h"
#include "engine/base/links/Signal.h"
#include "engine/ui/Group.h"
#include "engine/ui/graphics/Label.h"
#include "game/orders/bar/OrderItemWidget.h"
#include "game/orders/bar/PnlLimitTimeOrderReward.h"
#include "game/orders/state/ShownOrder.h"

namespace game {

/// An item in an order's reward, with its count.
class OrderRewardItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, RewardTxt))

 public:
  void Fresh(const std::string& configId, int count);
};

/// A guest's card, with what they ask for and pay. Once the player has all the items, a tap serves the guest.
class MergeOrderItem : public engine::Component {
  PARTS((engine::SceneObject, ScaleRectT), (PnlLimitTimeOrderReward, LimitTimeReward), (engine::SceneObject, HeadIcon),
        (engine::SceneObject, BluePanelBg), (engine::SceneObject, RedPanelBg), (engine::Group, TsRewardCon),
        (engine::SceneObject, OrderRewardCash), (engine::Label, RewardTxt), (engine::SceneObject, OrderRewardTickets),
        (engine::Image, TicketIcon), (engine::Label, TicketText), (engine::SceneObject, OrderRewardItems),
        (OrderRewardItem, RewardItem1), (OrderRewardItem, RewardItem2), (OrderItemWidget, ItemWidget),
        (engine::SceneObject, WalksIn), (engine::SceneObject, ForNewItem), (engine::SceneObject, FromTheHeart),
        (engine::SceneObject, TinyOrderTip), (engine::SceneObject, Paid), (engine::Label, TxtDebugInfo))
  CLICKS(OnBtnClickDone)

 public:
  /// Sent when the player wants to serve this guest.
  engine::Signal<MergeOrderItem&> DoneClicked;

  virtual void Fresh(const ShownOrder& order);
  const ShownOrder& Order() const { return order_; }
  bool IsOrderDone() const { return ItemWidget->IsDone(); }
  bool IsNewlyDone() const { return ItemWidget->IsNewlyDone(); }
  size_t CurrentDoneNum() const { return ItemWidget->CurrentDoneNum(); }
  /// Includes the time bonus.
  float Width() const;

  /// Returns the slot of the piece at this index in the order.
  OrderNeedItem& Need(size_t piece) const { return ItemWidget->Need(piece); }
  engine::SceneObject& DoneButton() const { return ItemWidget->DoneButton(); }
  const engine::Sprite* TicketPicture() const { return TicketIcon->Sprite(); }
  const engine::SceneObject& Purse() const { return *OrderRewardCash; }

  // Coming and leaving

  /// Puts the card's left edge here at once.
  void PlaceAt(float left);
  /// Slides there. A card that has no place yet appears there.
  void MoveTo(float left);
  /// Makes the guest's head pop up. A bell follows once the coins of the previous guest have landed.
  void PopHead();
  /// Shows that the guest has paid.
  void ShowPaid();
  /// Shrinks the card. Returns after how many seconds the other guests may move up.
  float Leave();

  void OnBtnClickDone() { DoneClicked(*this); }

 private:
  void ShowReward();
  void ShowNumber();

  ShownOrder order_;
  bool isPlaced_ = false, hasRung_ = false;
};

}  // namespace game
