#pragma once

#include <string>

namespace engine {

/// Something wrong in a layout file.
struct LayoutMistake {
  std::string file;
  int line = 0;
  std::string element;  ///< empty if the mistake is not in an element
  std::string what;

  /// `"Element": what is wrong`
  std::string Message() const { return element.empty() ? what : '"' + element + "\": " + what; }
  /// The message, preceded by its place: `file:line: `.
  std::string Text() const { return file + ':' + std::to_string(line) + ": " + Message(); }
};

}  // namespace engine
