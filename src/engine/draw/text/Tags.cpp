#include "engine/draw/text/Tags.h"

#include <algorithm>

#include "engine/base/text/Text.h"

namespace engine {
namespace {

constexpr std::string_view kOpening = "<color=", kClosing = "</color>";

// Reads the colour of the tag with which the text begins. `length` becomes the length of the tag.
std::optional<Colour> ReadOpening(std::string_view text, size_t& length) {
  if (!text.starts_with(kOpening)) return std::nullopt;
  const size_t end = text.find('>');
  if (end == text.npos) return std::nullopt;
  length = end + 1;
  return Colour::Parse(text.substr(kOpening.size(), end - kOpening.size()));
}

}  // namespace

TaggedText::TaggedText(std::string_view text) {
  std::vector<Colour> open;
  size_t done = 0;
  const auto tint = [&](size_t at, size_t length) {
    letters += CodePoints(text.substr(done, at - done));
    done = at + length;
    tints.push_back({letters.size(), open.empty() ? std::nullopt : std::optional(open.back())});
  };
  for (size_t at = text.find('<'); at != text.npos; at = text.find('<', std::max(at + 1, done))) {
    size_t length = kClosing.size();
    if (const auto colour = ReadOpening(text.substr(at), length)) {
      open.push_back(*colour);
      tint(at, length);
    } else if (text.substr(at).starts_with(kClosing) && !open.empty()) {
      open.pop_back();
      tint(at, kClosing.size());
    }
  }
  letters += CodePoints(text.substr(done));
}

const std::optional<Colour>& TaggedText::TintOf(size_t letter) const {
  static constexpr std::optional<Colour> kNone;
  const auto after = std::ranges::upper_bound(tints, letter, {}, &Tint::first);
  return after == tints.begin() ? kNone : std::prev(after)->colour;
}

}  // namespace engine
