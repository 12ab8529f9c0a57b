#pragma once

#include "game/events/state/BoardEvent.h"
#include "game/orders/bar/SideCard.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The card of an event beside the guests. Its things fly there from the counter, and a tap leads to its board.
class EventOrderItem : public SideCard {
  CLICKS(OnClick)

 public:
  void OnClick();

  void Fresh() override;
  std::set<EventId> Changes() const override { return {event_.Kind().changed}; }
  const engine::SceneObject* GoalOf(const std::string& configId) const override;

 protected:
  explicit EventOrderItem(BoardEvent& event) : event_(event) {}
  BoardEvent& Event() const { return event_; }

 private:
  BoardEvent& event_;
};

/// Its number is the time that is left. It shines while something on the board is worth a look.
class ActivityOrderItem : public EventOrderItem {
  PARTS((Countdown, Number))

 public:
  void Fresh() override;

 protected:
  using EventOrderItem::EventOrderItem;
};
struct OrderActivitySkiItem : ActivityOrderItem {
  OrderActivitySkiItem();
};
struct OrderActivitySpringItem : ActivityOrderItem {
  OrderActivitySpringItem();
};

/// Shows which cat it is, and how full the bowl.
class OrderCatFeedItem : public EventOrderItem {
 public:
  OrderCatFeedItem();
  void Fresh() override;
};

}  // namespace game
