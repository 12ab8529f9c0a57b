#pragma once

#include "engine/base/links/Signal.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "game/player/rewards/Flight.h"

namespace game {

/// Where a reward flies: to a counter, or to where items for the board wait.
enum class Goal { Energy, Coins, Diamonds, Lives, Items };

Goal GoalOf(RewardType type);
Goal GoalOf(Counter counter);
/// Returns the picture that flies there; nullptr for items, which have their own pictures.
const engine::Sprite* PictureOf(Goal goal);

/// Marks the icon to which rewards fly while it is on the screen. `counter` is the whole counter, which is raised
/// above everything while a reward is on its way.
class LandingPlace : public engine::Component {
 public:
  LandingPlace(Goal goal, engine::SceneObject& counter) : goal_(goal), counter_(&counter) {}

  /// Returns the place that appeared last, or nullptr.
  static LandingPlace* Find(Goal goal);

  /// Sends true when the first reward is on its way, and false when the last one has landed.
  engine::Signal<bool> Expecting;
  /// Call BeginFlight() when a reward starts and EndFlight() when it lands.
  void BeginFlight();
  void EndFlight();

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void RestoreLayer();

  Goal goal_;
  engine::Ref<engine::SceneObject> counter_;
  int expected_ = 0;
  engine::Ref<engine::Canvas> raised_;
};

/// Shows that something has arrived there.
void ShakeIcon(engine::SceneObject& icon);

}  // namespace game
