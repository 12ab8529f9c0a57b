#pragma once

#include <string>
#include <vector>

namespace builder {

/// A line of a script, taken apart. What doesn't apply is empty.
struct ScriptLine {
  enum class Kind { Nothing, Speech, Answer, Comment, Command, Unclear };
  Kind kind = Kind::Nothing;
  int number = 0;
  /// It stands in an answer: "| ...".
  bool inner = false;

  std::string word;                ///< who speaks or comments; the command
  std::vector<std::string> marks;  ///< in the brackets
  std::string text;
  bool paid = false;
};

ScriptLine ReadScriptLine(std::string text, int number);

}  // namespace builder
