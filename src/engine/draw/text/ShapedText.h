#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/draw/text/Fonts.h"
#include "engine/draw/text/Tags.h"

namespace engine {

/// A line of the text: its pieces from `first` up to, but not including, `end`.
struct TextLine {
  size_t first, end;
  float width;  ///< without the spaces at the line break
};

/// A text as glyphs in reading order. All lengths are for letters of size 1, so the text is shaped once for all sizes.
class ShapedText {
 public:
  struct Piece {
    size_t letter;        ///< index of the first letter that it shows
    const Face* face;     ///< nullptr for an emoji, or if nothing is to be seen
    const Sprite* emoji;  ///< a small picture instead of a glyph
    uint32_t glyph;
    Vec2 shift;
    float advance;
  };

  ShapedText(std::string_view text, std::string_view font);

  const TaggedText& Text() const { return text_; }
  const std::vector<Piece>& Pieces() const { return pieces_; }
  float Ascent() const { return ascent_; }
  float Descent() const { return descent_; }

  /// Breaks the text into lines of at most that width; 0 = only at "\n". `torn` says whether a word had to be broken.
  std::vector<TextLine> Lines(float width, bool& torn) const;
  /// Returns how many lines end within a phrase. Where no spaces stand between words, that may even be within a word.
  std::ptrdiff_t CountCutPhrases(const std::vector<TextLine>& lines) const;

 private:
  /// `shortest` is how short a line may be, as a part of the width, in order to end with a phrase. It may be shorter
  /// still if it ends with a sentence, or if the rest fits on the next line.
  std::vector<TextLine> Break(float width, float shortest, bool& torn) const;
  void AddRun(size_t first, size_t end, const Face* face);
  TextLine LineOf(size_t first, size_t end, bool broken) const;
  /// Whether only a single letter is left, perhaps with its full stop.
  bool IsOneLetterLeft(size_t first) const;
  /// Returns where the last line should begin so that its only letter doesn't stand alone. If there is room, a whole
  /// sentence moves down with it.
  size_t LastLineStart(const TextLine& before, float width) const;

  TaggedText text_;
  std::vector<Piece> pieces_;
  float ascent_ = 1, descent_ = 0.25f;
};

}  // namespace engine
