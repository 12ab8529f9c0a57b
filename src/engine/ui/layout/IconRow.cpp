#include "engine/ui/layout/IconRow.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Label.h"

namespace engine {
namespace {

void MoveTo(Place& place, float x) {
  place.SetAnchored({x, place.Anchored().y});
}

}  // namespace

IconRow::IconRow(SceneObject& icon, Label& label) : icon_(icon), label_(label) {
  const Place &text = label.Object().Place(), &picture = icon.Place();
  gap_ = text.Anchored().x - picture.Anchored().x - (text.Width() + picture.Width()) / 2;
}

void IconRow::OnLateFrame() {
  if (!icon_ || !label_ || (label_->Text() == shown_ && icon_->Active() == hasIcon_)) return;
  shown_ = label_->Text();
  hasIcon_ = icon_->Active();
  Arrange();
}

void IconRow::Arrange() {
  constexpr float kEdge = 9;
  Place& text = label_->Object().Place();
  const float iconWidth = icon_->Place().Width();
  const float textFromIcon = hasIcon_ ? iconWidth + gap_ : 0;
  const float room = Object().Place().Width() - 2 * kEdge - textFromIcon;
  const float width = std::min(std::ceil(label_->PreferredSize(0).x), room);  // rounded up, or the text would shrink
  const float left = -(textFromIcon + width) / 2;
  MoveTo(icon_->Place(), left + iconWidth / 2);
  text.SetSize({width, text.Size().y});
  MoveTo(text, left + textFromIcon + width / 2);
}

}  // namespace engine
