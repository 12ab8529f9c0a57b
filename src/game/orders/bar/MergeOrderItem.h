#pragma once

#include <functional>
#include <string>

#include "engine/anim/Tween.h"
#include "engine/base/links/Signal.h"
#include "engine/ui/graphics/Label.h"
#include "game/orders/bar/OrderItemWidget.h"
#include "game/orders/bar/PnlLimitTimeOrderReward.h"
#include "game/orders/state/ShownOrder.h"

namespace game {

/// A thing that an order pays, with its count.
class OrderRewardItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, RewardTxt))

 public:
  void Fresh(const std::string& configId, int count);
};

/// A guest with what he asks for and pays. Once all of it is there, a tap serves him.
class MergeOrderItem : public engine::Component {
  PARTS((engine::SceneObject, ScaleRectT), (PnlLimitTimeOrderReward, LimitTimeReward), (engine::SceneObject, HeadIcon),
        (engine::SceneObject, BluePanelBg), (engine::SceneObject, RedPanelBg), (engine::SceneObject, OrderRewardCash),
        (engine::Label, RewardTxt), (engine::SceneObject, OrderRewardTickets), (engine::Image, TicketIcon),
        (engine::Label, TicketText), (engine::SceneObject, OrderRewardItems), (OrderRewardItem, RewardItem1),
        (OrderRewardItem, RewardItem2), (OrderItemWidget, ItemWidget), (engine::SceneObject, WalksIn),
        (engine::SceneObject, ForNewThing), (engine::SceneObject, FromTheHeart), (engine::SceneObject, Paid),
        (engine::Label, txtDebugInfo))
  CLICKS(OnBtnClickDone)

 public:
  /// The player wants to serve this guest.
  engine::Signal<MergeOrderItem&> DoneClicked;

  virtual void Fresh(const ShownOrder& order);
  const ShownOrder& Order() const { return order_; }
  bool IsOrderDone() const { return ItemWidget->IsDone(); }
  bool IsNewlyDone() const { return ItemWidget->IsNewlyDone(); }
  size_t CurrentDoneNum() const { return ItemWidget->CurrentDoneNum(); }
  /// What his bonus needs included. Two guests stand on the narrowest page beside all that can stand before them.
  float Width() const;

  /// By its place in the order.
  OrderNeedItem& Need(size_t piece) const { return ItemWidget->Need(piece); }
  engine::SceneObject& DoneButton() const { return ItemWidget->DoneButton(); }
  const engine::Sprite* TicketPicture() const { return TicketIcon->Sprite(); }
  const engine::SceneObject& Purse() const { return *OrderRewardCash; }

  // Ways to come and go

  void MoveTo(float x, bool atOnce);
  /// With his bell, which waits until the coins of the guest before him have landed.
  void PopHead();
  /// He pays, and is on his way out: nothing here answers any more.
  void ShowPaid();
  /// Gone at the end.
  void Leave(std::function<void()> gone);
  void SetBusy() { busy_ = true; }
  bool IsBusy() const { return busy_; }

  void OnBtnClickDone();

 private:
  void ShowReward();
  void ShowNumber();

  ShownOrder order_;
  bool busy_ = false;
};

}  // namespace game
