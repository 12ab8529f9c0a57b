#pragma once

#include <string>

#include "engine/base/values/Geometry.h"
#include "engine/draw/pixels/Bitmap.h"

namespace game {

/// A picture that the game has made, saved as a PNG file. Once it has been read, it stays in memory.
class ImagePersist {
 public:
  /// `path` is relative to the folder of saved files. It is also the name of the picture.
  explicit ImagePersist(std::string path) : path_(std::move(path)) {}

  /// Saves the picture. With `apply` it can be shown at once, otherwise after the next Read(). The file is written a
  /// few steps later. If that fails, an error is logged and the picture stays in memory.
  void Save(engine::Bitmap image, bool apply);
  /// Reads the picture, so that it can be shown. Returns false if there is none.
  bool Read();
  const std::string& Name() const { return path_; }

 private:
  void Apply();

  std::string path_;
  engine::Bitmap waiting_;
  bool isApplied_ = false;
};

/// Returns the size of a picture of the screen whose longer side has `maxSize` pixels.
engine::Vec2 GetRTSize(int maxSize, engine::Vec2 screen);

}  // namespace game
