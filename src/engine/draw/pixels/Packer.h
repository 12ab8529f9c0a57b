#pragma once

#include <optional>
#include <vector>

namespace engine {

/// Finds room for small rectangles in a large one. It remembers only the skyline of those already placed: the lowest
/// free row for each stretch of columns.
class Packer {
 public:
  struct Spot {
    int x = 0, y = 0;
  };

  Packer(int w, int h) : w_(w), h_(h), skyline_{{0, 0}} {}
  /// Returns nothing if there is no room left.
  std::optional<Spot> Add(int w, int h);

 private:
  int Top(size_t first, int w) const;
  void Raise(size_t first, int w, int top);

  int w_, h_;
  std::vector<Spot> skyline_;  ///< where each stretch begins and its lowest free row, from left to right
};

}  // namespace engine
