/*
 * Turns the wheel with a routine that adds the speed to angle_ at each fixed tick. Spin() starts
 * it and clears the goal, so StopOn() has to follow. After the last phase the wheel runs on until
 * the goal is near, and then calls back.
 */
#include "game/passes/wheels/PrizeWheel.h"

#include <cmath>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/Clock.h"
#include "game/data/SoundExtension.h"

namespace game {
namespace {

constexpr float kCircle = 360, kField = kCircle / PrizeWheel::kFields;

// Returns how many pegs have passed the pointer. Each field has two, where its picture ends.
int PegsPassed(float angle) {
  constexpr float kBetweenPegs = kField / 2;
  // Pegs lie 30 degrees apart, and the half shifts them to 15, 45 and so on: angle 14 gives 0, and
  // 16 gives 1.
  return static_cast<int>(std::floor(angle / kBetweenPegs + 0.5f));
}

}  // namespace

void PrizeWheel::SetPointer(engine::SceneObject& pointer) {
  constexpr engine::Vec2 kPivot{0.5f, 0.7f};
  pointer_ = pointer;
  pointer.Place().MovePivot(kPivot);
}

void PrizeWheel::Reset() {
  Halt();
  angle_ = 0;
  Object().Place().SetTurn(0);
}

void PrizeWheel::Spin(std::span<const Phase> phases) {
  Halt();
  goal_.reset();
  turning_ = Start(Turn(phases));
}

void PrizeWheel::StopOn(int field, std::function<void()> stopped) {
  goal_ = field;
  stopped_ = std::move(stopped);
}

engine::Routine PrizeWheel::Turn(std::span<const Phase> phases) {
  constexpr auto kTick = static_cast<float>(engine::Clock::kFixedStep);
  for (const Phase& phase : phases) {
    for (float time = 0; time < phase.seconds; time += kTick) {
      TurnTo(angle_ + std::lerp(phase.from, phase.to, time / phase.seconds));
      co_await engine::FixedStep();
    }
  }
  while (!IsOnGoal()) {
    TurnTo(angle_ + phases.back().to);
    co_await engine::FixedStep();
  }
  // Emptied first, so the callback may set a new one.
  if (const auto stopped = std::exchange(stopped_, nullptr)) stopped();
}

bool PrizeWheel::IsOnGoal() const {
  constexpr float kAside = 5;
  // Field 3 is on top at 180 degrees, so 175 to 185 will do. A last speed above 10 degrees per
  // tick could jump over this range.
  return goal_ && std::abs(std::remainder(angle_ + static_cast<float>(*goal_) * kField, kCircle)) <= kAside;
}

void PrizeWheel::TurnTo(float angle) {
  if (PegsPassed(angle) != PegsPassed(angle_)) Click();
  angle_ = angle;
  Object().Place().SetTurn(-std::fmod(angle, kCircle));
}

void PrizeWheel::Click() {
  constexpr int kPegSound = 2083;
  constexpr float kPointerTurn = 22, kBackSeconds = 0.22f;
  SoundExtension::PlaySound(kPegSound);
  if (!pointer_) return;
  // Ends the swing from the previous peg, which would otherwise turn the pointer as well.
  engine::Tweens::Kill(*pointer_);
  pointer_->Place().SetTurn(kPointerTurn);
  engine::Tween(*pointer_).Turn(0, kBackSeconds).Ease(engine::Ease::OutBack);
}

}  // namespace game
