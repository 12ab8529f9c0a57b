#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/app/App.h"
#include "engine/base/run/Random.h"
#include "engine/base/values/Geometry.h"

namespace engine {

/// Thrown when Hands can't do what it was asked to do. The message says why.
class PlayError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// A place on the screen. It can be a visible object, by its name or the end of its path ("OrderBar/Done"); one of
/// several with that name, counted from 0 ("Cell[3]"); or a point "X,Y" in a picture of 375 x 812, counted from the
/// upper left.
struct Spot {
  Spot(std::string text) : text(std::move(text)) {}
  Spot(const char* text) : text(text) {}
  std::string text;
};

/// Plays the game step by step as a person would, for tests, the bot and `--play` files. Throws PlayError for anything
/// that is impossible.
class Hands {
 public:
  explicit Hands(App& app) : app_(app) {}

  void Step(int steps = 1);
  /// Waits for that many seconds of real time.
  void Wait(double seconds);
  /// Waits until a finger can reach the spot. Throws PlayError if that takes longer than `seconds`.
  void Await(const Spot& spot, double seconds = 20);

  /// Taps as a person does: holds for a moment and slips a little, differently each time but the same in every run.
  /// Throws PlayError if something else covers the spot or nothing there responds to taps.
  void Tap(const Spot& spot);
  void Press(const Spot& spot);
  /// Moves the finger over several steps.
  void Move(const Spot& to);
  void Release();
  /// Presses at one spot, moves to the other and releases.
  void Drag(const Spot& from, const Spot& to);
  void Type(std::string_view text);
  /// Presses a key such as "Return" or "Backspace".
  void Key(std::string_view name);
  void Back() { Key("Escape"); }

  /// Sets the local time, such as "2024-05-01 20:30".
  void SetTime(std::string_view time);
  /// Sets the clock forward, or back if negative. Whatever runs on real time is not affected.
  void ShiftClock(double hours);
  /// Sets how fast game time passes.
  void SetTimeScale(double scale);

  /// Saves a picture of the screen as a PNG.
  void Picture(const std::filesystem::path& file);
  /// Saves a JSON list of all visible objects: name, path, rectangle, text, picture, and whether they respond to taps.
  void Tree(const std::filesystem::path& file);

 private:
  void PressAt(Vec2 pixel);
  void Slip();
  void Slide(Vec2 end, int steps);
  void Finish();

  App& app_;
  Random habits_{1};  ///< of its own, so that the number of taps doesn't change the game's random numbers
};

}  // namespace engine
