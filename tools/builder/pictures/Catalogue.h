#pragma once

#include "builder/Build.h"
#include "builder/pictures/Image.h"

namespace builder {

/// The index of all pictures, by the names that screens use.
constexpr auto kPictures = "pictures.json";

/// A picture at one resolution. `scale` is the number of pixels per unit.
struct Resolution {
  double scale = 1;
  Image image;
};
/// The resolutions of pictures that screens show both small and large.
constexpr double kScales[] = {1, 2, 4};

/// Writes one picture file for each resolution and returns the index's list of them.
Json WriteFiles(Output& out, const std::string& name, const std::vector<Resolution>& resolutions);
/// Writes the files of a picture and adds it to the index. `entry` holds its size and whatever else is known about it.
void WritePicture(Output& out, const std::string& name, Json entry, const std::vector<Resolution>& resolutions);

/// Adds a job that draws shapes from a larger file. If they can't be drawn, the error message names `place`.
void AddDrawing(Build& build, Job job, const ContentError& place);

/// Writes the picture of a single object for tasks and the wardrobe: without empty borders, its longest side 90 units.
void WriteObjectPicture(Output& out, const std::string& name, const std::string& shapes, const Area& most);
/// Moves two objects that stand apart, such as shoes or chairs at a table, closer together, so that both appear larger.
std::string Together(const std::string& shapes, const Area& most);

/// The sizes, in units, at which screens show a piece or a picture.
using UsedSizes = std::map<std::string, std::vector<Area>>;
UsedSizes ReadUsedSizes(const Build& build);

}  // namespace builder
