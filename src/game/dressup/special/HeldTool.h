#pragma once

#include <string_view>
#include <vector>

#include "engine/anim/Tween.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Converts a point measured from the page's upper left corner to one measured from its middle, with y upwards.
constexpr engine::Vec2 FromUpperLeft(engine::Vec2 point) {
  constexpr engine::Vec2 kMiddle{187.5f, 406};
  return {point.x - kMiddle.x, kMiddle.y - point.y};
}

/// A tool that is held while a task is done. All positions are those of its working point, from the page's upper left
/// corner. Functions that move the tool return how many seconds that takes.
class HeldTool : public engine::Component {
 public:
  /// The working point in the tool's own picture, from the upper left corner.
  FIELDS((float, x), (float, y))

  void OnCreated() override;

  /// Takes the tool into the hand, at that point.
  float Take(engine::Vec2 at);
  float LayDown();
  /// Shows another picture of the same tool.
  void Look(std::string_view picture);

  float GoTo(engine::Vec2 to, float seconds);
  /// Moves back and forth `times` times, as far as `reach` to either side.
  float Rub(float reach, int times, float seconds);
  /// Moves around `middle` once, counterclockwise from its right.
  float Circle(engine::Vec2 middle, engine::Vec2 radius, float seconds);
  /// Moves along a smooth curve through these places.
  float Follow(std::vector<engine::Vec2> places, float seconds);
  float Tip(float degrees, float seconds);

 private:
  engine::TweenHandle fading_;
};

}  // namespace game
