#include "engine/ui/Pointer.h"

#include "engine/input/Input.h"
#include "engine/scene/Hook.h"
#include "engine/ui/Group.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Shown.h"

namespace engine {
namespace {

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
  for (const Called<Handler>& one : HandlersOn<Handler>(*object)) {
    if (one.part && one.part->ActiveAndEnabled()) CallHook(*one.part, what, [&] { call(*one.handler); });
  }
}

// Stops whatever glides under the finger. Returns whether that was too fast to aim at.
bool StopGliding(SceneObject* touched) {
  bool wasFast = false;
  for (SceneObject* at = touched; at; at = at->Parent()) {
    Notify<DragHandler>(at, "OnCaught", [&wasFast](DragHandler& one) { wasFast = one.OnCaught() || wasFast; });
  }
  return wasFast;
}

}  // namespace

// ---- what takes part in a gesture

void Pointer::Target::Set(SceneObject* object) {
  Leave();
  if (object) BelongTo(*object);
}

void Pointer::ForgetHidden() {
  for (Target* target : {&pressed_, &clicked_, &dragged_}) {
    if (target->Owner() && !target->Owner()->ActiveInTree()) target->Clear();
  }
}

void Pointer::Forget(const SceneObject& object) {
  if (clicked_.Owner() && clicked_.Owner()->IsWithin(object)) clicked_.Clear();
}

void Pointer::OnDisappeared(const SceneObject& object) {
  Forget(object);
  quickTaps_.OnDisappeared(object);
}

// ---- the gesture

SceneObject* Pointer::TopAt(Vec2 pixel) {
  return Shown::Instance().TopAt(pixel);
}

SceneObject* Pointer::TopOn(const SceneObject& object) {
  return TopAt(screen::FromLocal(object, object.Place().Box().Centre()));
}

bool Pointer::MayBeTapping() const {
  constexpr double kLongestTap = 0.25;
  return Input::Instance().Held() && quickTaps_.SinceLast() < kLongestTap;
}

void Pointer::Step() {
  const Input& input = Input::Instance();
  ForgetHidden();
  movement_ = input.Position() - at_;
  at_ = input.Position();
  if (input.Down()) Press();
  if (movement_ != Vec2{}) Move();
  if (input.Up()) Release(LiftedFrom());
  if (input.WheelNotches() != 0) {
    Notify<WheelHandler>(FindHandler<WheelHandler>(Over()), "OnWheel",
                         [&](WheelHandler& handler) { handler.OnWheel(*this, input.WheelNotches()); });
  }
}

void Pointer::Press() {
  SceneObject* top = Over();
  if (!quickTaps_.Tap(at_, top)) top = nullptr;
  pressedAt_ = at_;
  hasMoved_ = dragging_ = false;
  touched_ = top;
  if (top) touchedSpot_ = screen::ToLocal(*top, at_);
  const bool hasAimed = !StopGliding(top);
  pressed_.Set(hasAimed ? FindHandler<PressHandler>(top) : nullptr);
  clicked_.Set(hasAimed ? FindHandler<ClickHandler>(top) : nullptr);
  dragged_.Set(FindHandler<DragHandler>(top));
  Notify<PressHandler>(pressed_.Owner(), "OnPointerDown", [this](PressHandler& one) { one.OnPointerDown(*this); });
}

void Pointer::Move() {
  hasMoved_ = hasMoved_ || (at_ - pressedAt_).Length() >= kDragDistance;
  if (!hasMoved_ || !dragged_.Owner()) return;
  if (!dragging_) BeginDrag();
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

SceneObject* Pointer::LiftedFrom() const {
  SceneObject* over = Over();
  const bool hasLeft = clicked_.Owner() && FindHandler<ClickHandler>(over) != clicked_.Owner();
  const bool hasSlipped = hasLeft && !hasMoved_ && touched_ && touched_->ActiveInTree();
  return hasSlipped ? TopAt(screen::FromLocal(*touched_, touchedSpot_)) : over;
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
