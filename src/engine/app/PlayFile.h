#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>
#include <vector>

namespace engine {

class App;

/// Plays the game from a text file with one step per line. "#" begins a comment.
class PlayFile {
 public:
  /// Reads and checks the whole file first. Mistakes throw std::runtime_error: "FILE:LINE: LINE'S TEXT: why".
  explicit PlayFile(const std::filesystem::path& file);
  /// Plays all steps. One that can't be done throws the same kind of error.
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
