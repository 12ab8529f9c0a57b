#pragma once

#include <algorithm>
#include <cstdint>
#include <random>
#include <string>

/// Damages files like a bad disk or a broken download.
class Damager {
 public:
  explicit Damager(uint64_t seed) : random_(seed) {}

  size_t Below(size_t end) { return end == 0 ? 0 : random_() % end; }

  /// Cuts, overwrites or extends the file at up to three places.
  std::string Damage(std::string file) {
    for (size_t wounds = 1 + Below(3); wounds > 0; --wounds) {
      const size_t at = Below(file.size()), length = Below(Below(2) ? 8 : file.size() - at);
      switch (Below(4)) {
        case 0:
          file.resize(at);
          break;
        case 1:
          file.erase(at, length);
          break;
        case 2:
          file.insert(at, file.substr(Below(file.size()), length));
          break;
        default:
          for (size_t i = at; i < std::min(at + 1 + Below(4), file.size()); ++i) file[i] = static_cast<char>(random_());
      }
    }
    return file;
  }

 private:
  std::mt19937_64 random_;
};
