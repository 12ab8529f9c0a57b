#pragma once

#include <string>
#include <vector>

#include "builder/Content.h"

namespace builder {

/// A parsed line of a script. Fields that don't apply are empty.
struct ScriptLine {
  enum class Kind { Nothing, Speech, Answer, Comment, Command, Unclear };
  Kind kind = Kind::Nothing;
  int number = 0;
  /// True if the line belongs to an answer: "| ...".
  bool inner = false;

  std::string word;                ///< who speaks or comments, or the command
  std::vector<std::string> marks;  ///< the words in square brackets
  std::string text;
  bool paid = false;
};

/// Reads all lines of a script, also those that say nothing.
std::vector<ScriptLine> ReadScript(const fs::path& file);

}  // namespace builder
