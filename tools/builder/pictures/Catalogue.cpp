#include "builder/pictures/Catalogue.h"

#include <algorithm>
#include <cstdio>

#include "builder/pictures/Drawing.h"
#include "engine/draw/pixels/PackedPicture.h"

namespace builder {

namespace {

std::string FileOf(std::string name, double scale) {
  std::replace(name.begin(), name.end(), ':', '.');
  char ending[32];
  std::snprintf(ending, sizeof ending, "@%gx.pix", scale);
  return "pictures/" + name + ending;
}

/// Any object with "piece" or "picture", "w" and "h", however deep.
void Collect(const Json& node, UsedSizes& sizes) {
  if (node.is_object() && node.contains("w") && node.contains("h") && node["w"].is_number() && node["h"].is_number()) {
    for (const char* kind : {"piece", "picture"}) {
      const auto name = node.find(kind);
      if (name != node.end() && name->is_string()) sizes[*name].push_back({0, 0, node["w"], node["h"]});
    }
  }
  for (const Json& part : node) Collect(part, sizes);
}

}  // namespace

Json WriteFiles(Output& out, const std::string& name, const std::vector<Resolution>& resolutions) {
  Json files = Json::array();
  for (const Resolution& resolution : resolutions) {
    const std::string file = FileOf(name, resolution.scale);
    out.Write(file, engine::PackPicture(ToBitmap(resolution.image)));
    files.push_back({{"file", file}, {"scale", resolution.scale}});
  }
  return files;
}

void WritePicture(Output& out, const std::string& name, Json entry, const std::vector<Resolution>& resolutions) {
  entry["files"] = WriteFiles(out, name, resolutions);
  out.Enter(kPictures, name, std::move(entry));
}

void AddDrawing(Build& build, Job job, const ContentError& place) {
  job.run = [place, draw = std::move(job.run)](Output& out) {
    try {
      draw(out);
    } catch (const DrawingError& error) {
      throw ContentError(place, error.what());
    }
  };
  build.Add(std::move(job));
}

void WriteAlone(Output& out, const std::string& name, const std::string& shapes, const Area& most) {
  constexpr double kLongest = 90;
  const auto sizeOf = [](const Area& area) { return kLongest / std::max({area.w, area.h, 1.0}); };
  // Measured again at its final size: around a small thing one clear pixel would become a wide border.
  const Area rough = DrawTrimmed(shapes, most, 1).area;
  const Area area = DrawTrimmed(shapes, rough, 2 * sizeOf(rough)).area;
  const double size = sizeOf(area);
  const std::string svg = Compose(area, shapes);
  std::vector<Resolution> resolutions;
  for (const double scale : {1, 2}) resolutions.push_back({scale, Draw(svg, area, {size * scale, size * scale})});
  WritePicture(out, name, {{"w", area.w * size}, {"h", area.h * size}}, resolutions);
}

UsedSizes ReadUsedSizes(Build& build) {
  UsedSizes sizes;
  constexpr std::string_view kLayouts = "layouts";
  for (const std::string_view folder : {std::string_view("art/ui/screens"), kLayouts}) {
    for (const fs::path& file : build.Files(folder, ".json")) {
      try {
        Collect(ReadJson(file), sizes);
      } catch (const ContentError& error) {
        if (folder != kLayouts) build.Report(error);  // MakeLayouts names those of the layouts
      }
    }
  }
  return sizes;
}

}  // namespace builder
