#pragma once

#include <deque>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Geometry.h"

namespace engine {

/// The left button as a finger.
struct Touch {
  enum class Phase { Began, Moved, Still, Ended, Cancelled };
  Phase phase;
  Vec2 position, movement;
};

/// What the player does, as it stood at the beginning of the step. All places are game pixels.
class Input : public Singleton<Input> {
 public:
  // News, from the window, a test or a recording; the next step hears them.
  void PointerMoved(Vec2 pixel);
  void ButtonChanged(bool down);
  /// Notches, upwards positive.
  void Wheel(float notches);
  /// "Escape", "Return", "Backspace", "A" ...
  void KeyPressed(std::string name);
  void Typed(std::string text);

  /// Takes what came since the last step, up to the next press or release: so each lasts at least a step, and nobody
  /// misses a quick tap.
  void Step();
  /// Whether some of it is still to come in later steps.
  bool Waiting() const { return !news_.empty(); }
  /// The game was paused or lost the focus: whatever is pressed is let go, and what waits is forgotten.
  void Cancel();

  Vec2 Position() const { return position_; }
  /// Pressed in this step, still pressed, released in this step.
  bool Down() const { return down_; }
  bool Held() const { return held_; }
  bool Up() const { return up_; }
  /// None while nothing is pressed.
  const std::optional<engine::Touch>& Touch() const { return touch_; }
  float WheelNotches() const { return wheel_; }

  /// A key that was pressed, or text that was typed; the other one is empty.
  struct Stroke {
    std::string key, text;
  };
  const std::vector<Stroke>& Strokes() const { return strokes_; }
  bool Pressed(std::string_view key) const;
  /// The player wants to go back. Not while a text is typed: there the key only ends that.
  bool Back() const { return !typing_ && Pressed("Escape"); }
  /// The keys of the next step belong to a text that is being typed.
  void KeepKeys() { keysKept_ = true; }

 private:
  friend class Singleton<Input>;
  Input() = default;
  ~Input() = default;

  struct News {
    enum class Kind { Move, Button, Wheel, Stroke } kind;
    Vec2 at;
    float notches = 0;
    bool down = false;
    Stroke stroke;
  };
  void Take(News& news);
  void UpdateTouch(Vec2 movement);

  std::deque<News> news_;
  Vec2 position_;
  bool down_ = false, held_ = false, up_ = false, cancelled_ = false;
  bool typing_ = false, keysKept_ = false;
  float wheel_ = 0;
  std::vector<Stroke> strokes_;
  std::optional<engine::Touch> touch_;
};

}  // namespace engine
