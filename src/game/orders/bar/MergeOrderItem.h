#pragma once

#include <functional>
#include <string>

#include "engine/anim/Tween.h"
#include "engine/base/links/Signal.h"
#include "engine/ui/graphics/Label.h"
#include "game/orders/bar/OrderNeedItem.h"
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
  PARTS((engine::SceneObject, ScaleRectT), (PnlLimitTimeOrderReward, LimitTimeReward), (engine::Image, HeadIcon),
        (engine::SceneObject, BluePanelBg), (engine::SceneObject, RedPanelBg), (engine::SceneObject, DoneBgLightObj),
        (engine::SceneObject, OrderRewardCash), (engine::Label, RewardTxt), (engine::SceneObject, OrderRewardTickets),
        (engine::Label, TicketText), (engine::SceneObject, OrderRewardItems), (OrderRewardItem, RewardItem1),
        (OrderRewardItem, RewardItem2), (engine::SceneObject, NeedCon_1), (engine::SceneObject, NeedCon_2),
        (engine::SceneObject, NeedCon_3), (engine::Several<OrderNeedItem>, OrderNeedItems_1),
        (engine::Several<OrderNeedItem>, OrderNeedItems_2), (engine::Several<OrderNeedItem>, OrderNeedItems_3),
        (engine::SceneObject, DoneBtnObj), (engine::SceneObject, WalksIn), (engine::SceneObject, ForNewThing),
        (engine::SceneObject, FromTheHeart), (engine::SceneObject, Paid))
  CLICKS(OnBtnClickDone)

 public:
  /// The player wants to serve this guest.
  engine::Signal<MergeOrderItem&> DoneClicked;

  virtual void Fresh(const ShownOrder& order);
  const ShownOrder& Order() const { return order_; }
  bool IsOrderDone() const { return collected_ == order_.needs.size(); }
  size_t CurrentDoneNum() const { return collected_; }
  /// What his bonus needs included.
  float Width() const;

  /// By its place in the order.
  OrderNeedItem& Need(size_t piece) const;
  const engine::SceneObject& Purse() const { return *OrderRewardCash; }

  // Ways to come and go

  void MoveTo(float x, bool atOnce);
  void PopHead();
  /// He pays, and is on his way out: nothing here answers any more.
  void ShowPaid();
  /// Gone at the end.
  void Leave(std::function<void()> gone);
  void SetBusy() { busy_ = true; }
  bool IsBusy() const { return busy_; }

  void OnCreated() override;
  void OnBtnClickDone();

 private:
  void ShowReward();
  void ShowNeeds();
  void ShowDone(bool done);
  /// Ready things stand closer together, above the button.
  void Gather(bool close, bool atOnce);

  ShownOrder order_;
  size_t collected_ = 0;
  bool wasDone_ = false, busy_ = false;
  float rowHeight_ = 0;  ///< of the things, as drawn
};

}  // namespace game
