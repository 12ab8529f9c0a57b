#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/draw/pixels/Bitmap.h"

/// A little film, made for one test.
struct TestFilm {
  /// One plain colour for each picture.
  std::vector<engine::Pixel> pictures;
  int perSecond = 25;
  int w = 54, h = 117;
  /// An OGG sound that is heard with it; "" for none.
  std::filesystem::path sound = {};

  /// The bytes of the file.
  std::string Make() const;
  /// `films/NAME.ogv` in a folder of built content.
  void Put(const std::filesystem::path& content, const std::string& name) const;
};

/// Lets each page of an OGG file claim that it is whole, whatever was done to it.
std::string WithTrueChecksums(std::string file);
