#pragma once

#include "engine/base/links/Signal.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "game/player/rewards/Flight.h"

namespace engine {
class Sprite;
}

namespace game {

/// Where a reward flies: to a counter, or to where items for the board wait.
enum class Goal { Energy, Coins, Diamonds, Lives, Items };

Goal GoalOf(RewardType type);
Goal GoalOf(Counter counter);
/// Returns the picture that flies there; nullptr for items, which have their own pictures.
const engine::Sprite* PictureOf(Goal goal);

/// Marks the icon to which rewards fly while it is on the screen.
class LandingPlace : public engine::Component {
 public:
  explicit LandingPlace(Goal goal) : goal_(goal) {}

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
  Goal goal_;
  int expected_ = 0;
};

/// Shows that something has arrived there. Shakes that begin together add up.
void ShakeIcon(engine::SceneObject& icon, float seconds = 0.5f, int shakes = 1);

}  // namespace game
