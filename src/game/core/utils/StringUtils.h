#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/text/Numbers.h"

/// Adds colour tags to texts on the screen.
namespace game::StringUtil {

inline std::string AddColor(std::string_view text, std::string_view colour = "#00CC00") {
  return "<color=" + std::string(colour) + ">" + std::string(text) + "</color>";
}
inline std::string AddRedColor(std::string_view text) {
  return AddColor(text, "#FF0000");
}
inline std::string AddYellowColor(std::string_view text) {
  return AddColor(text, "#FFFF00");
}
inline std::string AddGreenColor(std::string_view text) {
  return AddColor(text, "#00FF00");
}

}  // namespace game::StringUtil

/// Converts between lists and comma-separated texts.
namespace game::StringUtils {

/// Splits a text at its commas, without trimming. An empty text gives one empty part. Commas after the first quotation
/// mark don't split.
std::vector<std::string> CommaDelimitedListToStringList(std::string_view text);

/// Returns a text such as "1,2,3".
template <class List>
std::string CollectionToCommaDelimitedString(const List& list) {
  std::string text;
  for (const auto& one : list) {
    if (&one != &*std::begin(list)) text += ',';
    if constexpr (std::is_convertible_v<decltype(one), std::string_view>) {
      text += one;
    } else {
      text += engine::ToText(one);
    }
  }
  return text;
}

}  // namespace game::StringUtils
