#include "engine/draw/text/Emoji.h"

#include <array>
#include <charconv>

namespace engine {
namespace {

constexpr char32_t kJoiner = 0x200D, kPictureForm = 0xFE0F, kKeycap = 0x20E3;

bool IsSkin(char32_t c) {
  return c >= 0x1F3FB && c <= 0x1F3FF;
}
bool IsFlagLetter(char32_t c) {
  return c >= 0x1F1E6 && c <= 0x1F1FF;
}
/// Letters below may be pictures too, but only when the next one says so.
bool IsPictureByItself(char32_t c) {
  return (c >= 0x203C && c <= 0x2BFF) || c >= 0x1F000;
}

size_t SequenceEnd(std::u32string_view letters, size_t i) {
  size_t end = i + 1;
  if (IsFlagLetter(letters[i]) && end < letters.size() && IsFlagLetter(letters[end])) return end + 1;
  while (end < letters.size()) {
    if (letters[end] == kPictureForm || letters[end] == kKeycap || IsSkin(letters[end])) {
      ++end;
    } else if (letters[end] == kJoiner && end + 1 < letters.size()) {
      end += 2;
    } else {
      break;
    }
  }
  return end;
}

/// The pictures' names leave out some of the marks that texts carry.
const Sprite* FindCode(std::u32string_view sequence, bool withForms) {
  std::string name = "emoji/";
  for (const char32_t letter : sequence) {
    if (letter == kPictureForm && !withForms) continue;
    if (name.back() != '/') name += '-';
    std::array<char, 8> digits;
    const auto end = std::to_chars(digits.begin(), digits.end(), static_cast<uint32_t>(letter), 16).ptr;
    name.append(digits.begin(), end);
  }
  if (const Sprite* found = Pictures::Instance().Find(name)) return found;
  return withForms ? Pictures::Instance().Find(name + "-fe0f") : nullptr;
}

}  // namespace

const Sprite* FindEmoji(std::u32string_view letters, size_t i, size_t& length) {
  const size_t end = SequenceEnd(letters, i);
  if (end == i + 1 && !IsPictureByItself(letters[i])) return nullptr;
  const std::u32string_view sequence = letters.substr(i, end - i);
  length = sequence.size();
  if (const Sprite* whole = FindCode(sequence, true)) return whole;
  if (const Sprite* whole = FindCode(sequence, false)) return whole;
  length = 1;
  return IsPictureByItself(letters[i]) ? FindCode(sequence.substr(0, 1), true) : nullptr;
}

}  // namespace engine
