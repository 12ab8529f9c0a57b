#include <algorithm>
#include <cmath>
#include <set>

#include "builder/Makers.h"
#include "builder/pictures/Catalogue.h"
#include "builder/pictures/Downscaling.h"
#include "builder/pictures/Drawing.h"
#include "builder/pictures/Emoji.h"

namespace builder {

namespace {

constexpr double kScale = 2;
constexpr auto kPiecesVersion = "4";

struct Piece {
  std::string name;
  std::vector<fs::path> files;  // its drawing, then the emoji in it
  double w = 0, h = 0;
  Json entry;               // what the index says besides the files
  std::set<double> scales;  // in pixels per unit
  std::vector<std::string> marks;
};

// Borders as [left, top, right, bottom].
Json Borders(const Json& named) {
  return {named.at("left"), named.at("top"), named.at("right"), named.at("bottom")};
}

// Pieces without borders are stretched, so they are also drawn at other scales if screens show them more than a fifth
// larger, or so small that a halved picture looks better. Stretching in only one direction doesn't count, because more
// pixels would show no more.
std::set<double> ScalesFor(const Piece& piece, const std::vector<Area>& uses) {
  std::set<double> factors;
  for (const Area& use : uses) factors.insert(std::min(use.w / piece.w, use.h / piece.h));
  std::set<double> scales{kScale};
  for (const double factor : factors) {
    if (factor <= 0.6) scales.insert(kScale / 2);
    if (factor * kScale > *scales.rbegin() * 1.2) scales.insert(std::ceil(factor * kScale * 10) / 10);
  }
  return scales;
}

std::string WithMarks(std::string svg, const std::vector<std::string>& marks, std::string_view white) {
  for (const std::string& mark : marks) {
    const std::string sign = "$" + mark;
    for (size_t at = svg.find(sign); at != std::string::npos; at = svg.find(sign, at)) {
      svg.replace(at, sign.size(), mark == white ? "#FFFFFF" : "#000000");
    }
  }
  return svg;
}

Image DrawPiece(const Piece& piece, const std::string& svg, double scale) {
  try {
    const Area all{0, 0, piece.w, piece.h};
    const Pixels exact{std::round(piece.w * scale) / piece.w, std::round(piece.h * scale) / piece.h};
    return Draw(svg, all, exact);
  } catch (const DrawingError& error) {
    throw ContentError(piece.files[0], error.line, error.column, error.what());
  }
}

// Returns the light that a mark adds when it is white instead of black. Colours are blended linearly, so the black
// drawing plus this light times any colour gives the drawing in that colour.
Image Light(const Image& white, const Image& black) {
  Image light = white;
  for (size_t i = 0; i < light.pixels.size(); ++i) {
    uint32_t pixel = 0;
    for (const int shift : {0, 8, 16}) {
      const uint32_t with = white.pixels[i] >> shift & 0xFF, without = black.pixels[i] >> shift & 0xFF;
      pixel |= (with - std::min(with, without)) << shift;
    }
    light.pixels[i] = pixel;
  }
  return light;
}

void MakePiece(const Piece& piece, Output& out) {
  const std::string svg = ReadDrawing(piece.files);
  std::vector<Resolution> plain;
  for (const double scale : piece.scales) {
    plain.push_back({scale, DrawPiece(piece, WithMarks(svg, piece.marks, ""), scale)});
  }
  WritePicture(out, piece.name, piece.entry, Thinned(plain));
  for (const std::string& mark : piece.marks) {
    std::vector<Resolution> lights;
    for (const Resolution& black : plain) {
      lights.push_back(
          {black.scale, Light(DrawPiece(piece, WithMarks(svg, piece.marks, mark), black.scale), black.image)});
    }
    Json entry = piece.entry;
    entry.erase("marks");
    WritePicture(out, piece.name + ":" + mark, std::move(entry), lights);
  }
}

Piece ReadPiece(const std::string& name, const Json& numbers) {
  Piece piece{.name = name, .w = numbers.at("w"), .h = numbers.at("h")};
  piece.entry = {{"w", piece.w}, {"h", piece.h}};
  for (const char* borders : {"slice", "inner"}) {
    if (numbers.contains(borders)) piece.entry[borders] = Borders(numbers[borders]);
  }
  if (numbers.contains("marks")) {
    for (const auto& [mark, meaning] : numbers["marks"].items()) piece.marks.push_back(mark);
    piece.entry["marks"] = piece.marks;
  }
  return piece;
}

}  // namespace

void MakePieces(Build& build) {
  const fs::path kit = build.Content("art/ui/kit.json");
  const Json pieces = ReadJson(kit);
  const std::string text = ReadText(kit);
  const UsedSizes uses = ReadUsedSizes(build);
  for (const auto& [name, numbers] : pieces.items()) {
    Piece piece;
    try {
      piece = ReadPiece(name, numbers);
      piece.files = FilesOfDrawing(build, build.Content("art/ui/kit/" + name + ".svg"));
    } catch (const engine::JsonError& error) {
      const Place place = PlaceOf(text, text.find('"' + name + '"'));
      build.Report({kit, place.line, place.column, name + ": " + error.what()});
      continue;
    } catch (const ContentError& error) {
      build.Report(error);
      continue;
    }
    const auto used = uses.find(name);
    const bool stretched = !piece.entry.contains("slice") && used != uses.end();
    piece.scales = stretched ? ScalesFor(piece, used->second) : std::set<double>{kScale};
    build.Add({.name = name,
               .recipe = kPiecesVersion + piece.entry.dump() +
                         Json(std::vector<double>(piece.scales.begin(), piece.scales.end())).dump(),
               .inputs = piece.files,
               .run = [piece](Output& out) { MakePiece(piece, out); }});
  }
}

}  // namespace builder
