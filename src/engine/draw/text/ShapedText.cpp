#include "engine/draw/text/ShapedText.h"

#include <hb.h>

#include <algorithm>

#include "engine/draw/text/Emoji.h"
#include "engine/draw/text/LineBreaks.h"

namespace engine {
namespace {

constexpr float kEmojiAdvance = 1.2f;

// A combining mark stays with its letter whenever that letter's file has it.
bool IsMark(char32_t letter) {
  return (letter >= 0x300 && letter <= 0x36F) || letter == 0x200D || letter == 0xFE0F;
}

// The shortest that a line may become, as a part of the width, in order to end with a phrase or a sentence.
constexpr float kShorter = 0.35f;

// A number after a full stop begins no sentence, as in "No. 5".
bool BeginsSentence(std::u32string_view letters, size_t at) {
  constexpr std::u32string_view kSentenceEnds = U"。！？.!?", kDigits = U"0123456789";
  const size_t end = letters.substr(0, at).find_last_not_of(U' ');
  return end != letters.npos && kSentenceEnds.find(letters[end]) != kSentenceEnds.npos &&
         kDigits.find(letters[at]) == kDigits.npos;
}

}  // namespace

ShapedText::ShapedText(std::string_view text, std::string_view fontName) : text_(text) {
  Font* font = Fonts::Instance().Find(fontName);
  if (const Face* first = font ? font->First() : nullptr) {
    ascent_ = first->Ascent();
    descent_ = first->Descent();
  }
  const std::u32string& letters = text_.letters;
  const Face* face = nullptr;
  size_t runFirst = 0;
  const auto endRun = [&](size_t end) {
    if (end > runFirst) AddRun(runFirst, end, face);
    runFirst = end;
  };
  for (size_t i = 0; i < letters.size();) {
    size_t length = 1;
    if (letters[i] == U'\n') {
      endRun(i);
      pieces_.push_back({i, nullptr, nullptr, 0, {}, 0});
      runFirst = i + 1;
    } else if (const Sprite* emoji = FindEmoji(letters, i, length)) {
      endRun(i);
      pieces_.push_back({i, nullptr, emoji, 0, {}, kEmojiAdvance});
      runFirst = i + length;
    } else if (!(IsMark(letters[i]) && face && runFirst < i && face->Has(letters[i]))) {
      length = 1;
      const Face* next = font ? font->For(letters[i]) : nullptr;
      if (next != face) endRun(i);
      face = next;
    }
    i += length;
  }
  endRun(letters.size());
}

void ShapedText::AddRun(size_t first, size_t end, const Face* face) {
  if (!face) return;
  hb_buffer_t* buffer = hb_buffer_create();
  hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text_.letters.data()),
                      static_cast<int>(text_.letters.size()), static_cast<unsigned>(first),
                      static_cast<int>(end - first));
  hb_buffer_guess_segment_properties(buffer);
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
  hb_shape(face->ForShaping(), buffer, nullptr, 0);
  unsigned count = 0;
  const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
  const float unit = 1 / face->UnitsPerEm();
  for (unsigned i = 0; i < count; ++i) {
    const Vec2 shift{static_cast<float>(places[i].x_offset) * unit, static_cast<float>(places[i].y_offset) * unit};
    pieces_.push_back(
        {glyphs[i].cluster, face, nullptr, glyphs[i].codepoint, shift, static_cast<float>(places[i].x_advance) * unit});
  }
  hb_buffer_destroy(buffer);
}

// If phrases would be cut, lines may end earlier, as long as that adds no line.
std::vector<TextLine> ShapedText::Lines(float width, bool& torn) const {
  constexpr float kShort = 0.6f;
  std::vector<TextLine> lines = Break(width, kShort, torn);
  const auto cut = CountCutPhrases(lines);
  if (cut == 0) return lines;
  bool tornThen = false;
  std::vector<TextLine> others = Break(width, kShorter, tornThen);
  if (others.size() > lines.size() || CountCutPhrases(others) >= cut) return lines;
  torn = tornThen;
  return others;
}

std::ptrdiff_t ShapedText::CountCutPhrases(const std::vector<TextLine>& lines) const {
  return std::count_if(lines.begin(), std::prev(lines.end()), [this](const TextLine& line) {
    const size_t next = pieces_[line.end].letter;
    return text_.letters[next] != U'\n' && !BeginsPhrase(text_.letters, next);
  });
}

std::vector<TextLine> ShapedText::Break(float width, float shortest, bool& torn) const {
  torn = false;
  std::vector<TextLine> lines;
  size_t first = 0, lastBreak = 0, lastPhrase = 0, earlyPhrase = 0, lastSentence = 0;
  const auto restFits = [&](size_t from) { return from > first && LineOf(from, pieces_.size(), false).width <= width; };
  float reached = 0;
  for (size_t i = 0; i < pieces_.size(); ++i) {
    const Piece& piece = pieces_[i];
    if (text_.letters[piece.letter] == U'\n') {
      lines.push_back(LineOf(first, i, false));
      first = lastBreak = i + 1;
      reached = 0;
      continue;
    }
    const bool begins = i > first && piece.letter != pieces_[i - 1].letter;
    if (begins && MayBreakBefore(text_.letters, piece.letter)) {
      lastBreak = i;
      const bool isPhrase = BeginsPhrase(text_.letters, piece.letter), isLong = reached >= kShorter * width;
      if (isPhrase && reached >= shortest * width) lastPhrase = i;
      if (isPhrase && isLong) earlyPhrase = i;
      if (isLong && BeginsSentence(text_.letters, piece.letter)) lastSentence = i;
    }
    const bool over = width > 0 && reached + piece.advance > width && !IsBreakingSpace(text_.letters[piece.letter]);
    if (over && begins) {
      torn |= lastBreak == first;
      size_t end = lastBreak == first ? i : lastPhrase > first ? lastPhrase : lastBreak;
      if (lastPhrase <= first && restFits(earlyPhrase)) end = earlyPhrase;
      if (restFits(lastSentence)) end = lastSentence;
      lines.push_back(LineOf(first, end, true));
      first = lastBreak = end;
      reached = 0;
      i = end - 1;
      continue;
    }
    reached += piece.advance;
  }
  if (!lines.empty() && lines.back().end == first && IsOneLetterLeft(first)) {
    first = LastLineStart(lines.back(), width);
    lines.back() = LineOf(lines.back().first, first, true);
  }
  lines.push_back(LineOf(first, pieces_.size(), false));
  return lines;
}

bool ShapedText::IsOneLetterLeft(size_t first) const {
  return first < pieces_.size() &&
         std::all_of(pieces_.begin() + static_cast<std::ptrdiff_t>(first) + 1, pieces_.end(),
                     [this](const Piece& piece) { return NeverBeginsLine(text_.letters[piece.letter]); });
}

size_t ShapedText::LastLineStart(const TextLine& before, float width) const {
  constexpr float kShortSentence = 6;
  float taken = LineOf(before.end, pieces_.size(), false).width;
  size_t begin = before.end, phrase = before.end;
  for (size_t i = before.end - 1; i > before.first; --i) {
    taken += pieces_[i].advance;
    if (taken > width || (begin < before.end && taken > kShortSentence)) break;
    if (!MayBreakBefore(text_.letters, pieces_[i].letter)) continue;
    if (BeginsSentence(text_.letters, pieces_[i].letter)) return i;
    if (begin == before.end) begin = i;
    if (phrase == before.end && BeginsPhrase(text_.letters, pieces_[i].letter)) phrase = i;
  }
  return phrase < before.end ? phrase : begin;
}

TextLine ShapedText::LineOf(size_t first, size_t end, bool broken) const {
  size_t last = end;
  while (broken && last > first && IsBreakingSpace(text_.letters[pieces_[last - 1].letter])) --last;
  float width = 0;
  for (size_t i = first; i < last; ++i) width += pieces_[i].advance;
  return {first, end, width};
}

}  // namespace engine
