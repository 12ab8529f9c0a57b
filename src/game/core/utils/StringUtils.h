#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/text/Numbers.h"

/// Colours for texts on the screen.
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

/// Lists as texts.
namespace game::StringUtils {

/// All that stands between commas, as it stands; an empty text is one empty part. From the first quotation mark on
/// commas no longer count.
std::vector<std::string> CommaDelimitedListToStringList(std::string_view text);

/// "1,2,3".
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
