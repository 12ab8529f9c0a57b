#pragma once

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
  /// Where the event's items land.
  virtual const engine::SceneObject& Goal() const { return Icon->Object(); }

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

/// Shows the current cat and how full its bowl is. The cat greets the player when there is more or less food, and when
/// it grows.
class OrderCatFeedItem : public EventOrderItem {
  PARTS((engine::SceneObject, catSkel))

 public:
  OrderCatFeedItem();
  void Fresh() override;

 private:
  struct State {
    size_t storedFood = 0;
    int cat = 0, stage = 0;
    bool operator==(const State&) const = default;
  };
  const engine::SceneObject& Goal() const override { return *catSkel; }

  State shown_;
};

}  // namespace game
