#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Texts are UTF-8. Each byte that belongs to no letter reads as U+FFFD.
std::u32string CodePoints(std::string_view text);
std::string ToUtf8(std::u32string_view letters);
/// The beginning of the text with so many code points, never half a letter.
std::string_view FirstCodePoints(std::string_view text, size_t count);

/// Some programs put an invisible mark before a text.
std::string WithoutByteOrderMark(std::string text);
/// Without the white space at both ends.
std::string_view Trim(std::string_view text);
/// Changes the letters A to Z only.
std::string Lower(std::string_view text);
/// Every part, the empty ones too; an empty text is one empty part.
std::vector<std::string> Split(std::string_view text, char separator);
/// With every `what` turned into `with`: for named places such as "{num}".
std::string Replace(std::string_view text, std::string_view what, std::string_view with);

}  // namespace engine
