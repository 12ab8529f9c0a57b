#pragma once

#include <concepts>
#include <string>
#include <vector>

#include "engine/ui/layout/Binding.h"

namespace game {

/// A card of another room beside the guests: a pass, an event, a side story. Where it stands, hidden, in the layout of
/// the bar it bears the name of its class, which its room makes known:
///
///     SideCard::Add<OrderCatFeedItem>();
class SideCard : public engine::Component {
 public:
  /// The bar has changed: shows how things stand now, or hides itself while there is nothing to tell.
  virtual void Fresh() = 0;
  /// Things that it waits for, each as often as it needs them: the board marks them.
  virtual std::vector<std::string> Needs() const { return {}; }
  /// Where to tap once it has all of them; none before, and for a card that waits for nothing.
  virtual engine::SceneObject* ReadyButton() const { return nullptr; }
  /// Where that thing flies when the player gets one at the counter; none if it has nothing to do with this card.
  virtual const engine::SceneObject* GoalOf(const std::string& /*configId*/) const { return nullptr; }

  template <std::derived_from<SideCard> T>
  static void Add() {
    Add(engine::TypeName(typeid(T)),
        [](engine::SceneObject& card) -> SideCard& { return engine::Binder::Add<T>(card); });
  }
  /// Those whose classes are known, from left to right.
  static std::vector<engine::Ref<SideCard>> BindIn(const engine::SceneObject& row);

 private:
  using Bind = SideCard& (*)(engine::SceneObject&);
  static void Add(std::string name, Bind bind);
};

}  // namespace game
