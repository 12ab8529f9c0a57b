#include "engine/draw/text/LineBreaks.h"

#include <algorithm>
#include <string>

namespace engine {
namespace {

struct Range {
  char32_t first, last;
};

// Scripts without spaces between words. Korean has spaces, so its words stay whole.
constexpr Range kSpaceless[] = {{0x2E80, 0x2FDF}, {0x3001, 0x30FF},  {0x31F0, 0x31FF}, {0x3400, 0x4DBF},
                                {0x4E00, 0x9FFF}, {0xF900, 0xFAFF},  {0xFF01, 0xFF9F}, {0x1F300, 0x1FAFF},
                                {0x2600, 0x27BF}, {0x20000, 0x3FFFF}};

// Signs that never begin a line, and signs that never end one.
constexpr std::u32string_view kNotFirst =
    U"、。，．・：；？！ー々ゝゞヽヾぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ）］｝」』】〕〉》〗…‥％,.:;!?)]}%"
    U"”’\u200D\uFE0F";
constexpr std::u32string_view kNotLast = U"（［｛「『【〔〈《〖([{“‘＄￥$¥\u200D";

// These stay with the word before them, even after a space: "Pourquoi ?", "Вот — лампа".
constexpr std::u32string_view kAfterSpace = U"!?:;»—";

bool IsSpaceless(char32_t letter) {
  return std::ranges::any_of(kSpaceless, [&](Range r) { return letter >= r.first && letter <= r.last; });
}

bool IsHiragana(char32_t letter) {
  return letter >= 0x3041 && letter <= 0x309F;
}

bool IsKana(char32_t letter) {
  return IsHiragana(letter) || (letter >= 0x30A1 && letter <= 0x30FF);
}

bool IsKatakana(char32_t letter) {
  return IsKana(letter) && !IsHiragana(letter);
}

bool IsKanji(char32_t letter) {
  return IsSpaceless(letter) && letter >= 0x3400 && letter <= 0xFAFF;
}

// The polite お or ご in front of a word: "お店", "ご遠慮".
bool IsPolite(std::u32string_view letters, size_t i) {
  return (letters[i] == U'お' || letters[i] == U'ご') && i + 1 < letters.size() && IsKanji(letters[i + 1]);
}

bool IsDigit(char32_t letter) {
  return letter >= U'0' && letter <= U'9';
}

}  // namespace

bool IsBreakingSpace(char32_t letter) {
  return letter == U' ' || letter == U'\t' || letter == U'\u3000' || letter == U'\u200B';
}

bool NeverBeginsLine(char32_t letter) {
  return kNotFirst.find(letter) != kNotFirst.npos;
}

bool MayBreakBefore(std::u32string_view letters, size_t i) {
  if (i == 0 || i >= letters.size()) return false;
  const char32_t before = letters[i - 1], after = letters[i];
  if (IsBreakingSpace(after)) return false;
  if (IsBreakingSpace(before)) return kAfterSpace.find(after) == kAfterSpace.npos && (i < 2 || letters[i - 2] != U'«');
  if (NeverBeginsLine(after) || kNotLast.find(before) != kNotLast.npos) return false;
  if (before == U'-') return i > 1 && !IsBreakingSpace(letters[i - 2]) && !IsDigit(after);
  return IsSpaceless(before) || IsSpaceless(after);
}

bool BeginsPhrase(std::u32string_view letters, size_t i) {
  const char32_t before = letters[i - 1], after = letters[i];
  if (!IsSpaceless(before)) return !IsDigit(before) || !IsSpaceless(after);
  if (kNotLast.find(after) != kNotLast.npos) return true;
  if (NeverBeginsLine(before) && !IsKana(before)) return true;
  if (IsPolite(letters, i - 1)) return false;
  if (after == U'お' && IsPolite(letters, i)) return true;  // ご can also end a word: はしご is a ladder
  if (IsKanji(before) && IsKatakana(after)) return true;
  return (IsHiragana(before) && !IsHiragana(after)) || std::ranges::none_of(letters, IsKana);
}

}  // namespace engine
