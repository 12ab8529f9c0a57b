#include "engine/draw/TextLayout.h"

#include "engine/draw/text/Letters.h"

namespace engine {
namespace {

// How far a text may run over its box before it shrinks, and the steps in which it does so.
constexpr Vec2 kTolerance{1, 3};
constexpr float kShrinkStep = 0.5f;
// Allows for rounding: a text must not wrap in a box of exactly its preferred width.
constexpr float kRounding = 0.01f;

struct Fitted {
  float size;
  std::vector<TextLine> lines;
  bool torn;

  Fitted(const ShapedText& text, const TextStyle& style, float size, float width) : size(size) {
    lines = text.Lines(style.wrap && width > 0 ? (width + kRounding) / size : 0, torn);
  }
  Vec2 Size(const TextStyle& style) const {
    float widest = 0;
    for (const TextLine& line : lines) widest = std::max(widest, line.width);
    return {widest * size, static_cast<float>(lines.size()) * size * style.line};
  }
  bool Fits(const TextStyle& style, Vec2 box) const {
    const Vec2 taken = Size(style);
    return !torn && taken.x <= box.x + kTolerance.x && taken.y <= box.y + kTolerance.y;
  }
};

// Slightly smaller letters read better than a phrase that is cut in two.
Fitted WithWholePhrases(const ShapedText& text, const TextStyle& style, Vec2 box, Fitted fitted) {
  constexpr float kSmallestFactor = 0.85f;
  if (text.CountCutPhrases(fitted.lines) == 0) return fitted;
  const float smallest = std::max(style.smallest, fitted.size * kSmallestFactor);
  for (float size = fitted.size - kShrinkStep; size >= smallest; size -= kShrinkStep) {
    Fitted smaller(text, style, size, box.x);
    if (smaller.Fits(style, box) && text.CountCutPhrases(smaller.lines) == 0) return smaller;
  }
  return fitted;
}

// In centred text, a short last line looks lost under long ones. This spreads the words evenly over the lines.
Fitted Balance(const ShapedText& text, const TextStyle& style, Fitted fitted) {
  constexpr float kShortShare = 0.25f;
  constexpr int kTries = 6;
  float wide = fitted.Size(style).x, narrow = wide / 2;
  if (style.across != Across::Centre || fitted.lines.size() < 2) return fitted;
  if (fitted.lines.back().width * fitted.size > wide * kShortShare) return fitted;
  for (int i = 0; i < kTries; ++i) {
    const float width = (wide + narrow) / 2;
    Fitted tried(text, style, fitted.size, width);
    const bool good =
        !tried.torn && tried.lines.size() == fitted.lines.size() && text.CountCutPhrases(tried.lines) == 0;
    (good ? wide : narrow) = width;
    if (good) fitted = std::move(tried);
  }
  return fitted;
}

Fitted Fit(const ShapedText& text, const TextStyle& style, Vec2 box) {
  Fitted fitted(text, style, style.size, box.x);
  if (style.smallest <= 0) return fitted;
  while (fitted.size > style.smallest && !fitted.Fits(style, box)) {
    fitted = Fitted(text, style, std::max(style.smallest, fitted.size - kShrinkStep), box.x);
  }
  return WithWholePhrases(text, style, box, std::move(fitted));
}

// Returns where something of that length begins if it is aligned to the start (`part` 0), the middle (1) or the end
// (2).
float Aligned(float room, float length, int part) {
  return (room - length) * static_cast<float>(part) / 2;
}

}  // namespace

TextLayout::TextLayout(std::string_view text, const TextStyle& style, Vec2 box)
    : letters_(std::make_unique<Letters>()) {
  const ShapedText shaped(text, style.font);
  const Fitted fitted = Balance(shaped, style, Fit(shaped, style, box));
  const float size = fitted.size, lineHeight = size * style.line;
  const Vec2 taken = fitted.Size(style);
  letters_->style = style;
  letters_->size = size;
  letters_->lines = static_cast<int>(fitted.lines.size());
  const float top = box.y - Aligned(box.y, taken.y, static_cast<int>(style.upright));
  letters_->covered = {Aligned(box.x, taken.x, static_cast<int>(style.across)), top - taken.y, taken.x, taken.y};

  const float baseLine = (lineHeight + (shaped.Ascent() - shaped.Descent()) * size) / 2;
  Vec2 at{0, top - baseLine};
  for (const TextLine& line : fitted.lines) {
    at.x = Aligned(box.x, line.width * size, static_cast<int>(style.across));
    for (size_t i = line.first; i < line.end; ++i) {
      const ShapedText::Piece& piece = shaped.Pieces()[i];
      if (piece.face || piece.emoji) {
        letters_->letters.push_back(
            {piece.face, piece.emoji, piece.glyph, at + piece.shift * size, shaped.Text().TintOf(piece.letter)});
      }
      at.x += piece.advance * size;
    }
    at.y -= lineHeight;
  }
}

TextLayout::TextLayout(TextLayout&&) noexcept = default;
TextLayout& TextLayout::operator=(TextLayout&&) noexcept = default;
TextLayout::~TextLayout() = default;

Vec2 TextLayout::Size() const {
  return letters_->covered.Size();
}

float TextLayout::LetterSize() const {
  return letters_->size;
}

int TextLayout::LineCount() const {
  return letters_->lines;
}

Vec2 TextLayout::PreferredSize(std::string_view text, const TextStyle& style, float width) {
  const Vec2 size = Fitted(ShapedText(text, style.font), style, style.size, width).Size(style);
  return {width > 0 ? std::min(size.x, width) : size.x, size.y};
}

int TextLayout::FittingCount(std::string_view text, const TextStyle& style, Vec2 box) {
  const ShapedText shaped(text, style.font);
  const Fitted fitted(shaped, style, style.size, box.x);
  const auto room = static_cast<size_t>((box.y + kTolerance.y) / (style.size * style.line));
  size_t count = shaped.Text().letters.size();
  for (size_t i = 0; i < fitted.lines.size(); ++i) {
    const TextLine& line = fitted.lines[i];
    if (i >= std::max<size_t>(room, 1)) return static_cast<int>(shaped.Pieces()[line.first].letter);
    float reached = 0;
    for (size_t piece = line.first; piece < line.end; ++piece) {
      reached += shaped.Pieces()[piece].advance * style.size;
      if (!style.wrap && reached > box.x + kRounding) return static_cast<int>(shaped.Pieces()[piece].letter);
    }
  }
  return static_cast<int>(count);
}

}  // namespace engine
