#include "engine/draw/text/Glyphs.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// How much of each pixel is covered, from 0 to 255. `left` and `bottom` are measured from the start of the baseline.
struct Coverage {
  int left, bottom;
  Bitmap image;

  explicit Coverage(const FT_BBox& box)
      : left(static_cast<int>(box.xMin >> 6)),
        bottom(static_cast<int>(box.yMin >> 6)),
        image(static_cast<int>((box.xMax + 63) >> 6) - left, static_cast<int>((box.yMax + 63) >> 6) - bottom) {}

  // Adds a shape to those that are already there.
  void Add(FT_Outline& outline, FT_Library library) {
    std::vector<uint8_t> rows(image.pixels.size());
    FT_Bitmap bitmap{};
    bitmap.width = static_cast<unsigned>(image.w);
    bitmap.rows = static_cast<unsigned>(image.h);
    bitmap.pitch = image.w;
    bitmap.buffer = rows.data();
    bitmap.num_grays = 256;
    bitmap.pixel_mode = FT_PIXEL_MODE_GRAY;
    FT_Outline_Translate(&outline, -left * 64, -bottom * 64);
    FT_Outline_Get_Bitmap(library, &outline, &bitmap);
    for (size_t i = 0; i < rows.size(); ++i) {
      const int before = image.pixels[i].a, more = rows[i];
      const auto part = static_cast<uint8_t>(before + more - before * more / 255);
      image.pixels[i] = {part, part, part, part};
    }
  }
};

// A line along the edge of a shape, equally wide on both sides.
class Stroke {
 public:
  Stroke(FT_Outline& outline, int radius, FT_Library library) : library_(library) {
    FT_Stroker stroker;
    FT_Stroker_New(library, &stroker);
    FT_Stroker_Set(stroker, radius, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Stroker_ParseOutline(stroker, &outline, false);
    FT_UInt points = 0, contours = 0;
    FT_Stroker_GetCounts(stroker, &points, &contours);
    FT_Outline_New(library, points, static_cast<FT_Int>(contours), &outline_);
    outline_.n_points = outline_.n_contours = 0;
    FT_Stroker_Export(stroker, &outline_);
    FT_Stroker_Done(stroker);
  }
  ~Stroke() { FT_Outline_Done(library_, &outline_); }
  Stroke(const Stroke&) = delete;
  Stroke& operator=(const Stroke&) = delete;
  FT_Outline& Outline() { return outline_; }

 private:
  FT_Library library_;
  FT_Outline outline_{};
};

GlyphImage Draw(const GlyphLook& look) {
  FT_Face face = look.face->ForDrawing();
  FT_Set_Char_Size(face, 0, look.size, 72, 72);
  if (FT_Load_Glyph(face, look.glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return {};
  FT_Library library = face->glyph->library;
  FT_Outline& outline = face->glyph->outline;
  if (outline.n_points == 0) return {};
  FT_Outline_Translate(&outline, look.shift, 0);

  FT_BBox box;
  FT_Outline_Get_CBox(&outline, &box);
  const int more = look.outline > 0 ? look.outline + 64 : 0;
  Coverage coverage({box.xMin - more, box.yMin - more, box.xMax + more, box.yMax + more});
  if (look.outline > 0) {
    Stroke stroke(outline, look.outline, library);
    coverage.Add(stroke.Outline(), library);
  }
  coverage.Add(outline, library);

  Vec2 corner{static_cast<float>(coverage.left), static_cast<float>(coverage.bottom)};
  if (look.blur > 0) {
    const float deviation = static_cast<float>(look.blur) / 64;
    coverage.image = Blurred(coverage.image, deviation);
    const auto border = static_cast<float>(BlurBorder(deviation));
    corner -= {border, border};
  }
  return {Textures::Instance().Add(std::move(coverage.image)), corner};
}

}  // namespace

const GlyphImage& Glyphs::Find(const GlyphLook& look) {
  if (images_.size() >= limit_) Tidy();
  const auto [found, isNew] = images_.try_emplace(look);
  GlyphImage& image = found->second;
  const bool blank = !isNew && image.patch.texture < 0;
  if (!blank && !Textures::Instance().Use(image.patch)) image = Draw(look);
  return image;
}

void Glyphs::Tidy() {
  std::erase_if(images_, [](const auto& image) { return !Textures::Instance().Lives(image.second.patch.texture); });
  limit_ = std::max(kMinLimit, images_.size() * 2);
}

size_t Glyphs::Hash::operator()(const GlyphLook& look) const {
  size_t hash = reinterpret_cast<size_t>(look.face);
  for (const size_t part :
       {static_cast<size_t>(look.glyph), static_cast<size_t>(look.size), static_cast<size_t>(look.outline),
        static_cast<size_t>(look.blur), static_cast<size_t>(look.shift)}) {
    hash = (hash ^ part) * 0x9E3779B97F4A7C15u;
    hash ^= hash >> 32;
  }
  return hash;
}

}  // namespace engine
