#pragma once

#include <string_view>
#include <vector>

#include "engine/anim/Tween.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A point of the page's picture, from its upper left corner, as seen from its middle.
constexpr engine::Vec2 OnPage(engine::Vec2 point) {
  constexpr engine::Vec2 kMiddle{187.5f, 406};
  return {point.x - kMiddle.x, kMiddle.y - point.y};
}

/// What is held while a task is done. All places are those of its working point, read off a picture of the page; what
/// moves it answers how many seconds that takes.
class HeldTool : public engine::Component {
 public:
  /// The working point in the tool's own picture, from the upper left corner.
  FIELDS((float, x), (float, y))

  void OnCreated() override;

  /// Comes into the hand.
  float Take(engine::Vec2 at);
  float LayDown();
  /// Another picture of the same tool.
  void Look(std::string_view picture);

  float GoTo(engine::Vec2 to, float seconds);
  /// There and back so many times, and so far to either side.
  float Rub(float reach, int times, float seconds);
  /// Once round; it begins at the right of the middle, against the clock.
  float Circle(engine::Vec2 middle, engine::Vec2 radius, float seconds);
  /// Along a soft line through these places.
  float Follow(std::vector<engine::Vec2> places, float seconds);
  float Tip(float degrees, float seconds);

 private:
  engine::TweenHandle fading_;
};

}  // namespace game
