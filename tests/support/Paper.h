#pragma once

#include "engine/draw/Painter.h"
#include "engine/draw/Renderer.h"

/// A canvas without a screen, at one pixel per unit, with its lower left corner at (0, 0). Create it before drawing
/// anything, and destroy it before the run ends.
class Paper {
 public:
  explicit Paper(engine::Vec2 pixels, const engine::Colour& colour = {0, 0, 0, 1}) : renderer_(pixels) {
    renderer_.SetBackground(colour);
    Begin();
  }

  engine::Painter& Begin() {
    const engine::Vec2 pixels = renderer_.Pixels();
    painter_.Begin({1, 0, 0, -1, 0, pixels.y}, pixels);
    return painter_;
  }
  engine::Painter* operator->() { return &painter_; }

  /// Returns what was painted and starts a new picture.
  engine::Bitmap Show() {
    renderer_.Show(painter_);
    engine::Bitmap picture = renderer_.ReadPixels();
    renderer_.Present();
    Begin();
    return picture;
  }
  engine::Renderer& Renderer() { return renderer_; }

 private:
  engine::Renderer renderer_;
  engine::Painter painter_;
};
