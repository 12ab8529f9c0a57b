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

/// Thrown when there is no display on which a window could open.
class NoDisplay : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// Returns the largest rectangle within an area that has the screen's proportions, in whole units.
Rect ScreenWithin(Vec2 area);

/// The game's window. Passes on the player's input and says when the next step is due.
class Window {
 public:
  explicit Window(std::optional<Vec2> size);
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;
  ~Window();

  SDL_Window* Handle() const { return window_; }
  /// Sets the icon that the system shows for the game.
  void SetIcon(Bitmap picture);
  /// Shows the window, which is hidden until something can be drawn into it.
  void Appear();

  /// Hides the window and tells the player that the game can't be saved. Returns whether to try again.
  bool AskToSaveAgain() const;

  /// Passes on all input since the last call.
  void TakeEvents();
  bool CloseRequested() const { return closeRequested_; }
  bool Minimised() const;
  /// Also true until the window was in front for the first time.
  bool InFront() const;

  engine::Pace Pace() const;
  /// Waits until a step is due. Returns the seconds of real time since the last one.
  double WaitForStep();
  /// Waits for the next event, but only for a moment.
  static void Rest();

 private:
  void Take(const SDL_Event& event);
  static void TakeButton(bool down, Vec2 pixel);
  Vec2 GamePixel(int x, int y) const;

  SDL_Window* window_ = nullptr;
  bool closeRequested_ = false;
  mutable bool wasInFront_ = false;
  int refreshes_ = 1;  ///< how many refreshes of the display the driver waits for
  StepTimer timer_;
};

}  // namespace engine
