#pragma once

#include <filesystem>
#include <memory>

#include "engine/base/values/Colour.h"
#include "engine/base/values/Geometry.h"
#include "engine/draw/pixels/Bitmap.h"

struct SDL_Window;

namespace engine {

class Painter;

/// Brings frames to the screen, or into memory when there is none. One at a time.
class Renderer {
 public:
  /// Draws into a window, which must outlive it. Throws when no driver will.
  explicit Renderer(SDL_Window* window);
  /// Draws without a screen. Call before anything else of SDL's video, whose driver it chooses.
  explicit Renderer(Vec2 pixels);
  ~Renderer();

  Vec2 Pixels() const;
  /// For one without a screen; a window's size is its own.
  void Resize(Vec2 pixels);
  /// What is seen where nothing is drawn.
  void SetBackground(const Colour& colour);

  /// Clears the screen and draws the frame; `Present` makes it seen.
  void Show(const Painter& painter);
  void Present();
  /// What was drawn since the last `Present`.
  Bitmap ReadPixels();
  /// The frame as a picture of its own, clear where nothing is drawn.
  Bitmap Draw(const Painter& painter, Vec2 pixels);

 private:
  struct Driver;
  std::unique_ptr<Driver> driver_;
};

}  // namespace engine
