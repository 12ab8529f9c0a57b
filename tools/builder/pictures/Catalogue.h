#pragma once

#include "builder/Build.h"
#include "builder/pictures/Image.h"

namespace builder {

/// The index of all pictures, by the names that screens use.
constexpr auto kPictures = "pictures.json";

/// One picture at one number of pixels for each unit.
struct Resolution {
  double scale = 1;
  Image image;
};
/// Of what is shown small and large.
constexpr double kScales[] = {1, 2, 4};

/// Writes one picture file for each resolution and returns the index's list of them.
Json WriteFiles(Output& out, const std::string& name, const std::vector<Resolution>& resolutions);
/// Writes the files of a picture and enters it into the index. `entry` holds its size and whatever else is known of it.
void WritePicture(Output& out, const std::string& name, Json entry, const std::vector<Resolution>& resolutions);

/// Adds a job that draws shapes out of a larger file; `place` says which, should they be impossible to draw.
void AddDrawing(Build& build, Job job, const ContentError& place);

/// A thing by itself, as tasks and the wardrobe show it: without empty borders, its longest side 90 units.
void WriteAlone(Output& out, const std::string& name, const std::string& shapes, const Area& most);
/// The same shapes, but two that stand apart, such as shoes or chairs at a table, come together: so both are larger.
std::string Together(const std::string& shapes, const Area& most);

/// The sizes, in units, at which screens show a piece or a picture.
using UsedSizes = std::map<std::string, std::vector<Area>>;
UsedSizes ReadUsedSizes(const Build& build);

}  // namespace builder
