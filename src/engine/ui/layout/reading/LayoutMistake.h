#pragma once

#include <string>

namespace engine {

/// Something wrong in a layout file.
struct LayoutMistake {
  std::string file;
  int line = 0;
  std::string element;  ///< empty when it is about the file
  std::string what;

  /// `"Element": what is wrong`
  std::string Message() const { return element.empty() ? what : '"' + element + "\": " + what; }
  /// With the place in front: `file:line: `.
  std::string Text() const { return file + ':' + std::to_string(line) + ": " + Message(); }
};

}  // namespace engine
