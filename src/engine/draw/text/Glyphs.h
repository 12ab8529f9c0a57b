#pragma once

#include <compare>
#include <unordered_map>

#include "engine/base/run/PerRun.h"
#include "engine/draw/pixels/Textures.h"
#include "engine/draw/text/Fonts.h"

namespace engine {

/// What a glyph looks like in pixels. All lengths are 64ths of a pixel.
struct GlyphLook {
  const Face* face;
  uint32_t glyph;
  int size;
  int outline = 0;  ///< how much wider than the glyph on all sides
  int blur = 0;
  int shift = 0;  ///< to the right

  friend bool operator==(const GlyphLook&, const GlyphLook&) = default;
};

struct GlyphImage {
  Patch patch;
  Vec2 corner;  ///< the lower left one, from the base line's beginning
};

/// Letters as white shapes, drawn once for each size at which they are seen.
class Glyphs : public Singleton<Glyphs> {
 public:
  const GlyphImage& Find(const GlyphLook& look);

 private:
  friend class Singleton<Glyphs>;
  struct Hash {
    size_t operator()(const GlyphLook& look) const;
  };
  /// Forgets letters at sizes that nobody shows any more, as when a window was pulled larger.
  void Tidy();

  static constexpr size_t kFew = 4096;
  std::unordered_map<GlyphLook, GlyphImage, Hash> images_;
  size_t enough_ = kFew;
};

}  // namespace engine
