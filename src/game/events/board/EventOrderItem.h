#pragma once

#include <tuple>

#include "game/events/state/BoardEvent.h"
#include "game/orders/bar/SmallSideCard.h"

namespace game {

/// An event's card beside the guests. The event's items fly to it from the counter, and a tap opens its board.
class EventOrderItem : public SmallSideCard {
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

/// Counts down to the end of the event, and glows while something on its board is worth a look.
class ActivityOrderItem : public EventOrderItem {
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

/// Shows the current cat and how full its bowl is. The cat moves when there is more or less food, and when it grows.
class OrderCatFeedItem : public EventOrderItem {
 public:
  OrderCatFeedItem();
  void Fresh() override;

 private:
  std::tuple<size_t, int, int> shown_;  ///< stored food, cat and its stage
};

}  // namespace game
