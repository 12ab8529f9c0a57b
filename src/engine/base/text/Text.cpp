/*
 * Decodes and encodes UTF-8 and makes small edits to text held as bytes. CodePoints() and
 * FirstCodePoints() both advance by the byte count from FirstLetter(), so they agree on where a
 * letter ends, even in invalid input. Trim() and FirstCodePoints() return views into the caller's
 * text, which has to outlive them.
 */
#include "engine/base/text/Text.h"

#include <algorithm>

#include "engine/base/text/FromGlib.h"

namespace engine {
namespace {

constexpr char32_t kReplacementCharacter = 0xFFFD;

struct Letter {
  char32_t code;
  size_t bytes;
};

// The text must not be empty, since byte 0 is read unchecked. Every error consumes one byte, so
// callers always advance and try again at the next byte.
Letter FirstLetter(std::string_view text) {
  const auto byte = [text](size_t i) { return static_cast<unsigned char>(text[i]); };
  const unsigned char first = byte(0);
  if (first < 0x80) return {first, 1};
  const size_t bytes = first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
  // Below 0xC2 are stray continuation bytes and the leads 0xC0 and 0xC1, which could only spell
  // ASCII in two bytes.
  if (first < 0xC2 || first > 0xF4 || text.size() < bytes) return {kReplacementCharacter, 1};
  // Keeps the payload bits of the lead byte. E2 82 AC starts with 2, then becomes 0x82 and finally
  // 0x20AC.
  char32_t code = first & (0x7F >> bytes);
  for (size_t i = 1; i < bytes; ++i) {
    if ((byte(i) & 0xC0) != 0x80) return {kReplacementCharacter, 1};
    code = code << 6 | (byte(i) & 0x3F);
  }
  // Indexed by length: the smallest code that needs that many bytes. E0 80 80 is refused because
  // its code is below 0x800.
  constexpr char32_t least[] = {0, 0, 0x80, 0x800, 0x10000};
  const bool half = code >= 0xD800 && code < 0xE000;
  if (code < least[bytes] || code > 0x10FFFF || half) return {kReplacementCharacter, 1};
  return {code, bytes};
}

}  // namespace

std::u32string CodePoints(std::string_view text) {
  std::u32string letters;
  letters.reserve(text.size());
  while (!text.empty()) {
    const Letter letter = FirstLetter(text);
    letters += letter.code;
    text.remove_prefix(letter.bytes);
  }
  return letters;
}

std::string ToUtf8(std::u32string_view letters) {
  std::string text;
  for (const char32_t code : letters) {
    // Makes a continuation byte from the six bits at `shift`.
    const auto rest = [code](int shift) { return static_cast<char>(0x80 | (code >> shift & 0x3F)); };
    if (code < 0x80) {
      text += static_cast<char>(code);
    } else if (code < 0x800) {
      text += {static_cast<char>(0xC0 | code >> 6), rest(0)};
    } else if (code < 0x10000) {
      text += {static_cast<char>(0xE0 | code >> 12), rest(6), rest(0)};
    } else {
      text += {static_cast<char>(0xF0 | code >> 18), rest(12), rest(6), rest(0)};
    }
  }
  return text;
}

std::string_view FirstCodePoints(std::string_view text, size_t count) {
  size_t end = 0;
  for (; count > 0 && end < text.size(); --count) end += FirstLetter(text.substr(end)).bytes;
  return text.substr(0, end);
}

std::string WithoutByteOrderMark(std::string text) {
  constexpr std::string_view kMark = "\xEF\xBB\xBF";
  if (text.starts_with(kMark)) text.erase(0, kMark.size());
  return text;
}

std::string PercentEncoded(const std::string& text) {
  // The null means that no reserved character is left unescaped.
  return FromGlib(g_uri_escape_bytes(reinterpret_cast<const guint8*>(text.data()), text.size(), nullptr));
}

std::string_view Trim(std::string_view text) {
  constexpr std::string_view kSpace = " \t\r\n\v\f";
  const size_t begin = text.find_first_not_of(kSpace);
  if (begin == text.npos) return {};
  return text.substr(begin, text.find_last_not_of(kSpace) + 1 - begin);
}

std::string Lower(std::string_view text) {
  std::string lower(text);
  // Bytes of longer UTF-8 letters are 0x80 or above, so they never match A to Z.
  std::transform(lower.begin(), lower.end(), lower.begin(),
                 [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; });
  return lower;
}

std::vector<std::string> Split(std::string_view text, char separator) {
  std::vector<std::string> parts;
  for (size_t begin = 0;;) {
    const size_t end = text.find(separator, begin);
    // For the last part `end` is npos, and substr() limits the length to what is left.
    parts.emplace_back(text.substr(begin, end - begin));
    if (end == text.npos) return parts;
    begin = end + 1;
  }
}

std::string Replace(std::string_view text, std::string_view what, std::string_view with) {
  std::string replaced;
  // Inserted text is not searched again. An empty `what` would be found at 0 forever, so it ends
  // the loop.
  for (size_t found = 0; (found = text.find(what)) != text.npos && !what.empty();) {
    replaced.append(text.substr(0, found)).append(with);
    text.remove_prefix(found + what.size());
  }
  return replaced.append(text);
}

}  // namespace engine
