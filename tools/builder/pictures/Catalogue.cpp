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

// Collects every object with "piece" or "picture", "w" and "h", at any depth.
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

void WriteObjectPicture(Output& out, const std::string& name, const std::string& shapes, const Area& most) {
  constexpr double kLongest = 90;
  const auto sizeOf = [](const Area& area) { return kLongest / std::max({area.w, area.h, 1.0}); };
  // Measure again at the final size: around a small object, one clear pixel would become a wide border.
  const Area rough = DrawTrimmed(shapes, most, 1).area;
  const Area area = DrawTrimmed(shapes, rough, 2 * sizeOf(rough)).area;
  const double size = sizeOf(area);
  const std::string svg = Compose(area, shapes);
  std::vector<Resolution> resolutions;
  for (const double scale : {1, 2}) resolutions.push_back({scale, Draw(svg, area, {size * scale, size * scale})});
  WritePicture(out, name, {{"w", area.w * size}, {"h", area.h * size}}, resolutions);
}

std::string Together(const std::string& shapes, const Area& most) {
  constexpr double kBetween = 0.06;  // share of the width of both
  const auto [image, area] = DrawTrimmed(shapes, most, 1);
  const Crop gap = GapIn(image);
  const double nearer = gap.width - kBetween * (area.w - gap.width);
  if (nearer <= 0) return shapes;
  const double middle = area.x + gap.x + gap.width / 2.0;
  const auto half = [&](const char* id, double from, double to, double moved) {
    char head[512];
    std::snprintf(head, sizeof head,
                  "<clipPath id=\"%s\"><rect x=\"%.9g\" y=\"%.9g\" width=\"%.9g\" height=\"%.9g\"/></clipPath>"
                  "<g transform=\"translate(%.9g 0)\"><g clip-path=\"url(#%s)\">",
                  id, from, most.y, to - from, most.h, moved, id);
    return head + shapes + "</g></g>";
  };
  return half("left-of-two", most.x, middle, 0) + half("right-of-two", middle, most.x + most.w, -nearer);
}

UsedSizes ReadUsedSizes(const Build& build) {
  UsedSizes sizes;
  for (const fs::path& file : build.Files("layouts", ".json")) {
    try {
      Collect(ReadJson(file), sizes);
    } catch (const ContentError&) {
      // MakeLayouts reports it.
    }
  }
  return sizes;
}

}  // namespace builder
