#pragma once

#include <functional>

#include "engine/anim/Ease.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"

/// Lets pictures fly from one object to another, without giving the player anything: book first what flies. Flights
/// don't follow objects that move. Their callbacks are always called: at once if `from` or `to` is missing, and also if
/// the flight is cut short.
namespace game::MergeItemAnimation {

/// How many pieces fly, and how. They burst out in random directions for 0.3 seconds, then fly to the goal. Lengths are
/// in units of the page.
struct Pieces {
  int sum = 6;  ///< six at most
  float size = 30;
  float scatter = 52;    ///< how far they burst out; if 0, they fly to the goal at once
  float seconds = 0.3f;  ///< from there to the goal
  float apart = 0;       ///< how many seconds longer each piece takes than the one before
  engine::Ease ease = engine::Ease::InCubic;
  bool sound = true;
};
inline constexpr Pieces kOneByOne{.apart = 0.1f};
/// One picture that takes the shortest way.
constexpr Pieces Straight(float seconds, float size = 50) {
  return {.sum = 1, .size = size, .scatter = 0, .seconds = seconds, .ease = engine::Ease::OutQuad};
}

/// Calls `onReach` for each piece.
void SplitAndFly(const engine::SceneObject* from, const engine::Sprite* sprite, const engine::SceneObject* to,
                 std::function<void(bool isLast)> onReach, const Pieces& pieces = kOneByOne);
/// Calls `onReach` once, when the last piece has arrived.
void SplitAndFly(const engine::SceneObject* from, const engine::Sprite* sprite, const engine::SceneObject* to,
                 const Pieces& pieces, std::function<void()> onReach = {});
void MergeItemFreeFly(const engine::SceneObject* from, const engine::Sprite* sprite, const engine::SceneObject* to,
                      float seconds, std::function<void()> onReach = {});
/// Lets six pieces burst out of the object and vanish.
void SplitAndFade(const engine::SceneObject& from, const engine::Sprite* sprite);

}  // namespace game::MergeItemAnimation
