#pragma once

#include <chrono>
#include <optional>
#include <stdexcept>

#include "engine/app/Pace.h"
#include "engine/base/values/Geometry.h"
#include "engine/draw/pixels/Bitmap.h"

struct SDL_Window;
union SDL_Event;

namespace engine {

/// The machine has no display that a window could open on.
class NoDisplay : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// The largest part of an area that has the screen's shape, in whole units; the rest becomes bars.
Rect ScreenWithin(Vec2 area);

/// The game's window: tells what the player and the system want, and when the next step is due.
class Window {
 public:
  explicit Window(std::optional<Vec2> size);
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;
  ~Window();

  SDL_Window* Handle() const { return window_; }
  /// What stands for it among other programs.
  void SetIcon(Bitmap picture);
  /// It is hidden until something can draw into it.
  void Appear();

  /// Hands on what the player did since the last time.
  void TakeEvents();
  bool CloseAsked() const { return closeAsked_; }
  bool Minimised() const;
  /// Also true until the window was in front for the first time.
  bool InFront() const;

  engine::Pace Pace() const;
  /// Waits until a step is due; returns the real time since the last one.
  double WaitForStep();
  /// Waits for news, but not long.
  static void Rest();

 private:
  using Time = std::chrono::steady_clock::time_point;
  void Take(const SDL_Event& event);
  Vec2 GamePixel(int x, int y) const;

  SDL_Window* window_ = nullptr;
  bool closeAsked_ = false;
  mutable bool wasInFront_ = false;
  Time lastStep_, due_;
};

}  // namespace engine
