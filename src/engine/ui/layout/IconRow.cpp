#include "engine/ui/layout/IconRow.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/scene/SceneObject.h"
#include "engine/ui/arrange/LayoutParts.h"
#include "engine/ui/graphics/Label.h"

namespace engine {
namespace {

void MoveTo(Place& place, float x) {
  place.SetAnchored({x, place.Anchored().y});
}

float WidthOf(const Label& label) {
  const auto* hints = label.Object().Get<LayoutHints>();
  if (hints && hints->Preferred().x > 0) return hints->Preferred().x;
  return std::ceil(label.PreferredSize(0).x);  // rounded up, or the text would shrink
}

}  // namespace

IconRow::IconRow(SceneObject& icon, Label& label) : icon_(icon), label_(label) {
  const Place &text = label.Object().Place(), &picture = icon.Place();
  gap_ = text.Anchored().x - picture.Anchored().x - (text.Width() + picture.Width()) / 2;
}

void IconRow::OnLateFrame() {
  if (!icon_ || !label_) return;
  const Widths now{
      .row = Object().Place().Width(), .icon = icon_->Active() ? icon_->Place().Width() : 0, .text = WidthOf(*label_)};
  if (std::exchange(widths_, now) != now) Arrange();
}

void IconRow::Arrange() {
  constexpr float kEdge = 9;
  Place& text = label_->Object().Place();
  const float textFromIcon = widths_.icon > 0 ? widths_.icon + gap_ : 0;
  const float width = std::min(widths_.text, widths_.row - 2 * kEdge - textFromIcon);
  const float left = -(textFromIcon + width) / 2;
  MoveTo(icon_->Place(), left + widths_.icon / 2);
  text.SetSize({width, text.Size().y});
  MoveTo(text, left + textFromIcon + width / 2);
}

}  // namespace engine
