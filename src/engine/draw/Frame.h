#pragma once

#include <SDL_render.h>

#include <span>
#include <vector>

#include "engine/draw/Clip.h"
#include "engine/draw/Painter.h"
#include "engine/draw/pixels/Textures.h"

namespace engine {

/// The triangles of one frame, in order.
struct Painter::Frame {
  struct Batch {
    int texture;
    Blend blend;
    size_t first;  ///< index of its first vertex
  };

  /// Vertices that are drawn into a picture of their own, which then fades as a whole.
  struct Fade {
    size_t first, end;
    float alpha;
  };

  Matrix wholeView, view;
  std::vector<SDL_Vertex> vertices;
  std::vector<Batch> batches;
  std::vector<Fade> fades;
  size_t edge = 0;  ///< the vertex at which a fade last began or ended; no batch may go across it
  std::vector<Clip> clips;

  /// Whether any part of a box can be seen.
  bool Shows(const Matrix& toPixels, const Rect& box) const;
  /// Adds a convex shape, cut by all clips.
  void Add(int texture, Blend blend, std::span<const Vertex> corners);
  /// Adds an upright part of a texture that fills a box.
  void AddBox(const Patch& patch, const Matrix& toPixels, const Rect& box, const Colour& light, Blend blend);
  /// Returns a page for plain colours, if possible the one that is in use already.
  int PlainPage() const;

 private:
  void AddCut(const Polygon& shape, size_t clip);
  void Write(std::span<const Vertex> corners);
};

/// Multiplies a colour by its alpha. An additive colour hides nothing of what lies below.
Colour Light(const Colour& colour, Blend blend);

}  // namespace engine
