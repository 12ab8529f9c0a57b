#pragma once

#include <cstddef>

namespace engine {

struct Pixel;

/// Memory for pixels. That of the last large picture waits for the next one, as fresh memory costs more time than
/// reading a picture into it.
struct PixelMemory {
  using value_type = Pixel;
  template <class>
  struct rebind {
    using other = PixelMemory;
  };

  Pixel* allocate(size_t count);
  void deallocate(Pixel* pixels, size_t count);
  /// Gives back what waits.
  static void Tidy();

  friend bool operator==(PixelMemory, PixelMemory) { return true; }
};

}  // namespace engine
