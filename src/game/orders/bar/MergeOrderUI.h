#pragma once

#include <set>
#include <vector>

#include "engine/ui/controls/ScrollView.h"
#include "game/core/services/EventManager.h"
#include "game/merge/screens/MergeUI.h"
#include "game/orders/Serving.h"
#include "game/orders/bar/MergeOrderItemGuess.h"
#include "game/orders/bar/SideCard.h"
#include "game/orders/bar/SideCards.h"
#include "game/orders/daily/OrderDailyChallenge.h"
#include "game/passes/daily/OrderPackerCon.h"
#include "game/ui/widgets/MergeGuideFinger.h"

namespace game {

/// The guests above the board, in a row that scrolls. They follow the records, whoever changes those.
class MergeOrderUI : public engine::Component {
  PARTS((engine::ScrollView, scrollView), (engine::SceneObject, itemsScrollVCon), (game::OrderTaskCon, orderTaskCon),
        (game::OrderRewardCon, orderRewardCon), (game::MergeOrderNull, mergeOrderNull),
        (game::OrderDailyChallengeCon, orderDailyChallengeCon), (game::OrderPackerCon, orderPackerCon),
        (MergeOrderItem, prefabMergeOrderItem), (MergeOrderItemGuess, prefabMergeOrderItemGuess))

 public:
  /// From there come the things that orders ask for.
  void SetBoard(MergeUI& board);
  /// Shows beginners what they can do for the guests.
  void SetFinger(MergeGuideFinger& finger) { finger_ = &finger; }
  /// In which the guests stand.
  const engine::SceneObject& Row() const { return scrollView->Object(); }
  /// The player has got that thing there: it flies to the card beside the guests where it waits for him.
  void ShowGain(const std::string& configId, const engine::SceneObject& from) const;

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnLateFrame() override;

 private:
  void RefreshSoon() { changed_ = true; }
  void OnOrdersChanged();
  void OnBoardChanged(engine::Args&) { RefreshSoon(); }
  void Refresh();
  /// None for an order that has no card, or one that is on its way out.
  MergeOrderItem* CardOf(const ShownOrder& order) const;
  MergeOrderItem& AddCard(const ShownOrder& order);
  void Rank();
  void PlaceAll();
  /// That part of the row glides into the window, unless a finger is on it.
  void BringIntoSight(float left, float right);
  /// The card to which that belongs.
  void BringIntoSight(const engine::SceneObject& part);
  bool IsTouched() const;
  void MarkNeededThings();

  // Hints: OrderHints.cpp

  /// So many seconds went by without a touch.
  void OnIdle(int seconds);
  /// Where he has scrolled away from it, it comes back first.
  void PointAt(MergeFingerGuideType hint, engine::SceneObject& part, const std::string& text = "");
  void OnTouched();
  engine::SceneObject* ReadyButton() const;
  engine::SceneObject* GetOrderTip() const;

  void OnDoneClicked(MergeOrderItem& card);
  void Submit(MergeOrderItem& card);
  engine::Routine Pay(engine::Ref<MergeOrderItem> card, Served served);

  engine::Ref<MergeUI> board_;
  engine::Ref<MergeGuideFinger> finger_;
  std::vector<engine::Ref<MergeOrderItem>> cards_;  ///< from left to right
  std::vector<engine::Ref<SideCard>> sideCards_;
  std::set<EventId> changes_;  ///< which a guest or a card shows
  engine::TweenHandle gliding_;
  bool changed_ = false, shown_ = false;
};

}  // namespace game
