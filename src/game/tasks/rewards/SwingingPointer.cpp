#include "game/tasks/rewards/SwingingPointer.h"

#include <cmath>
#include <numbers>
#include <utility>

#include "engine/base/run/Random.h"
#include "engine/ui/Pointer.h"

namespace game {
namespace {

constexpr float kLastStep = 11, kFirstStep = 5;

// Anticlockwise, in degrees
float AngleBetween(engine::Vec2 from, engine::Vec2 to) {
  return std::atan2(from.x * to.y - from.y * to.x, from.x * to.x + from.y * to.y) * 180 / std::numbers::pi_v<float>;
}

}  // namespace

engine::Vec2 SwingingPointer::StepAt(float index) const {
  const float part = index / kLastStep;
  const engine::Vec2 start = Points[0]->Place().Local(), bend = Points[1]->Place().Local(),
                     end = Points[2]->Place().Local();
  return Mix(Mix(start, bend, part), Mix(bend, end, part), part);
}

void SwingingPointer::MoveTo(float index) {
  Arrow->Place().SetLocal(StepAt(index));
  Arrow->Place().SetTurn(-AngleBetween(StepAt(kFirstStep), StepAt(index)));
}

void SwingingPointer::Reset() {
  Stop();
  MoveTo(kFirstStep);
  way_ = engine::Random::Instance().Range(0, 2) == 1 ? 0 : kLastStep;
}

void SwingingPointer::Swing() {
  const bool isOnWayBack = way_ >= kLastStep;
  way_ = isOnWayBack ? 2 * kLastStep - kFirstStep : kFirstStep;
  swinging_ = true;
}

void SwingingPointer::OnFrame(float seconds) {
  constexpr float kSpeed = 4;  // world units a second
  if (!swinging_ || engine::Pointer::Instance().MayBeTapping()) return;
  const float width = std::abs(StepAt(0).x - StepAt(1).x) * Object().Place().WorldScale().x;
  const float before = std::exchange(way_, std::fmod(way_ + seconds * kSpeed / width, 2 * kLastStep));
  MoveTo(kLastStep - std::abs(way_ - kLastStep));
  if (std::floor(way_) != std::floor(before)) Stepped(Field());
}

int SwingingPointer::Field() const {
  constexpr int kFields = 5;
  const float right = Points[0]->Place().Local().x, left = Points[2]->Place().Local().x;
  const int field = static_cast<int>(std::floor((Arrow->Place().Local().x - left) * kFields / (right - left)));
  return field >= 0 && field < kFields ? field : kFields - 1;
}

}  // namespace game
