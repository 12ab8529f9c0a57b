#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/pixels/Textures.h"

namespace engine {

/// The data behind a sprite: its files, and the textures that hold their pixels.
struct Sprite::Source {
  struct File {
    std::string path;  ///< as text, because a path takes six times as much memory, and there are thousands of files
    float scale;       ///< pixels per unit
    std::shared_ptr<const Bitmap> made;  ///< made at run time; used instead of a file
    bool broken = false;
    std::array<Patch, 3> looks;  ///< indexed by Look

    /// Returns an empty image if the file can't be read. The first failure is logged.
    Bitmap Read();
    /// Takes over the texture of the picture that this one replaces.
    void TakeOverTexture(const File& old);
  };
  struct Shadow {
    float deviation;
    Patch patch;
  };

  std::vector<File> files;  ///< smallest first
  /// The part of the picture that the files cover, from the upper left corner, with y pointing down.
  Rect area;
  std::vector<const Sprite*> marks;
  std::vector<Shadow> shadows;

  /// Returns the smallest file that has enough pixels per unit.
  File& FileFor(float scale);
  Patch Pixels(float scale, Look look);
  /// The blurred shape of the picture, made from the smallest file. `deviation` is in pixels of that file.
  Patch ShadowPixels(float deviation);
};

}  // namespace engine
