/*
 * Shows a press and takes it back. A press first tries LowerPicture(); only if that finds no twin
 * does ScaleTo() shrink the object over several frames. Both remember the values they set and
 * compare them before changing anything again, so a change by other code in the meantime survives.
 */
#include "engine/ui/controls/Control.h"

#include "engine/base/run/Clock.h"
#include "engine/ui/graphics/Image.h"

namespace engine {
namespace {

constexpr float kLowered = 2;
constexpr float kPressedScale = 0.94f, kPressSeconds = 0.06f, kBackSeconds = 0.14f;

}  // namespace

void Control::OnPointerDown(const Pointer&) {
  if (!interactable_ || !showsPress_ || LowerPicture()) return;
  // Only a control at rest shows its true scale. Read during a motion, the shrunken scale would
  // become the new normal.
  if (!scaling_.Running() && scale_ == 1) restScale_ = Object().Place().Scale();
  scaling_.Stop();
  scaling_ = Start(ScaleTo(kPressedScale, kPressSeconds, Ease::OutQuad));
}

void Control::OnPointerUp(const Pointer&) {
  RaisePicture();
  if (scale_ == 1 && !scaling_.Running()) return;
  scaling_.Stop();
  scaling_ = Start(ScaleTo(1, kBackSeconds, Ease::OutBack));
}

void Control::ResetLooks() {
  RaisePicture();
  scaling_.Stop();
  // A copy takes over `scale_` but not the running motion, so this also returns a copy made during
  // a press to its normal scale.
  if (scale_ != 1 && Object().Place().Scale() == restScale_ * scale_) Object().Place().SetScale(restScale_);
  scale_ = 1;
}

// ---- a picture that has a "-down" twin

bool Control::LowerPicture() {
  Image* image = Object().Get<Image>();
  if (!image || !image->Sprite()) return false;
  const Sprite* down = Pictures::Instance().Find(image->Sprite()->Name() + "-down");
  // Nothing has been changed up to here, so the caller can still shrink the object instead.
  if (!down) return false;
  raised_ = image->Sprite();
  down_ = down;
  image->SetSprite(down);
  for (int i = 0; i < Object().ChildCount(); ++i) {
    Place& part = Object().Child(i).Place();
    const Vec2 from = part.Anchored(), to = from - Vec2{0, kLowered};
    part.SetAnchored(to);
    lowered_.push_back({&Object().Child(i), from, to});
  }
  return true;
}

// Leaves alone whatever other code has changed since the press.
void Control::RaisePicture() {
  if (!raised_) return;
  Image* image = Object().Get<Image>();
  if (image && image->Sprite() == down_) image->SetSprite(raised_);
  for (const LoweredPart& one : lowered_) {
    if (one.part && one.part->Place().Anchored() == one.to) one.part->Place().SetAnchored(one.from);
  }
  lowered_.clear();
  raised_ = nullptr;
}

// ---- motions

Routine Control::ScaleTo(float goal, float seconds, Ease ease) {
  const float from = scale_;
  for (float time = 0; time < seconds;) {
    co_await NextFrame();
    // Other code has set the scale, so the motion gives way. `scale_` still ends at the goal,
    // which lets a later press start from the new scale once the goal was 1.
    if (Object().Place().Scale() != restScale_ * scale_) break;
    time += static_cast<float>(Clock::Instance().RealDelta());
    scale_ = Mix(from, goal, Eased(ease, std::min(time / seconds, 1.0f)));
    Object().Place().SetScale(restScale_ * scale_);
  }
  scale_ = goal;
}

}  // namespace engine
