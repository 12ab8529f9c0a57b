/*
 * Lays out, measures and draws text, and keeps the results until they no longer apply. Changes to
 * the text or the style end in Forget(), which drops the layout and both measurements. Letters()
 * and PreferredSize() then compute them again when they are next asked.
 */
#include "engine/ui/graphics/Label.h"

#include "engine/draw/Painter.h"
#include "engine/draw/TextStyles.h"

namespace engine {

Label::Label(std::string text, const TextStyle& style) : text_(std::move(text)), style_(style) {
  SetColour(style.colour);
}

// The cached layout and measurements aren't copied; the new label computes its own on demand.
Label::Label(const Label& other) : Graphic(other), text_(other.text_), style_(other.style_) {}

void Label::SetText(std::string_view text) {
  if (text == text_) return;
  text_ = text;
  Forget();
}

void Label::SetLook(std::string_view name, std::string_view material) {
  const TextStyle look = TextStyles::Instance().Find(name, material, style_.size);
  TextStyle style = style_;
  style.outline = look.outline;
  style.outlineWidth = look.outlineWidth;
  style.shadow = look.shadow;
  style.shadowShift = look.shadowShift;
  style.shadowBlur = look.shadowBlur;
  Restyle(std::move(style));
}

void Label::SetSize(float size) {
  TextStyle style = style_;
  style.size = size;
  Restyle(std::move(style));
}

void Label::SetSmallestSize(float size) {
  TextStyle style = style_;
  style.smallest = size;
  Restyle(std::move(style));
}

void Label::SetAlignment(Across across, Upright upright) {
  TextStyle style = style_;
  style.across = across;
  style.upright = upright;
  Restyle(std::move(style));
}

void Label::Restyle(TextStyle style) {
  // An equal style keeps the caches and causes no ContentChanged().
  if (style == style_) return;
  style_ = std::move(style);
  Forget();
}

void Label::Forget() {
  letters_.reset();
  natural_.reset();
  wrapped_.reset();
  // Comes after the resets, so that whoever measures the label in response doesn't get an old
  // size.
  ContentChanged();
}

const TextLayout& Label::Letters() const {
  const Vec2 box = Object().Place().Size();
  // A resized object doesn't call Forget(), so the box of the last layout is compared here. The
  // returned reference holds only until the next layout or Forget().
  if (!letters_ || box != lettersBox_) {
    letters_.emplace(text_, style_, box);
    lettersBox_ = box;
  }
  return *letters_;
}

void Label::Draw(Painter& painter, float alpha) {
  if (text_.empty()) return;
  const Place& place = Object().Place();
  painter.Draw(Letters(), place.ToWorld() * Matrix::Moved(place.Box().Min()), Colour(), alpha);
}

Vec2 Label::PreferredSize(float width) const {
  const float limit = style_.wrap ? width : 0;
  // Wrapped and unwrapped sizes have a slot each, so that asking for both in turn doesn't measure
  // anew every time. Without wrapping, the limit is 0 whatever the width.
  std::optional<Measured>& known = limit > 0 ? wrapped_ : natural_;
  if (!known || known->limit != limit) known = {limit, TextLayout::PreferredSize(text_, style_, limit)};
  return known->size;
}

}  // namespace engine
