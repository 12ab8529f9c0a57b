#pragma once

#include <filesystem>
#include <memory>
#include <optional>

#include "engine/draw/pixels/Bitmap.h"

namespace engine {

/// A film file (OGG with Theora) whose pictures are read one after the other. Throws std::runtime_error for anything
/// that is wrong with it.
class FilmFile {
 public:
  /// Also throws if the film is larger than the screen.
  explicit FilmFile(const std::filesystem::path& file);
  ~FilmFile();

  bool HasSound() const;

  struct Picture {
    Bitmap image;
    double from;  ///< seconds since the beginning
  };
  /// Returns the next picture, or the one for `time` if that is later. Returns nullopt after the last one.
  std::optional<Picture> Next(double time);
  /// Seconds from the beginning to the end of the last picture that was read.
  double Until() const;

 private:
  struct Reader;
  std::unique_ptr<Reader> reader_;
  int count_ = 0;  ///< number of pictures read
};

}  // namespace engine
