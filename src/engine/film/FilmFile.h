#pragma once

#include <filesystem>
#include <memory>
#include <optional>

#include "engine/draw/pixels/Bitmap.h"

namespace engine {

/// A film on the disk, OGG with Theora, whose pictures are read one after the other. Whatever is wrong with it is
/// thrown as std::runtime_error.
class FilmFile {
 public:
  /// Refuses one that is larger than the screen.
  explicit FilmFile(const std::filesystem::path& file);
  ~FilmFile();

  bool HasSound() const;

  struct Picture {
    Bitmap image;
    double from;  ///< seconds since the beginning
  };
  /// The next picture, or, where that is over by then, the one to be seen at `time`. None after the last.
  std::optional<Picture> Next(double time);
  /// When the last picture that was read gives way.
  double Until() const;

 private:
  struct Reader;
  std::unique_ptr<Reader> reader_;
  int count_ = 0;  ///< of pictures read
};

}  // namespace engine
