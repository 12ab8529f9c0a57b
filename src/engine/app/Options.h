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

/// A word of the command line that can't be followed, and why.
class OptionError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// How the game was started.
struct Options {
  bool help = false;
  bool headless = false;
  std::optional<double> seconds;  ///< of real time, after which the game ends
  std::optional<uint64_t> seed;
  std::optional<DateTime> time;  ///< local time at the start
  std::filesystem::path content, data;
  std::string form;
  std::filesystem::path play;
  bool bot = false;          ///< the game plays itself
  std::optional<Vec2> size;  ///< none: as suits the display, and 375 x 812 without one

  /// What the program says about itself, by name; see `--help`.
  std::map<std::string, std::string, std::less<>> settings;
  /// Throws std::out_of_range for a name that no setting has.
  const std::string& Setting(std::string_view name) const;

  /// Everything as it is without options.
  Options();
  static Options Parse(const std::vector<std::string>& words);
  static std::string Help();
};

}  // namespace engine
