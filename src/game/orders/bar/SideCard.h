#pragma once

#include <concepts>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventId.h"

namespace game {

/// A card beside the guests: an icon and one number, a tap tells the rest. Those of other rooms stand, hidden, in the
/// layout of the bar and bear the names of their classes, which their rooms make known:
///
///     SideCard::Add<OrderCatFeedItem>();
class SideCard : public engine::Component {
 protected:
  PARTS((engine::Image, Icon), (engine::Label, Number), (engine::SceneObject, Bar), (engine::Image, Progress),
        (engine::SceneObject, RedDot), (engine::SceneObject, Glow))

 public:
  /// Shows how things stand now, or hides itself while there is nothing to tell. Called whenever the bar changes.
  virtual void Fresh() = 0;
  /// Events after which it may have something else to tell, also while it is hidden. Orders and the board's things
  /// change the bar anyway.
  virtual std::set<EventId> Changes() const { return {}; }
  /// Things that it waits for, each as often as it needs them: the board marks them.
  virtual std::vector<std::string> Needs() const { return {}; }
  /// Where to tap once it has all of them; none before, and for a card that waits for nothing.
  virtual engine::SceneObject* ReadyButton() const { return nullptr; }
  /// Where that thing flies when the player gets one at the counter; none if it has nothing to do with this card.
  virtual const engine::SceneObject* GoalOf(const std::string& /*configId*/) const { return nullptr; }

  /// Lines them up from there on, and returns where they end. They never take more than a third of a narrow page:
  /// three stand above each other, and more than two are smaller.
  static float LineUp(const std::vector<SideCard*>& cards, float left);

  template <std::derived_from<SideCard> T>
  static void Add() {
    Add(engine::TypeName(typeid(T)),
        [](engine::SceneObject& card) -> SideCard& { return engine::Binder::Add<T>(card); });
  }
  /// All in that row whose classes are known, in their order.
  static std::vector<engine::Ref<SideCard>> BindIn(const engine::SceneObject& row);

  void OnDisabled() override { place_.reset(); }

 protected:
  /// How far something is, with a bar below the number.
  void ShowWay(std::string_view number, float part);

 private:
  using Bind = SideCard& (*)(engine::SceneObject&);
  static void Add(std::string name, Bind bind);
  void MoveTo(engine::Vec2 centre, float scale);

  std::optional<engine::Vec2> place_;  ///< none while it is away
};

}  // namespace game
