#pragma once

#include <concepts>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/base/text/TypeName.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventId.h"

namespace game {

/// A card beside the guests. Its layout decides what it looks like and how wide it is; many look like a SmallSideCard.
/// The cards of other rooms are hidden objects in the bar's layout, named after their classes. Each room registers its
/// own:
///
///     SideCard::Add<OrderCatFeedItem>();
class SideCard : public engine::Component {
 public:
  /// Updates the card, or hides it if there is nothing to show. Called whenever the bar changes.
  virtual void Fresh() = 0;
  /// Returns the events that may change the card, even while it is hidden. Changes to orders and to the board update it
  /// anyway.
  virtual std::set<EventId> Changes() const { return {}; }
  /// Returns the items that the card needs, one entry per piece. The board marks them.
  virtual std::vector<std::string> Needs() const { return {}; }
  /// Returns the object to tap once the player has all these items, or else nullptr.
  virtual engine::SceneObject* ReadyButton() const { return nullptr; }
  /// Returns where this item flies when the player gets it at the counter, or nullptr if it has nothing to do with this
  /// card.
  virtual const engine::SceneObject* GoalOf(const std::string& /*configId*/) const { return nullptr; }

  /// Puts the card's left edge here. A new card pops up.
  void PlaceAt(float left);

  template <std::derived_from<SideCard> T>
  static void Add() {
    Add(engine::TypeName(typeid(T)),
        [](engine::SceneObject& card) -> SideCard& { return engine::Binder::Add<T>(card); });
  }
  /// Returns all side cards in the row, in order. Creates those whose classes are registered.
  static std::vector<engine::Ref<SideCard>> CreateIn(const engine::SceneObject& row);

  void OnDisabled() override { left_.reset(); }

 private:
  using Bind = SideCard& (*)(engine::SceneObject&);
  static void Add(std::string name, Bind bind);

  std::optional<float> left_;  ///< empty while the card is hidden
};

}  // namespace game
