#pragma once

#include <string>

#include "engine/base/values/Geometry.h"
#include "engine/draw/pixels/Bitmap.h"

namespace game {

/// A picture that the game made and keeps as a PNG file. Once read it lies in memory.
class ImagePersist {
 public:
  /// Below the folder of saved files; the picture has the same name.
  explicit ImagePersist(std::string path) : path_(std::move(path)) {}

  /// `apply`: it may be shown from now on; else the first `Read` sees to that. The file follows a few steps later; one
  /// that can't be written is logged, and the picture stays in memory.
  void Save(engine::Bitmap image, bool apply);
  /// False when there is none.
  bool Read();
  const std::string& Name() const { return path_; }

 private:
  void Apply();

  std::string path_;
  engine::Bitmap waiting_;
  bool isApplied_ = false;
};

/// How large a picture of the screen is whose longer side has so many pixels.
engine::Vec2 GetRTSize(int maxSize, engine::Vec2 screen);

}  // namespace game
