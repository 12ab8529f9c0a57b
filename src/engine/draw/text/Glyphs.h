#pragma once

#include <compare>
#include <unordered_map>

#include "engine/base/run/PerRun.h"
#include "engine/draw/pixels/Textures.h"
#include "engine/draw/text/Fonts.h"

namespace engine {

/// How a glyph is drawn. All lengths are in 64ths of a pixel.
struct GlyphLook {
  const Face* face;
  uint32_t glyph;
  int size;
  int outline = 0;  ///< how far it extends beyond the glyph on all sides
  int blur = 0;
  int shift = 0;  ///< to the right

  friend bool operator==(const GlyphLook&, const GlyphLook&) = default;
};

struct GlyphImage {
  Patch patch;
  Vec2 corner;  ///< the lower left one, measured from the start of the baseline
};

/// Images of letters as white shapes. Each letter is drawn once for every size at which it is shown.
class Glyphs : public Singleton<Glyphs> {
 public:
  const GlyphImage& Find(const GlyphLook& look);

 private:
  friend class Singleton<Glyphs>;
  struct Hash {
    size_t operator()(const GlyphLook& look) const;
  };
  /// Forgets letters at sizes that are no longer shown, for example after a window was enlarged.
  void Tidy();

  static constexpr size_t kMinLimit = 4096;
  std::unordered_map<GlyphLook, GlyphImage, Hash> images_;
  size_t limit_ = kMinLimit;
};

}  // namespace engine
