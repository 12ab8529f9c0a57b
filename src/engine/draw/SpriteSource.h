#pragma once

#include <array>
#include <filesystem>
#include <memory>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/pixels/Textures.h"

namespace engine {

/// What lies behind a sprite: its files, and where their pixels were put.
struct Sprite::Source {
  struct File {
    std::filesystem::path path;
    float scale;                         ///< pixels for one unit
    std::shared_ptr<const Bitmap> made;  ///< instead of a file
    bool broken = false;
    std::array<Patch, 3> looks;  ///< by Look

    /// Empty when it fails; the first time that is logged.
    Bitmap Read();
    /// One made anew uses the texture of the one before.
    void TakePlaceOf(const File& old);
  };
  struct Shadow {
    float deviation;
    Patch patch;
  };

  std::vector<File> files;  ///< smallest first
  /// The part of the picture that the files cover, from the upper left corner, y downwards.
  Rect area;
  std::vector<const Sprite*> marks;
  std::vector<Shadow> shadows;

  /// The smallest file that is large enough for so many pixels a unit.
  File& FileFor(float scale);
  Patch Pixels(float scale, Look look);
  /// The soft shape of the picture, from the smallest file; `deviation` in pixels of that.
  Patch ShadowPixels(float deviation);
};

}  // namespace engine
