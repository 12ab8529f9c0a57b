#pragma once

#include <memory>
#include <set>
#include <vector>

#include "engine/ui/controls/ScrollView.h"
#include "game/merge/screens/MergeUI.h"
#include "game/orders/Serving.h"
#include "game/orders/bar/MergeOrderItemGuess.h"
#include "game/orders/bar/SideCard.h"
#include "game/orders/bar/SideCards.h"
#include "game/orders/daily/OrderDailyChallenge.h"
#include "game/passes/daily/OrderPackerCon.h"
#include "game/ui/widgets/MergeGuideFinger.h"

namespace game {

/// The scrolling row of guests above the board. It follows the saved orders, whatever changes them.
class MergeOrderUI : public engine::Component {
  PARTS((engine::ScrollView, scrollView), (engine::SceneObject, itemsScrollVCon), (engine::SceneObject, clickMaskObj),
        (game::OrderTaskCon, orderTaskCon), (game::OrderRewardCon, orderRewardCon),
        (game::MergeOrderNull, mergeOrderNull), (game::OrderDailyChallengeCon, orderDailyChallengeCon),
        (game::OrderPackerCon, orderPackerCon), (MergeOrderItem, prefabMergeOrderItem),
        (MergeOrderItemGuess, prefabMergeOrderItemGuess))

 public:
  /// Sets the board that provides the items for the orders.
  void SetBoard(MergeUI& board);
  /// Sets the finger that shows beginners what they can do for the guests.
  void SetFinger(MergeGuideFinger& finger) { finger_ = &finger; }
  /// The row in which the guests stand.
  const engine::SceneObject& Row() const { return scrollView->Object(); }
  /// The guests' cards, from left to right.
  const std::vector<engine::Ref<MergeOrderItem>>& CurrentOrderItems() const { return cards_; }
  /// Whether a guest is being served. Until they have left, the bar doesn't change.
  bool IsInDelayRefresh() const { return isInDelayRefresh_; }
  /// Whether the bar takes taps.
  bool IsClickable() const { return !clickMaskObj->Active(); }
  void SetClickMaskActive(bool active) { clickMaskObj->SetActive(active); }
  /// Shows that a goal of the daily challenge was reached: its item flies to the rewards, and a tip has the text.
  void PlayDailyChallengeAnima(const std::string& configId, const std::string& text);
  /// Shows an item that the player received at `from`, flying to the side card where it will wait.
  void FlyItemToCard(const std::string& configId, const engine::SceneObject& from) const;

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnLateFrame() override;

 private:
  void RefreshSoon() { changed_ = true; }
  void OnOrdersChanged();
  void OnBoardChanged(engine::Args&) { RefreshSoon(); }
  /// `isOrderDone`: a guest has just been served.
  void OnFreshOrderView(bool isOrderDone);
  void CheckNextGuide();
  void RefreshCurrentOrderItems(const std::vector<ShownOrder>& orders, bool isOrderDone);
  MergeOrderItem& AddCard(const ShownOrder& order);
  void ReSetItemsCurrentIndex();
  /// Lines up the side cards, then the guests, without gaps: the cards leave room around what they show.
  void PlaceAll();
  /// Scrolls this part of the row into view, unless a finger is on the row.
  void ScrollIntoView(float left, float right);
  /// Scrolls the card that contains this part into view.
  void ScrollIntoView(const engine::SceneObject& part);
  bool IsTouched() const;
  /// Returns where a side card collects this item, or nullptr if it waits in the reward card.
  const engine::SceneObject* CollectorOf(const std::string& configId) const;
  void FreshHighLightItems();

  // Hints: OrderHints.cpp

  /// Points the finger at the first guest who can be served, or at the way home if nobody is there.
  void ShowNextTap();
  /// Called when the player has not touched the screen for this long.
  void OnIdle(int seconds);
  void TouchScreen();
  engine::SceneObject* ReadyButton() const;
  engine::SceneObject* GetOrderTip() const;

  void OnDoneClicked(MergeOrderItem& card);
  void Submit(MergeOrderItem& card);
  void AllowRefresh();
  /// Lets the items fly to the guest. Returns how many are still on their way.
  std::shared_ptr<int> FlyItemsTo(const MergeOrderItem& card, const ServeResult& served) const;
  /// The guest pays when all items have arrived, and leaves.
  engine::Routine SeeOff(engine::Ref<MergeOrderItem> card, ServeResult served, std::shared_ptr<int> flying);
  void ShowPayment(MergeOrderItem& card, const ServeResult& served);

  engine::Ref<MergeUI> board_;
  engine::Ref<MergeGuideFinger> finger_;
  std::vector<engine::Ref<MergeOrderItem>> cards_;
  std::vector<engine::Ref<SideCard>> sideCards_;
  std::set<EventId> changes_;  ///< events that change a guest's card or a side card
  engine::TweenHandle gliding_;
  float firstLeft_ = 0;  ///< left edge of the first guest's card
  bool changed_ = false, isInDelayRefresh_ = false;
};

}  // namespace game
