/*
 * Moves a tool by its working point, such as the tip of a knife. OnCreated puts the pivot on that
 * point, and the other functions turn page positions into local ones with FromUpperLeft. Movements
 * are only started here; callers wait for the returned seconds before they start the next one.
 */
#include "game/dressup/special/HeldTool.h"

#include <cmath>
#include <numbers>

#include "engine/anim/Tweens.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {

using engine::Vec2;

void HeldTool::OnCreated() {
  engine::Place& place = Object().Place();
  const Vec2 size = place.Size();
  // Pivots are fractions counted from the bottom, while y counts from the top: in a picture of 80
  // by 100, the point (20, 90) gives (0.25, 0.1). Without a size there is nothing to divide by.
  if (size.x > 0 && size.y > 0) place.SetPivot({x / size.x, 1 - y / size.y});
}

float HeldTool::Take(Vec2 at) {
  constexpr float kSeconds = 0.15f, kFrom = 30;
  Object().SetActive(true);
  // Also ends a LayDown that is still fading, which would otherwise hide the tool again.
  engine::Tweens::KillAll(Object());
  engine::Place& place = Object().Place();
  place.SetTurn(0);
  place.SetLocal(FromUpperLeft(at) + Vec2{kFrom, kFrom});
  auto& picture = engine::RequirePart<engine::Image>(Object());
  picture.SetAlpha(0);
  engine::Tween(picture).Alpha(1, kSeconds);
  return GoTo(at, kSeconds);
}

float HeldTool::LayDown() {
  constexpr float kSeconds = 0.2f, kDown = 40;
  engine::Tween(Object()).LocalY(Object().Place().Local().y - kDown, kSeconds).Ease(engine::Ease::InQuad);
  fading_ = engine::Tween(engine::RequirePart<engine::Image>(Object())).Alpha(0, kSeconds);
  fading_.OnDone([this] { Object().SetActive(false); });
  return kSeconds;
}

void HeldTool::Look(std::string_view picture) {
  engine::RequirePart<engine::Image>(Object()).SetPicture(picture);
}

float HeldTool::GoTo(Vec2 to, float seconds) {
  engine::Tween(Object()).Local(FromUpperLeft(to), seconds).Ease(engine::Ease::InOutQuad);
  return seconds;
}

float HeldTool::Rub(float reach, int times, float seconds) {
  const Vec2 middle = Object().Place().Local();
  engine::Tween(Object())
      .Value(0, 2 * std::numbers::pi_v<float> * static_cast<float>(times), seconds,
             [this, middle, reach](float along) {
               // Draws a flat figure of eight: a reach of 22 gives 22 to either side but only 5.5
               // up and down. Whole turns end in the middle, where they began.
               Object().Place().SetLocal(middle + Vec2{std::sin(along), std::sin(along * 2) / 4} * reach);
             })
      .Ease(engine::Ease::Linear);
  return seconds;
}

float HeldTool::Circle(Vec2 middle, Vec2 radius, float seconds) {
  engine::Tween(Object())
      .Value(0, 2 * std::numbers::pi_v<float>, seconds,
             [this, middle = FromUpperLeft(middle), radius](float along) {
               // Starts at the right end of the radius, so a tool held elsewhere jumps there; move
               // it there first.
               Object().Place().SetLocal(middle + Vec2{std::cos(along), std::sin(along)} * radius);
             })
      .Ease(engine::Ease::Linear);
  return seconds;
}

float HeldTool::Follow(std::vector<Vec2> places, float seconds) {
  for (Vec2& place : places) place = FromUpperLeft(place);
  engine::Tween(Object()).LocalPath(std::move(places), seconds).Ease(engine::Ease::InOutSine);
  return seconds;
}

float HeldTool::Tip(float degrees, float seconds) {
  engine::Tween(Object()).Turn(degrees, seconds).Ease(engine::Ease::InOutQuad);
  return seconds;
}

}  // namespace game
