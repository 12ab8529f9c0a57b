#pragma once

#include <filesystem>
#include <memory>

#include "engine/base/values/Colour.h"
#include "engine/base/values/Geometry.h"
#include "engine/draw/pixels/Bitmap.h"

struct SDL_Window;

namespace engine {

class Painter;

/// Draws frames into a window, or into memory if there is none. Only one renderer may exist at a time.
class Renderer {
 public:
  /// Draws into a window, which must outlive the renderer. Throws if no driver can do so.
  explicit Renderer(SDL_Window* window);
  /// Draws without a screen. Create it before any other use of SDL's video, as it chooses the video driver.
  explicit Renderer(Vec2 pixels);
  ~Renderer();

  Vec2 Pixels() const;
  /// Changes the size of a renderer without a window. A window has its own size.
  void Resize(Vec2 pixels);
  /// Sets the colour that is seen wherever nothing is drawn.
  void SetBackground(const Colour& colour);

  /// Clears the screen and draws the frame. Present() makes it visible.
  void Show(const Painter& painter);
  void Present();
  /// Returns what was drawn since the last Present().
  Bitmap ReadPixels();
  /// Draws the frame into a separate picture, which is transparent wherever nothing is drawn.
  Bitmap Draw(const Painter& painter, Vec2 pixels);

 private:
  struct Driver;
  std::unique_ptr<Driver> driver_;
};

}  // namespace engine
