#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/app/App.h"

namespace engine {

/// Something that was asked of the hands and can't be done, and why.
class CannotDo : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// A place on the screen: a visible object by its name or the end of its path ("OrderBar/Done"), the n-th of several
/// from 0 ("Cell[3]"), or a point "X,Y" as read off a picture of 375 x 812 from the upper left.
struct Spot {
  Spot(std::string text) : text(std::move(text)) {}
  Spot(const char* text) : text(text) {}
  std::string text;
};

/// Plays the game like a person, step by step: for tests, bots and files of `--play`. What can't be done throws
/// CannotDo.
class Hands {
 public:
  explicit Hands(App& app) : app_(app) {}

  void Step(int steps = 1);
  /// Real time.
  void Wait(double seconds);
  /// Until a finger can reach it, so long at most.
  void Await(const Spot& spot, double seconds = 20);

  /// Fails where something else catches the finger, or where nothing takes taps.
  void Tap(const Spot& spot);
  void Press(const Spot& spot);
  /// Over some steps, as a finger moves.
  void Move(const Spot& to);
  void Release();
  /// All three.
  void Drag(const Spot& from, const Spot& to);
  void Type(std::string_view text);
  /// "Return", "Backspace" ...
  void Key(std::string_view name);
  void Back() { Key("Escape"); }

  /// Local time, "2024-05-01 20:30".
  void SetTime(std::string_view time);
  /// The clock jumps, back too; what runs on real time does not notice.
  void SetClockBy(double hours);
  /// How fast game time goes.
  void SetScale(double scale);

  /// What is on the screen, as a PNG.
  void Picture(const std::filesystem::path& file);
  /// The same as a list: every visible object with its name, path, rectangle, text and picture, and whether it takes
  /// taps.
  void Tree(const std::filesystem::path& file);

 private:
  void Slide(Vec2 end);
  void Finish();

  App& app_;
};

}  // namespace engine
