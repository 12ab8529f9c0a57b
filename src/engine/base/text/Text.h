#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// All texts are UTF-8. Each byte that is not part of a valid character becomes U+FFFD.
std::u32string CodePoints(std::string_view text);
std::string ToUtf8(std::u32string_view letters);
/// Returns the first `count` code points of the text.
std::string_view FirstCodePoints(std::string_view text, size_t count);

/// Removes the invisible mark that some programs write at the beginning of a text file.
std::string WithoutByteOrderMark(std::string text);
/// Encodes a text for the query of an address: "a&b" becomes "a%26b".
std::string PercentEncoded(const std::string& text);
/// Removes white space from both ends.
std::string_view Trim(std::string_view text);
/// Converts A to Z to lower case and keeps all other letters.
std::string Lower(std::string_view text);
/// Returns all parts, including empty ones. An empty text gives one empty part.
std::vector<std::string> Split(std::string_view text, char separator);
/// Replaces every `what` by `with`, for example a named placeholder such as "{num}".
std::string Replace(std::string_view text, std::string_view what, std::string_view with);

}  // namespace engine
