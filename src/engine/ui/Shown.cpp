#include "engine/ui/Shown.h"

#include <optional>
#include <utility>

#include "engine/draw/Painter.h"
#include "engine/scene/Hook.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Enabled.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Group.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Screen.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/graphics/Block.h"
#include "engine/ui/graphics/Image.h"

namespace engine {
namespace {

Rect Widened(const Rect& box, const Edges& by) {
  return {box.x - by.left, box.y - by.bottom, box.w + by.left + by.right, box.h + by.bottom + by.top};
}

// Returns the pixel in the object's coordinates if it lies in the box.
std::optional<Vec2> Inside(const SceneObject& object, const Rect& box, Vec2 pixel) {
  if (object.Place().ToWorld().Area() == 0) return std::nullopt;
  const Vec2 local = screen::ToLocal(object, pixel);
  return box.Contains(local) ? std::optional(local) : std::nullopt;
}

// Whether the parts of the graphic never overlap. If they do, it must fade as a single picture.
bool IsFlat(const Graphic& graphic) {
  return dynamic_cast<const Image*>(&graphic) || dynamic_cast<const Block*>(&graphic);
}

}  // namespace

void Shown::Refresh() {
  if (treeVersion_ == SceneObject::TreeVersion()) return;
  treeVersion_ = SceneObject::TreeVersion();
  parts_.clear();
  groups_.clear();
  masks_.clear();
  Gather(World::Instance().Root(), {});
  const auto lower = [](const Part& a, const Part& b) { return a.holding.order < b.holding.order; };
  if (!std::is_sorted(parts_.begin(), parts_.end(), lower)) std::stable_sort(parts_.begin(), parts_.end(), lower);
}

void Shown::Gather(const SceneObject& object, Holding holding) {
  if (const Canvas* canvas = GetEnabled<Canvas>(object); canvas && canvas->OwnOrder()) {
    holding.order = canvas->Order();
    holding.mask = kNone;
    holding.scrolling = {};
  }
  if (Group* group = GetEnabled<Group>(object)) {
    groups_.push_back({group, holding.group});
    holding.group = static_cast<int>(groups_.size()) - 1;
  }
  if (Graphic* graphic = GetEnabled<Graphic>(object)) {
    parts_.push_back({graphic, holding});
    const int count = IsFlat(*graphic) ? 1 : 2;
    for (int group = holding.group; group != kNone; group = groups_[group].above) groups_[group].graphics += count;
  }
  const ScrollView* list = GetEnabled<ScrollView>(object);
  const Surroundings::Scrolling own{list && list->Sideways(), list && list->Upright()};
  holding.scrolling = {holding.scrolling.sideways || own.sideways, holding.scrolling.upright || own.upright};
  if (Mask* mask = GetEnabled<Mask>(object)) {
    masks_.push_back({mask, holding.mask, own});
    holding.mask = static_cast<int>(masks_.size()) - 1;
  }
  for (int i = 0; i < object.ChildCount(); ++i) {
    if (object.Child(i).ActiveInTree()) Gather(object.Child(i), holding);
  }
}

// ---- drawing

void Shown::Draw(Painter& painter, Vec2 beyond) {
  Refresh();
  for (size_t i = 0; i < groups_.size(); ++i) Fade(groups_[i], static_cast<int>(i));
  Surroundings surroundings(painter, beyond);
  int mask = kNone, fading = kNone;
  Surroundings::Scrolling scrolling;
  for (const Part& part : parts_) {
    const HeldGroup* group = part.holding.group == kNone ? nullptr : &groups_[part.holding.group];
    const float alpha = group ? group->alpha : 1;
    if (alpha <= 0) continue;
    if (const int next = group ? group->fading : kNone; next != fading) {
      if (fading != kNone) painter.EndFade();
      if (next != kNone) painter.BeginFade(groups_[next].group->Alpha());
      fading = next;
    }
    if (part.holding.scrolling != scrolling) {
      ChangeMask(painter, std::exchange(mask, kNone), kNone);
      scrolling = part.holding.scrolling;
      surroundings.SetScrolling(scrolling);
    }
    ChangeMask(painter, mask, part.holding.mask);
    mask = part.holding.mask;
    CallHook(*part.graphic, "Draw", [&] {
      if (mask != kNone) return part.graphic->Draw(painter, alpha);
      surroundings.Draw(*part.graphic, alpha, fading == kNone);
    });
  }
  if (fading != kNone) painter.EndFade();
  ChangeMask(painter, mask, kNone);
}

void Shown::Fade(HeldGroup& held, int index) const {
  const HeldGroup* above = held.above == kNone ? nullptr : &groups_[held.above];
  const float own = held.group->Alpha();
  held.alpha = own * (above ? above->alpha : 1);
  held.fading = above ? above->fading : kNone;
  if (held.fading != kNone || held.graphics < 2 || own <= 0 || own >= 1) return;
  held.fading = index;
  held.alpha = above ? above->alpha : 1;
}

void Shown::ChangeMask(Painter& painter, int from, int to) const {
  for (; from >= 0 && !IsWithin(to, from); from = masks_[from].above) painter.PopClip();
  OpenMasks(painter, from, to);
}

void Shown::OpenMasks(Painter& painter, int from, int to) const {
  if (to == from) return;
  OpenMasks(painter, from, masks_[to].above);
  const Mask& mask = *masks_[to].mask;
  painter.PushClip(mask.Object().Place().ToWorld(), masks_[to].Room(), mask.Radius());
}

Rect Shown::HeldMask::Room() const {
  return Surroundings::ClipBox(mask->Object(), scrolling);
}

bool Shown::IsWithin(int mask, int outer) const {
  while (mask > outer) mask = masks_[mask].above;
  return mask == outer;
}

// ---- pointers

SceneObject* Shown::TopAt(Vec2 pixel) {
  Refresh();
  for (size_t i = parts_.size(); i-- > 0;) {
    if (!Catches(parts_[i], pixel)) continue;
    return Surroundings::IsReal(parts_[i].holding.scrolling, pixel) ? &parts_[i].graphic->Object() : nullptr;
  }
  return nullptr;
}

bool Shown::Catches(const Part& part, Vec2 pixel) const {
  const Graphic& graphic = *part.graphic;
  if (!graphic.Catches()) return false;
  const std::optional<Vec2> touched = Surroundings::PointAt(graphic, part.holding.scrolling, pixel);
  if (!touched) return false;
  const Rect box = Widened(graphic.Object().Place().Box(), graphic.Reach());
  const std::optional<Vec2> point = Inside(graphic.Object(), box, *touched);
  if (!point) return false;
  for (int group = part.holding.group; group >= 0; group = groups_[group].above) {
    if (!groups_[group].group->CatchesPointer()) return false;
  }
  for (int mask = part.holding.mask; mask >= 0; mask = masks_[mask].above) {
    if (!Inside(masks_[mask].mask->Object(), masks_[mask].Room(), *touched)) return false;
  }
  return graphic.Hit(*point);
}

}  // namespace engine
