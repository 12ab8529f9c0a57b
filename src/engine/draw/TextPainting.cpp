#include "engine/draw/Frame.h"
#include "engine/draw/Painter.h"
#include "engine/draw/text/Glyphs.h"
#include "engine/draw/text/Letters.h"

namespace engine {
namespace {

// Letters that stand still are placed to a quarter of a pixel.
constexpr float kSteps = 4;
// The baseline is moved up to a whole pixel, which keeps capitals in the middle of their line.
constexpr float kBaseLineRounding = 0.1f;
// An emoji is a little larger than the letters and reaches a little below the line.
constexpr Rect kEmojiBox{0.05f, -0.2f, 1.1f, 1.1f};

int To64ths(float length) {
  return static_cast<int>(std::lround(length * 64));
}

// Returns the size in pixels at which letters are drawn. While a text grows or shrinks, it keeps its present images for
// as long as they are good enough.
float DrawnSize(float wanted, float before, bool still) {
  constexpr float kLargest = 1.12f, kSmallest = 0.6f, kStep = 1.25f;
  if (still || before == 0) return wanted;
  if (wanted <= before * kLargest && wanted >= before * kSmallest) return before;
  return std::pow(kStep, std::ceil(std::log(wanted) / std::log(kStep)));
}

}  // namespace

// Draws the letters of one text, layer by layer.
class LetterPainter {
 public:
  LetterPainter(Painter::Frame& frame, TextLayout::Letters& text, const Matrix& toPixels)
      : frame_(frame), text_(text), toPixels_(toPixels) {
    const bool still = text.lastPlace == toPixels || text.drawnSize == 0;
    const float wanted = text.size * std::sqrt(std::abs(toPixels.Area()));
    text.drawnSize = DrawnSize(wanted, text.drawnSize, still);
    text.lastPlace = toPixels;
    pixels_ = text.drawnSize / text.size;
    const bool upright = toPixels.b == 0 && toPixels.c == 0 && std::abs(toPixels.a + toPixels.d) < 1e-3f * toPixels.a;
    exact_ = still && upright && text.drawnSize == wanted;
  }

  // `colour` returns the colour that a letter has in this layer.
  template <class F>
  void DrawLayer(float outline, float blur, Vec2 shift, F&& colour) {
    for (const auto& letter : text_.letters) {
      const Colour light = Light(colour(letter), Blend::Normal);
      if (letter.face && light.a > 0)
        DrawLetter(letter, To64ths(outline * pixels_), To64ths(blur * pixels_), shift, light);
    }
  }

 private:
  void DrawLetter(const TextLayout::Letters::Letter& letter, int outline, int blur, Vec2 shift, const Colour& light) {
    GlyphLook look{letter.face, letter.glyph, To64ths(text_.drawnSize), outline, blur};
    Matrix place = toPixels_ * Matrix::Moved(letter.at + shift) * Matrix::Scaled({1 / pixels_, 1 / pixels_});
    if (exact_) {
      const float x = std::round(place.e * kSteps) / kSteps;
      look.shift = To64ths(x - std::floor(x));
      place = {1, 0, 0, -1, std::floor(x), std::floor(place.f + kBaseLineRounding)};
    }
    const GlyphImage& image = Glyphs::Instance().Find(look);
    if (image.patch.texture < 0) return;
    const Vec2 size = image.patch.pixels;
    frame_.AddBox(image.patch, place, {image.corner.x, image.corner.y, size.x, size.y}, light, Blend::Normal);
  }

  Painter::Frame& frame_;
  TextLayout::Letters& text_;
  const Matrix& toPixels_;
  float pixels_;  // pixels per unit in the letters' images
  bool exact_;
};

void Painter::Draw(const TextLayout& layout, const Matrix& toWorld, const Colour& colour, float alpha) {
  TextLayout::Letters& text = *layout.letters_;
  const TextStyle& style = text.style;
  const Matrix toPixels = frame_->view * toWorld;
  const float reach = style.outlineWidth + style.shadowBlur * 2 + text.size / 2;
  const Rect& lines = text.covered;
  if (toPixels.Area() == 0 || alpha <= 0) return;
  if (!frame_->Shows(toPixels, {lines.x - reach, lines.y - reach, lines.w + 2 * reach, lines.h + 2 * reach})) return;

  const auto own = [&](const auto& letter) { return letter.tint.value_or(colour).Faded(alpha); };
  const auto under = [&](const Colour& layer) {
    return [&own, layer](const auto& letter) { return layer.Faded(own(letter).a); };
  };
  LetterPainter painter(*frame_, text, toPixels);
  if (style.shadow.a > 0) {
    painter.DrawLayer(style.outlineWidth, style.shadowBlur, style.shadowShift, under(style.shadow));
  }
  if (style.outline.a > 0 && style.outlineWidth > 0) {
    painter.DrawLayer(style.outlineWidth, 0, {}, under(style.outline));
  }
  painter.DrawLayer(0, 0, {}, own);
  for (const auto& letter : text.letters) {
    if (!letter.emoji) continue;
    const Rect box{letter.at.x + kEmojiBox.x * text.size, letter.at.y + kEmojiBox.y * text.size,
                   kEmojiBox.w * text.size, kEmojiBox.h * text.size};
    Draw(*letter.emoji, toWorld, box, {.colour = kWhite.WithAlpha(own(letter).a)});
  }
}

}  // namespace engine
