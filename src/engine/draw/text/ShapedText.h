#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/draw/text/Fonts.h"
#include "engine/draw/text/Tags.h"

namespace engine {

/// A line of the text: its pieces from `first` to before `end`.
struct TextLine {
  size_t first, end;
  float width;  ///< without the spaces at which it was broken
};

/// A text as glyphs in reading order. All lengths are for letters of size 1, so that one shaping serves every size.
class ShapedText {
 public:
  struct Piece {
    size_t letter;        ///< the first that it shows
    const Face* face;     ///< none for a picture, or when nothing is seen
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

  /// Lines of at most that width; 0 = only at "\n". `torn` tells that a word had to be broken.
  std::vector<TextLine> Lines(float width, bool& torn) const;
  /// How many of them end within a phrase, perhaps within a word: where no spaces stand between words, they may.
  std::ptrdiff_t CutPhrases(const std::vector<TextLine>& lines) const;

 private:
  /// A line may stay so short, as a part of the width, to end with a phrase; and shorter, if a sentence ends there or
  /// the rest has room in the next.
  std::vector<TextLine> Break(float width, float shortest, bool& torn) const;
  void AddRun(size_t first, size_t end, const Face* face);
  TextLine LineOf(size_t first, size_t end, bool broken) const;
  /// All that stands from there to the end is a letter, perhaps with its full stop.
  bool IsAlone(size_t first) const;
  /// Where the last line begins, so that what stands in it is not alone, if there is room for more: best with its whole
  /// sentence.
  size_t CompanyOfLast(const TextLine& before, float width) const;

  TaggedText text_;
  std::vector<Piece> pieces_;
  float ascent_ = 1, descent_ = 0.25f;
};

}  // namespace engine
