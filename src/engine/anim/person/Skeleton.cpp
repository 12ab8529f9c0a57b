#include "engine/anim/person/Skeleton.h"

#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/values/Contains.h"

namespace engine {

void Skeleton::SetRig(std::shared_ptr<const engine::Rig> rig) {
  rig_ = std::move(rig);
  SetSkin(Skin());
  ClearAnimation();
  Completed.Clear();
  EventReached.Clear();
}

// ---- skins

const Skin* Skeleton::FindSkin(std::string_view name) const {
  const Skin* skin = rig_ ? rig_->FindSkin(name) : nullptr;
  if (!skin) Log::Error(Object().Path() + " has no skin \"" + std::string(name) + "\".");
  return skin;
}

void Skeleton::SetSkin(const Skin& skin) {
  skin_ = skin;
  OutfitChanged();
}

void Skeleton::SetSkin(std::string_view name) {
  if (const Skin* skin = FindSkin(name)) SetSkin(*skin);
}

void Skeleton::AddSkin(const Skin& skin) {
  skin_.Add(skin);
  OutfitChanged();
}

engine::Outfit Skeleton::Outfit(const SkinList& moving) const {
  engine::Outfit outfit{skin_, {}};
  for (const std::string* name : moving) {
    if (const Skin* skin = rig_->FindSkin(*name)) outfit.skin.Add(*skin);
  }
  return outfit;
}

void Skeleton::Dress() {
  SkinList worn;
  AddTo(worn);
  if (std::exchange(dressed_, true) && worn == worn_) return;
  const engine::Outfit outfit = Outfit(worn);
  sprites_.clear();
  for (int slot = 0; slot < std::ssize(rig_->Slots()); ++slot) {
    const std::string* picture = outfit.skin.Picture(slot, outfit.colours);
    sprites_.push_back(picture ? Pictures::Instance().Find(*picture) : nullptr);
  }
  worn_ = std::move(worn);
}

// ---- animations

const Animation* Skeleton::Find(std::string_view name) const {
  const Animation* animation = rig_ ? rig_->FindAnimation(name) : nullptr;
  if (!animation) Log::Error(Object().Path() + " has no animation \"" + std::string(name) + "\".");
  return animation;
}

void Skeleton::SetAnimation(std::string_view name, bool loop) {
  const Animation* animation = Find(name);
  if (!animation) return;
  ClearAnimation();
  current_ = {animation, loop};
}

void Skeleton::AddAnimation(std::string_view name, bool loop) {
  const Animation* animation = Find(name);
  if (!animation) return;
  if (!current_.what || ended_) return SetAnimation(name, loop);
  next_.push_back({animation, loop});
}

void Skeleton::ClearAnimation() {
  current_ = {};
  next_.clear();
  ended_ = false;
  ++settings_;
}

const std::string& Skeleton::AnimationName() const {
  static const std::string kNone;
  return current_.what ? current_.what->Name() : kNone;
}

void Skeleton::OnLateFrame() {
  Move(Clock::Instance().Delta());
}

// A listener may set another animation, or even another rig. Then there is nothing more to do in this step.
void Skeleton::Move(double seconds) {
  const std::shared_ptr<const engine::Rig> alive = rig_;
  const int settings = settings_;
  for (double left = seconds * speed_; left > 0 && current_.what && !ended_;) {
    const Animation& now = *current_.what;
    const double from = current_.time, to = std::min(from + left, now.Seconds());
    current_.time = to;
    left -= to - from;
    now.Events(from == 0 ? -1 : from, to, [&](const std::string& name) {
      if (settings == settings_) EventReached(name);
    });
    if (settings != settings_ || to < now.Seconds()) return;
    Completed(now.Name());
    if (settings != settings_) return;
    if (!next_.empty()) {
      current_ = next_.front();
      next_.pop_front();
    } else if (current_.loop && now.Seconds() > 0) {
      current_.time = 0;
    } else {
      ended_ = true;
    }
  }
}

void Skeleton::AddTo(Stance& stance) const {
  if (current_.what) current_.what->AddTo(stance, current_.time);
}

void Skeleton::AddTo(SkinList& worn) const {
  if (current_.what) current_.what->AddTo(worn, current_.time);
}

// ---- drawing

Rect Skeleton::View() const {
  return {0, 0, rig_->Size().x, rig_->Size().y};
}

std::vector<Matrix> Skeleton::Bones() const {
  Stance stance = rig_->Rest();
  AddTo(stance);
  return rig_->Stand(stance);
}

Matrix Skeleton::RigToWorld() const {
  const Place& place = Object().Place();
  const Rect view = View(), box = place.Box();
  const float scale = std::min(box.w / view.w, box.h / view.h);
  return place.ToWorld() * Matrix::Moved(box.Centre()) * Matrix::Scaled({mirrored_ ? -scale : scale, scale}) *
         Matrix::Moved({-view.Centre().x, view.Centre().y});
}

Vec2 Skeleton::PlaceOf(std::string_view bone, Vec2 point) const {
  const int carrier = rig_ ? rig_->FindBone(bone) : -1;
  return carrier < 0 ? Object().Place().World() : RigToWorld() * Bones()[carrier] * Vec2{point.x, -point.y};
}

void Skeleton::Draw(Painter& painter, float alpha) {
  if (!rig_) return;
  Dress();
  const std::vector<Matrix> bones = Bones();
  const Matrix toWorld = RigToWorld();
  const Rect view = View();
  const Vec2 size = rig_->Size();
  const Rect whole{0, -size.y, size.x, size.y};
  const Paint paint{.colour = Colour().Faded(alpha), .look = look_};
  const auto drawSlot = [&](int slot) {
    if (sprites_[slot]) painter.Draw(*sprites_[slot], toWorld * bones[rig_->Slots()[slot].bone], whole, paint);
  };

  const bool cut = view != Rect{0, 0, size.x, size.y};
  if (cut) painter.PushClip(toWorld, {view.x, -view.y - view.h, view.w, view.h});
  static const std::vector<int> kNone;
  const std::vector<int>& front = current_.what ? current_.what->InFront(current_.time) : kNone;
  for (int slot = 0; slot < std::ssize(sprites_); ++slot) {
    if (!Contains(front, slot)) drawSlot(slot);
  }
  for (const int slot : front) drawSlot(slot);
  DrawInFront(painter, toWorld, paint);
  if (cut) painter.PopClip();
}

}  // namespace engine
