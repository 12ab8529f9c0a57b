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
    size_t first;  ///< of the vertices
  };

  /// Vertices that are drawn as a picture of their own, which then lies on the rest.
  struct Fade {
    size_t first, end;
    float alpha;
  };

  Matrix wholeView, view;
  std::vector<SDL_Vertex> vertices;
  std::vector<Batch> batches;
  std::vector<Fade> fades;
  size_t edge = 0;  ///< the vertex at which one of them began or ended last: no batch holds both sides
  std::vector<Clip> clips;

  /// Whether any of a box can be seen.
  bool Shows(const Matrix& toPixels, const Rect& box) const;
  /// A convex shape, cut by all that clips it.
  void Add(int texture, Blend blend, std::span<const Vertex> corners);
  /// An upright part of a texture over a box.
  void AddBox(const Patch& patch, const Matrix& toPixels, const Rect& box, const Colour& light, Blend blend);
  /// Where plain colours lie without a change of the texture.
  int PlainPage() const;

 private:
  void AddCut(const Polygon& shape, size_t clip);
  void Write(std::span<const Vertex> corners);
};

/// Alpha multiplied in. An additive colour covers nothing of what lies below.
Colour Light(const Colour& colour, Blend blend);

}  // namespace engine
