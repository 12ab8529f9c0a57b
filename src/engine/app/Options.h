#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/DateTime.h"
#include "engine/base/values/Geometry.h"

namespace engine {

/// Thrown for a mistake on the command line. The message says what is wrong.
class OptionError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// The options from the command line.
struct Options {
  bool help = false;
  bool headless = false;
  std::optional<double> seconds;  ///< real time after which the game ends
  std::optional<uint64_t> seed;
  std::optional<DateTime> time;  ///< local time at the start
  std::filesystem::path content, data;
  std::string form;
  std::filesystem::path play;
  bool bot = false;          ///< the game plays itself
  std::optional<Vec2> size;  ///< if not set, one that suits the display, or 375 x 812 without a window

  /// The values of `--set NAME=VALUE`, by name; `--help` lists them.
  std::map<std::string, std::string, std::less<>> settings;
  /// Throws std::out_of_range if there is no setting of that name.
  const std::string& Setting(std::string_view name) const;

  /// Sets all defaults.
  Options();
  static Options Parse(const std::vector<std::string>& words);
  static std::string Help();
};

}  // namespace engine
