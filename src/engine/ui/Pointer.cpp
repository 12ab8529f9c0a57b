#include "engine/ui/Pointer.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Hook.h"
#include "engine/ui/Group.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Shown.h"

namespace engine {
namespace {

// After that many seconds, a player who still taps means what they see now.
constexpr double kNoticeSeconds = 1.5;

template <class Handler>
struct Called {
  Ref<Component> part;
  Handler* handler;
};

template <class Handler>
std::vector<Called<Handler>> HandlersOn(const SceneObject& object) {
  std::vector<Called<Handler>> found;
  for (Handler* handler : object.GetAll<Handler>()) {
    auto* part = dynamic_cast<Component*>(handler);
    if (part->ActiveAndEnabled()) found.push_back({part, handler});
  }
  return found;
}

// Searches from the object upwards. If the handler it finds is in a locked group, the event is swallowed.
template <class Handler>
SceneObject* FindHandler(SceneObject* from) {
  for (SceneObject* at = from; at; at = at->Parent()) {
    if (!HandlersOn<Handler>(*at).empty()) return Group::AllowsUse(*at) ? at : nullptr;
  }
  return nullptr;
}

template <class Handler, class F>
void Notify(SceneObject* object, const char* what, F&& call) {
  if (!object) return;
  for (const auto& [part, handler] : HandlersOn<Handler>(*object)) {
    if (part && part->ActiveAndEnabled()) CallHook(*part, what, [&] { call(*handler); });
  }
}

}  // namespace

// ---- what takes part in a gesture

void Pointer::Target::Set(SceneObject* object) {
  Leave();
  if (object) BelongTo(*object);
}

bool Pointer::Target::OnOwnerHidden() {
  Leave();
  return true;
}

// ---- the gesture

SceneObject* Pointer::TopAt(Vec2 pixel) {
  return Shown::Instance().TopAt(pixel);
}

SceneObject* Pointer::TopOn(const SceneObject& object) {
  return TopAt(screen::FromLocal(object, object.Place().Box().Centre()));
}

void Pointer::Step() {
  const Input& input = Input::Instance();
  movement_ = input.Position() - at_;
  at_ = input.Position();
  if (input.Down()) Press();
  if (movement_ != Vec2{}) Move();
  if (input.Up()) Release(TopAt(at_));
  if (input.WheelNotches() != 0) {
    Notify<WheelHandler>(FindHandler<WheelHandler>(Over()), "OnWheel",
                         [&](WheelHandler& handler) { handler.OnWheel(*this, input.WheelNotches()); });
  }
}

void Pointer::Welcome(SceneObject& newcomer) {
  const double now = Clock::Instance().RealTime();
  std::erase_if(newcomers_, [now](const Newcomer& one) { return now - one.appearedAt >= kNoticeSeconds; });
  newcomers_.push_back({newcomer, now});
}

void Pointer::OnDisappeared(const SceneObject& object) {
  if (tapped_ && tapped_->IsWithin(object)) disappearedAt_ = Clock::Instance().RealTime();
}

double Pointer::SinceLastPress() const {
  return Clock::Instance().RealTime() - pressedTime_;
}

bool Pointer::IsTooNew(const SceneObject& top) const {
  return std::ranges::any_of(newcomers_, [&](const Newcomer& one) {
    return one.object && top.IsWithin(*one.object) && IsTooSoonAfter(one.appearedAt);
  });
}

bool Pointer::IsTooSoonAfter(double changedAt) const {
  constexpr double kReactionSeconds = 0.3, kQuickTapSeconds = 0.6;
  const bool isNew = Clock::Instance().RealTime() - changedAt < kReactionSeconds && SinceLastPress() < kQuickTapSeconds;
  return IsSameSpot() && (isNew || MayHaveMissed(changedAt));
}

bool Pointer::IsSameSpot() const {
  constexpr float kFingertip = 90;
  return (at_ - pressedAt_).Length() < kFingertip;
}

bool Pointer::KeepsTapping() const {
  constexpr double kPause = 0.4;
  return SinceLastPress() < kPause && IsSameSpot();
}

bool Pointer::KeepsTappingSince(double time) const {
  return KeepsTapping() && tappingSince_ <= time;
}

bool Pointer::MayHaveMissed(double changedAt) const {
  return KeepsTappingSince(changedAt) && Clock::Instance().RealTime() - changedAt < kNoticeSeconds;
}

void Pointer::Press() {
  if (!KeepsTapping()) tappingSince_ = Clock::Instance().RealTime();
  SceneObject* top = Over();
  if (top && (IsTooNew(*top) || IsTooSoonAfter(disappearedAt_))) top = nullptr;
  tapped_ = top;
  pressedAt_ = at_;
  pressedTime_ = Clock::Instance().RealTime();
  dragging_ = false;
  pressed_.Set(FindHandler<PressHandler>(top));
  clicked_.Set(FindHandler<ClickHandler>(top));
  dragged_.Set(FindHandler<DragHandler>(top));
  Notify<PressHandler>(pressed_.Owner(), "OnPointerDown", [this](PressHandler& one) { one.OnPointerDown(*this); });
}

void Pointer::Move() {
  if (!dragged_.Owner()) return;
  if (!dragging_) {
    if ((at_ - pressedAt_).Length() < kDragDistance) return;
    BeginDrag();
  }
  Notify<DragHandler>(dragged_.Owner(), "OnDrag", [this](DragHandler& one) { one.OnDrag(*this); });
}

// When a parent takes over the gesture as a drag, the child is released and gets no click.
void Pointer::BeginDrag() {
  dragging_ = true;
  if (clicked_.Owner() != dragged_.Owner()) clicked_.Clear();
  if (pressed_.Owner() != dragged_.Owner()) SendPointerUp();
  Notify<DragHandler>(dragged_.Owner(), "OnBeginDrag", [this](DragHandler& one) { one.OnBeginDrag(*this); });
}

void Pointer::SendPointerUp() {
  Notify<PressHandler>(pressed_.Owner(), "OnPointerUp", [this](PressHandler& one) { one.OnPointerUp(*this); });
  pressed_.Clear();
}

void Pointer::Release(SceneObject* over) {
  SceneObject* clickable = FindHandler<ClickHandler>(over);
  const bool click = clickable && clickable == clicked_.Owner();
  SendPointerUp();
  if (click) {
    Notify<ClickHandler>(clicked_.Owner(), "OnPointerClick", [this](ClickHandler& one) { one.OnPointerClick(*this); });
  }
  clicked_.Clear();
  if (dragging_) {
    Notify<DragHandler>(dragged_.Owner(), "OnEndDrag", [this](DragHandler& one) { one.OnEndDrag(*this); });
  }
  dragged_.Clear();
  dragging_ = false;
}

void Pointer::Cancel() {
  Input::Instance().Cancel();
  cancelled_ = true;
  Release(nullptr);
  cancelled_ = false;
}

}  // namespace engine
