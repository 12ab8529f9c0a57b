#include "game/tasks/rewards/SwingingPointer.h"

#include <cmath>
#include <numbers>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/Random.h"

namespace game {
namespace {

constexpr int kSteps = 12, kFirstStep = 5;

// Anticlockwise, in degrees
float AngleBetween(engine::Vec2 from, engine::Vec2 to) {
  return std::atan2(from.x * to.y - from.y * to.x, from.x * to.x + from.y * to.y) * 180 / std::numbers::pi_v<float>;
}

}  // namespace

engine::Vec2 SwingingPointer::StepAt(int index) const {
  const float part = static_cast<float>(index) / (kSteps - 1);
  const engine::Vec2 start = Points[0]->Place().Local(), bend = Points[1]->Place().Local(),
                     end = Points[2]->Place().Local();
  return Mix(Mix(start, bend, part), Mix(bend, end, part), part);
}

void SwingingPointer::Reset() {
  Stop();
  Arrow->Place().SetLocal(StepAt(kFirstStep));
  Arrow->Place().SetTurn(0);
  up_ = engine::Random::Instance().Range(0, 2) == 1;
}

void SwingingPointer::Swing() {
  Stop();
  swinging_ = Start(Swinging());
}

void SwingingPointer::Stop() {
  swinging_.Stop();
  engine::Tweens::Kill(*Arrow);
}

engine::Routine SwingingPointer::Swinging() {
  constexpr float kSpeed = 4;  // world units a second
  const float width = std::abs(StepAt(0).x - StepAt(1).x) * Object().Place().WorldScale().x;
  Arrow->Place().SetLocal(StepAt(kFirstStep));
  for (int index = kFirstStep;;) {
    index += up_ ? 1 : -1;
    engine::Tween(*Arrow).Local(StepAt(index), width / kSpeed).Ease(engine::Ease::Linear);
    engine::Tween(*Arrow)
        .Turn(-AngleBetween(StepAt(kFirstStep), StepAt(index)), width / kSpeed)
        .Ease(engine::Ease::Linear);
    co_await engine::Seconds(width / kSpeed);
    if (index == 0 || index == kSteps - 1) up_ = index == 0;
    Stepped(Field());
  }
}

int SwingingPointer::Field() const {
  constexpr int kFields = 5;
  const float right = Points[0]->Place().Local().x, left = Points[2]->Place().Local().x;
  const int field = static_cast<int>(std::floor((Arrow->Place().Local().x - left) * kFields / (right - left)));
  return field >= 0 && field < kFields ? field : kFields - 1;
}

}  // namespace game
