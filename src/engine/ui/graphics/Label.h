#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/draw/TextLayout.h"
#include "engine/ui/Graphic.h"

namespace engine {

/// Text in the object's rectangle. It has the colour of the graphic, which is at first that of the style.
class Label : public Graphic {
 public:
  Label() = default;
  explicit Label(std::string text, const TextStyle& style = {});
  Label(const Label& other);

  const std::string& Text() const { return text_; }
  void SetText(std::string_view text);
  const TextStyle& Style() const { return style_; }
  /// Takes the outline and shadow of a named style and keeps everything else.
  void SetLook(std::string_view name, std::string_view material = "rose");

  // Single values of the style
  void SetSize(float size);
  /// The size down to which a text may shrink in order to fit; 0 = it never shrinks.
  void SetSmallestSize(float size);
  void SetAlignment(Across across, Upright upright);

  /// The size of the text as it is laid out in the present rectangle.
  Vec2 TextSize() const { return Letters().Size(); }
  void Draw(Painter& painter, float alpha) override;
  Vec2 PreferredSize(float width) const override;

 private:
  const TextLayout& Letters() const;
  void Restyle(TextStyle style);
  void Forget();

  std::string text_;
  TextStyle style_;
  mutable std::optional<TextLayout> letters_;
  mutable Vec2 lettersBox_;
  struct Measured {
    float limit;
    Vec2 size;
  };
  mutable std::optional<Measured> natural_, wrapped_;
};

}  // namespace engine
