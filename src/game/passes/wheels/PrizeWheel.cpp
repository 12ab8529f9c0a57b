#include "game/passes/wheels/PrizeWheel.h"

#include <cmath>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/Random.h"
#include "game/data/SoundExtension.h"

namespace game {
namespace {

constexpr float kCircle = 360, kField = kCircle / PrizeWheel::kFields;
constexpr float kSpeed = 500;  // degrees per second

// Returns the angle as a value from 0 to 360.
float Wrapped(float angle) {
  return angle - kCircle * std::floor(angle / kCircle);
}

// Returns how many pegs have passed the pointer. Each field has two, where its picture ends.
int PegsPassed(float angle) {
  constexpr float kBetweenPegs = kField / 2;
  return static_cast<int>(std::floor(angle / kBetweenPegs + 0.5f));
}

}  // namespace

void PrizeWheel::SetPointer(engine::SceneObject& pointer) {
  constexpr engine::Vec2 kPivot{0.5f, 0.7f};
  pointer_ = pointer;
  engine::Place& place = pointer.Place();
  const engine::Vec2 low = place.OffsetMin(), high = place.OffsetMax();
  place.SetPivot(kPivot);
  place.SetOffsets(low, high);
}

void PrizeWheel::Reset() {
  legs_.clear();
  stopped_ = nullptr;
  angle_ = 0;
  Object().Place().SetTurn(0);
}

void PrizeWheel::Spin() {
  constexpr float kBack = -16, kBackSeconds = 0.45f, kStart = 160, kRunSeconds = 1;
  legs_ = {{kBack, kBackSeconds, engine::Ease::InOutSine},
           {kStart, 2 * kStart / kSpeed, engine::Ease::InQuad},
           {kSpeed * kRunSeconds, kRunSeconds, engine::Ease::Linear}};
  begin_ = angle_;
  time_ = 0;
  goal_.reset();
  stopped_ = nullptr;
  brakes_ = false;
}

void PrizeWheel::StopOn(int field, std::function<void()> stopped) {
  constexpr float kAside = 0.3f;  // of a field, so that it stays clear which one has won
  const float aside = (engine::Random::Instance().Value() * 2 - 1) * kAside;
  goal_ = Wrapped(-(static_cast<float>(field) + aside) * kField);
  stopped_ = std::move(stopped);
}

void PrizeWheel::Halt() {
  constexpr float kSeconds = 0.5f;
  legs_ = {{speed_ * kSeconds / 2, kSeconds, engine::Ease::OutQuad}};
  begin_ = angle_;
  time_ = 0;
  brakes_ = true;
}

void PrizeWheel::OnFrame(float seconds) {
  if (!IsTurning()) return;
  time_ += seconds;
  while (IsTurning() && time_ >= legs_.front().seconds) EndLeg();
  if (!IsTurning()) {
    TurnTo(begin_);
    if (const auto stopped = std::exchange(stopped_, nullptr)) stopped();
    return;
  }
  const Leg& leg = legs_.front();
  const float before = angle_;
  TurnTo(begin_ + leg.degrees * engine::Eased(leg.ease, time_ / leg.seconds));
  speed_ = (angle_ - before) / seconds;
}

void PrizeWheel::EndLeg() {
  constexpr float kExtraSeconds = 0.1f;
  begin_ += legs_.front().degrees;
  time_ -= legs_.front().seconds;
  legs_.erase(legs_.begin());
  if (IsTurning() || brakes_) return;
  brakes_ = goal_.has_value();
  legs_.push_back(brakes_ ? Brake() : Leg{kSpeed * kExtraSeconds, kExtraSeconds, engine::Ease::Linear});
}

// The wheel slows down evenly, so the way to the goal takes twice as long as it would at full speed.
PrizeWheel::Leg PrizeWheel::Brake() const {
  constexpr float kFullTurns = 2;
  const float degrees = Wrapped(*goal_ - begin_) + kFullTurns * kCircle;
  return {degrees, 2 * degrees / kSpeed, engine::Ease::OutQuad};
}

void PrizeWheel::TurnTo(float angle) {
  const int passed = PegsPassed(angle) - PegsPassed(angle_);
  if (passed != 0) Click(passed > 0 ? 1 : -1);
  angle_ = angle;
  Object().Place().SetTurn(-Wrapped(angle));
}

void PrizeWheel::Click(float direction) {
  constexpr int kPegSound = 2083;
  constexpr float kPointerTurn = 22, kBackSeconds = 0.22f;
  SoundExtension::PlaySound(kPegSound);
  if (!pointer_) return;
  engine::Tweens::Kill(*pointer_);
  pointer_->Place().SetTurn(kPointerTurn * direction);
  engine::Tween(*pointer_).Turn(0, kBackSeconds).Ease(engine::Ease::OutBack);
}

}  // namespace game
