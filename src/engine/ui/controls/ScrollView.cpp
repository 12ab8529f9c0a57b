#include "engine/ui/controls/ScrollView.h"

#include "engine/base/run/Clock.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Shown.h"
#include "engine/ui/graphics/Block.h"

namespace engine {
namespace {

constexpr float kWheelStep = 60;
// The part of the speed that is left after one second.
constexpr float kSpeedLeft = 0.135f;
// How strongly a content springs back after it was pulled too far, in 1 / s.
constexpr float kSpring = 20;
constexpr float kStill = 1, kArrived = 0.05f;

// The further the content is pulled past its edge, the less it follows.
float Stretched(float over, float room) {
  if (over == 0) return 0;
  const float part = 1 - 1 / (std::abs(over) * 0.55f / std::max(room, 1.0f) + 1);
  return std::copysign(part * room, over);
}

// Returns the distance from an end of the content back to the edge of the window, if there is a gap between them.
float BackToEdge(float low, float high, float roomLow, float roomHigh) {
  if (low > roomLow) return roomLow - low;
  if (high < roomHigh) return roomHigh - high;
  return 0;
}

}  // namespace

void ScrollView::SetDirections(bool sideways, bool upright) {
  if (sideways == sideways_ && upright == upright_) return;
  Shown::Instance().Forget();
  sideways_ = sideways;
  upright_ = upright;
}

void ScrollView::SetContent(SceneObject* content) {
  content_ = content;
  reported_ = Position();
}

// ---- position of the content

Vec2 ScrollView::Position() const {
  return content_ ? content_->Place().Anchored() : Vec2{};
}

void ScrollView::SetPosition(Vec2 position) {
  if (content_) content_->Place().SetAnchored(position);
}

Rect ScrollView::Room() const {
  return Viewport().Place().Box();
}

Rect ScrollView::ContentBox() const {
  const Place& place = content_->Place();
  const Matrix toRoom = Viewport().Place().FromWorld() * place.ToWorld();
  Rect box = RectBetween(toRoom * place.Box().Min(), toRoom * place.Box().Max());
  const Rect room = Room();
  const Vec2 missing{std::max(room.w - box.w, 0.0f), std::max(room.h - box.h, 0.0f)};
  const Vec2 min = box.Min() - missing * place.Pivot();
  return {min.x, min.y, box.w + missing.x, box.h + missing.y};
}

Vec2 ScrollView::Normalised() const {
  if (!content_) return {0, 1};
  const Rect room = Room(), box = ContentBox();
  const Vec2 hidden = box.Size() - room.Size(), before = room.Min() - box.Min();
  return {hidden.x > kArrived ? before.x / hidden.x : 0, hidden.y > kArrived ? before.y / hidden.y : 1};
}

void ScrollView::SetNormalised(Vec2 position) {
  if (!content_) return;
  const Rect room = Room(), box = ContentBox();
  const Vec2 goal = room.Min() - position * (box.Size() - room.Size());
  StopMovement();
  MoveBy(Allowed(goal - box.Min()));
}

Vec2 ScrollView::Allowed(Vec2 movement) const {
  return {sideways_ ? movement.x : 0, upright_ ? movement.y : 0};
}

Vec2 ScrollView::BackToEdges(Vec2 movement) const {
  if (Viewport().Place().ToWorld().Area() == 0) return {};  // a page that is about to grow has no edges yet
  const Rect room = Room(), box = ContentBox();
  const Vec2 min = box.Min() + movement, max = box.Max() + movement;
  return Allowed(
      {BackToEdge(min.x, max.x, room.Left(), room.Right()), BackToEdge(min.y, max.y, room.Bottom(), room.Top())});
}

// ---- scrolling

void ScrollView::OnCreated() {
  if (!Object().Get<Graphic>()) Object().Add<PointerCatcher>();
}

void ScrollView::OnDisabled() {
  dragging_ = false;
  StopMovement();
}

// It takes a hand a tenth of a second to press what the eye has chosen.
bool ScrollView::OnCaught() {
  constexpr double kFast = 100;
  StopMovement();
  return pace_ > kFast;
}

void ScrollView::OnBeginDrag(const Pointer& pointer) {
  if (!content_) return;
  dragging_ = true;
  StopMovement();
  grabbed_ = screen::ToLocal(Viewport(), pointer.At());
  positionAtGrab_ = lastPosition_ = Position();
}

void ScrollView::OnDrag(const Pointer& pointer) {
  if (!dragging_ || !content_) return;
  const Vec2 pulled = screen::ToLocal(Viewport(), pointer.At()) - grabbed_;
  const Vec2 movement = Allowed(positionAtGrab_ + pulled - Position());
  const Vec2 back = PullBack(movement);
  MoveBy(movement + back);
  if (movement_ != Movement::Elastic) return;
  MoveBy({-Stretched(back.x, Room().w), -Stretched(back.y, Room().h)});
}

void ScrollView::OnEndDrag(const Pointer&) {
  dragging_ = false;
}

void ScrollView::OnWheel(const Pointer&, float notches) {
  if (!content_) return;
  StopMovement();
  const Vec2 movement = upright_ ? Vec2{0, -notches * kWheelStep} : Allowed({notches * kWheelStep, 0});
  MoveBy(movement + BackToEdges(movement));
}

void ScrollView::OnFrame(float) {
  const auto seconds = static_cast<float>(Clock::Instance().RealDelta());
  if (!content_ || seconds <= 0) return;
  if (dragging_) {
    if (inertia_) speed_ = Mix(speed_, (Position() - lastPosition_) / seconds, std::min(seconds * 10, 1.0f));
    lastPosition_ = Position();
    return;
  }
  const Vec2 back = PullBack();
  if (speed_ == Vec2{} && back == Vec2{}) return;
  const Vec2 movement{Drift(speed_.x, back.x, seconds), Drift(speed_.y, back.y, seconds)};
  MoveBy(movement_ == Movement::Clamped ? movement + BackToEdges(movement) : movement);
}

// Returns how far the content moves by itself along one axis. A spring pulls it back if there is a gap at its edge.
float ScrollView::Drift(float& speed, float back, float seconds) const {
  if (back != 0 && movement_ == Movement::Elastic) {
    const float pull = speed - kSpring * back, left = std::exp(-kSpring * seconds);
    const float movement = back + (pull * seconds - back) * left;
    speed = (speed - kSpring * pull * seconds) * left;
    if (std::abs(back - movement) > kArrived) return movement;
    speed = 0;
    return back;
  }
  speed *= std::pow(kSpeedLeft, seconds);
  if (std::abs(speed) < kStill) speed = 0;
  return speed * seconds;
}

void ScrollView::OnLateFrame() {
  pace_ = (Position() - reported_).Length() / std::max(Clock::Instance().RealDelta(), Clock::kHeadlessStep);
  if (Position() == reported_) return;
  reported_ = Position();
  moved_(Normalised());
}

}  // namespace engine
