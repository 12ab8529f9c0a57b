#pragma once

#include <optional>
#include <vector>

namespace engine {

/// Finds room for small rectangles in a large one. What lies there is known by its skyline: the lowest free row over
/// each stretch of columns.
class Packer {
 public:
  struct Spot {
    int x = 0, y = 0;
  };

  Packer(int w, int h) : w_(w), h_(h), skyline_{{0, 0}} {}
  /// None when it is full.
  std::optional<Spot> Add(int w, int h);

 private:
  int Top(size_t first, int w) const;
  void Raise(size_t first, int w, int top);

  int w_, h_;
  std::vector<Spot> skyline_;  ///< where each stretch begins, from the left
};

}  // namespace engine
