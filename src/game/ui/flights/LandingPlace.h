#pragma once

#include "engine/base/links/Signal.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "game/player/rewards/Flight.h"

namespace game {

/// What the player can be given, by the place where it is kept: a counter, or wherever the board's things wait.
enum class Goal { Energy, Coins, Diamonds, Lives, Items };

Goal GoalOf(RewardType type);
Goal GoalOf(Counter counter);
/// The icon of it that flies; none for things of the board, which look each its own way.
const engine::Sprite* PictureOf(Goal goal);

/// Marks the icon to which that flies, as long as it is on the screen. `whole` is the counter around it, which lies
/// above everything while something is on its way.
class LandingPlace : public engine::Component {
 public:
  LandingPlace(Goal goal, engine::SceneObject& whole) : goal_(goal), whole_(&whole) {}

  /// The one that came last, or none.
  static LandingPlace* Find(Goal goal);

  /// True when something is on its way, false when the last of it has landed.
  engine::Signal<bool> Expecting;
  /// Each `Expect` is followed by one `Welcome`.
  void Expect();
  void Welcome();

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void LieBack();

  Goal goal_;
  engine::Ref<engine::SceneObject> whole_;
  int expected_ = 0;
  engine::Ref<engine::Canvas> raised_;
};

/// Something has arrived there.
void ShakeIcon(engine::SceneObject& icon);

}  // namespace game
