#pragma once

#include "bench/Bench.h"
#include "engine/app/App.h"
#include "engine/draw/Painter.h"
#include "engine/ui/Screen.h"

namespace game {

/// Returns the milliseconds that a step and its draw list take this thread, and with `isDrawn` also drawing them.
/// Pictures are loaded when they are first seen.
inline double Frame(engine::App& app, bool isDrawn = false) {
  constexpr engine::Vec2 kPixels{750, 1624};
  const double start = ThreadMilliseconds();
  app.Step();
  engine::Painter painter;
  painter.Begin(engine::screen::View(kPixels), kPixels);
  engine::screen::Draw(painter);
  if (isDrawn) {
    app.Renderer().Show(painter);
    app.Renderer().Present();
  }
  return ThreadMilliseconds() - start;
}

}  // namespace game
