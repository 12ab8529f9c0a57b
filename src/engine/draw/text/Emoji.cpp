#include "engine/draw/text/Emoji.h"

#include <array>
#include <charconv>

namespace engine {
namespace {

constexpr char32_t kJoiner = 0x200D, kPictureForm = 0xFE0F, kKeycap = 0x20E3, kFirstPicture = 0x1F000;

bool IsSkin(char32_t c) {
  return c >= 0x1F3FB && c <= 0x1F3FF;
}
bool IsFlagLetter(char32_t c) {
  return c >= 0x1F1E6 && c <= 0x1F1FF;
}
// Other signs can be pictures too, but only if the next one says so.
bool IsPictureByItself(char32_t c) {
  return (c >= 0x203C && c <= 0x2BFF) || c >= kFirstPicture;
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

std::string CodeOf(std::u32string_view sequence, bool withForms) {
  std::string code;
  for (const char32_t letter : sequence) {
    if (letter == kPictureForm && !withForms) continue;
    if (!code.empty()) code += '-';
    std::array<char, 8> digits;
    const auto end = std::to_chars(digits.begin(), digits.end(), static_cast<uint32_t>(letter), 16).ptr;
    code.append(digits.begin(), end);
  }
  return code;
}

// The names of pictures leave out some of the marks that texts contain, and the other way round. Old signs, such as the
// heart of playing cards, are letters unless a mark turns them into pictures.
std::array<std::string, 3> PossibleCodes(std::u32string_view sequence) {
  const std::string written = CodeOf(sequence, true);
  const bool oldSign = sequence.size() == 1 && sequence[0] < kFirstPicture;
  return {written, oldSign ? written : written + "-fe0f", CodeOf(sequence, false)};
}

}  // namespace

std::string FindEmojiCode(std::u32string_view letters, size_t i, size_t& length,
                          const std::function<bool(const std::string&)>& exists) {
  const std::u32string_view sequence = letters.substr(i, SequenceEnd(letters, i) - i);
  const bool alone = sequence.size() == 1, byItself = IsPictureByItself(sequence[0]);
  length = 1;
  if (alone && !byItself) return "";
  for (std::string& code : PossibleCodes(sequence)) {
    if (!exists(code)) continue;
    length = sequence.size();
    return std::move(code);
  }
  return alone || !byItself ? "" : FindEmojiCode(sequence.substr(0, 1), 0, length, exists);
}

const Sprite* FindEmoji(std::u32string_view letters, size_t i, size_t& length) {
  const Sprite* found = nullptr;
  FindEmojiCode(letters, i, length, [&](const std::string& code) {
    found = Pictures::Instance().Find("emoji/" + code);
    return found != nullptr;
  });
  return found;
}

}  // namespace engine
