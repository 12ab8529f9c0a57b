#pragma once

#include <cstddef>

namespace engine {

struct Pixel;

/// Allocates memory for pixels. The memory of the last large picture is kept for the next one, because getting fresh
/// memory takes longer than reading a picture into it.
struct PixelMemory {
  using value_type = Pixel;
  template <class>
  struct rebind {
    using other = PixelMemory;
  };

  Pixel* allocate(size_t count);
  void deallocate(Pixel* pixels, size_t count);
  /// Frees the memory that is kept.
  static void Tidy();

  friend bool operator==(PixelMemory, PixelMemory) { return true; }
};

}  // namespace engine
