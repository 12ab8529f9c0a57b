#include "engine/ui/layout/reading/LayoutKeys.h"

#include <algorithm>
#include <numeric>

#include "engine/base/values/Colour.h"

namespace engine {

namespace {

using enum LayoutKey::Kind;

constexpr LayoutKey kKeys[] = {
    // What it is called and where it comes from
    {"name", Text},
    {"like", Text},
    {"use", Text},
    {"with", Table},
    {"parts", Lines},
    {"note", Text},
    // Where it is
    {"x", Number},
    {"y", Number},
    {"w", Number},
    {"h", Number},
    {"hold", Text, "left right top bottom all"},
    {"turn", Number},
    {"mirror", Flag},
    // What it shows
    {"piece", Text},
    {"picture", Text},
    {"colour", Colours},
    {"alpha", Number},
    {"look", Text, "plain grey silhouette"},
    {"tint", PlainColour},
    {"marks", Table},
    {"fill", Number},
    {"ring", Flag},
    {"flat", Flag},
    {"radius", Number},
    {"hole", Numbers},
    {"text", Text},
    {"key", Number},
    {"style", Text},
    {"on", Text},
    {"size", Number},
    {"align", Text, "left center right"},
    {"vertical", Text, "top middle bottom"},
    {"wrap", Flag},
    // What it does
    {"hidden", Flag},
    {"template", Flag},
    {"sample", Flag},
    {"click", Text},
    {"touch", Numbers},
    {"catch", Flag},
    {"toggle", Flag},
    {"oneOf", Flag},
    {"slider", Number},
    {"input", Number},
    {"values", Table},
    // How its parts stand
    {"list", Text, "row column grid"},
    {"row", Flag},
    {"gap", Number},
    {"pad", NumberOrFour},
    {"columns", Number},
    {"scroll", Text, "x y xy"},
    {"mask", Number},
    {"group", Number},
    {"canvas", Number},
};

bool IsColour(const Json& value) {
  return value.is_string() && Colour::Parse(value.text()).has_value();
}

bool AreNumbers(const Json& value, size_t least) {
  return value.is_array() && value.size() >= least &&
         std::all_of(value.begin(), value.end(), [](const Json& one) { return one.is_number(); });
}

bool Fits(LayoutKey::Kind kind, const Json& value) {
  switch (kind) {
    case Text:
      return value.is_string();
    case Number:
      return value.is_number();
    case Flag:
      return value.is_boolean();
    case PlainColour:
      return IsColour(value);
    case Colours:
      return IsColour(value) || (value.is_array() && value.size() == 2 && IsColour(value[0]) && IsColour(value[1]));
    case Numbers:
      return AreNumbers(value, 4);
    case NumberOrFour:
      return value.is_number() || (AreNumbers(value, 4) && value.size() == 4);
    case Table:
      return value.is_object();
    case Lines:
      return value.is_array();
  }
  return false;
}

constexpr std::string_view kExpected[] = {"a text",
                                          "a number",
                                          "true or false",
                                          "a colour such as \"#FFDD4D\"",
                                          "a colour such as \"#FFDD4D\", or [top, bottom]",
                                          "[x, y, width, height]",
                                          "a number or [left, top, right, bottom]",
                                          "{...}",
                                          "[...]"};

// Returns the first word of `text` that is not among `words`.
std::string_view FindUnknownWord(std::string_view text, std::string_view words) {
  while (!text.empty()) {
    const std::string_view word = text.substr(0, text.find(' '));
    const std::string padded = " " + std::string(words) + " ";
    if (padded.find(" " + std::string(word) + " ") == padded.npos) return word;
    text.remove_prefix(std::min(text.size(), word.size() + 1));
  }
  return {};
}

}  // namespace

std::optional<std::string> LayoutKey::Complaint(const Json& value) const {
  const std::string quoted = "\"" + std::string(name) + "\"";
  if (!Fits(kind, value)) {
    return quoted + " must be " + std::string(kExpected[static_cast<int>(kind)]) + ", not " + value.dump();
  }
  if (words.empty()) return std::nullopt;
  const std::string_view strange = FindUnknownWord(value.text(), words);
  if (strange.empty()) return std::nullopt;
  return quoted + " can't be \"" + std::string(strange) + "\", only: " + std::string(words);
}

std::span<const LayoutKey> LayoutKeys() {
  return kKeys;
}

const LayoutKey* FindLayoutKey(std::string_view name) {
  const auto found =
      std::find_if(std::begin(kKeys), std::end(kKeys), [&](const LayoutKey& key) { return key.name == name; });
  return found == std::end(kKeys) ? nullptr : found;
}

int EditDistance(std::string_view a, std::string_view b) {
  std::vector<int> row(b.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (size_t i = 1; i <= a.size(); ++i) {
    int corner = std::exchange(row[0], static_cast<int>(i));
    for (size_t j = 1; j <= b.size(); ++j) {
      const int changed = corner + (a[i - 1] != b[j - 1]);
      corner = row[j];
      row[j] = std::min({changed, row[j] + 1, row[j - 1] + 1});
    }
  }
  return row.back();
}

}  // namespace engine
