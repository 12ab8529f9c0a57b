#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>
#include <vector>

namespace engine {

class App;

/// Plays the game as a text says, one step a line; "#" begins a comment.
class PlayFile {
 public:
  /// Reads the whole file before anything is played. Mistakes throw std::runtime_error: "FILE:LINE: LINE'S TEXT: why".
  explicit PlayFile(const std::filesystem::path& file);
  /// Throws the same way for a step that can't be done.
  void Run(App& app) const;

  static std::string Help();

 private:
  struct Line {
    int number;
    std::string text, word, rest;
  };
  [[noreturn]] void Fail(const Line& line, const std::string& reason) const;

  std::filesystem::path file_;
  std::vector<Line> lines_;
};

}  // namespace engine
