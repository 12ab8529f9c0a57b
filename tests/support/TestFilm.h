#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/draw/pixels/Bitmap.h"

/// A short film made for one test.
struct TestFilm {
  /// One plain colour per picture.
  std::vector<engine::Pixel> pictures;
  int perSecond = 25;
  int w = 54, h = 117;
  /// An OGG sound to add to the film, or "".
  std::filesystem::path sound = {};

  /// Returns the file's content.
  std::string Make() const;
  /// Writes `films/NAME.ogv` to a folder with built content.
  void Put(const std::filesystem::path& content, const std::string& name) const;
};

/// Corrects the checksums of an OGG file, so that its pages seem intact whatever was changed.
std::string WithTrueChecksums(std::string file);
