#include "engine/ui/layout/IconRow.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Label.h"

namespace engine {

IconRow::IconRow(SceneObject& icon, Label& label, std::string sample)
    : icon_(icon),
      label_(label),
      sample_(std::move(sample)),
      shown_(sample_),
      iconAt_(icon.Place().Anchored()),
      textAt_(label.Object().Place().Anchored()),
      textSize_(label.Object().Place().Size()) {}

void IconRow::OnLateFrame() {
  if (!icon_ || !label_ || (label_->Text() == shown_ && icon_->Active() == hasIcon_)) return;
  shown_ = label_->Text();
  hasIcon_ = icon_->Active();
  Arrange();
}

void IconRow::Arrange() {
  constexpr float kEdge = 9;
  Place& text = label_->Object().Place();
  if (shown_ == sample_ && hasIcon_) {
    icon_->Place().SetAnchored(iconAt_);
    text.SetAnchored(textAt_);
    return text.SetSize(textSize_);
  }
  const float iconWidth = icon_->Place().Width();
  const float textFromIcon = hasIcon_ ? textAt_.x - textSize_.x / 2 - iconAt_.x + iconWidth / 2 : 0;
  const float room = Object().Place().Width() - 2 * kEdge - textFromIcon;
  const float width = std::min(label_->PreferredSize(0).x, room);
  const float left = -(textFromIcon + width) / 2;
  icon_->Place().SetAnchored({left + iconWidth / 2, iconAt_.y});
  text.SetSize({width, textSize_.y});
  text.SetAnchored({left + textFromIcon + width / 2, textAt_.y});
}

}  // namespace engine
