#pragma once

#include <deque>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Geometry.h"

namespace engine {

/// The left mouse button, seen as a finger.
struct Touch {
  enum class Phase { Began, Moved, Still, Ended, Cancelled };
  Phase phase;
  Vec2 position, movement;
};

/// The player's input as it was at the beginning of the step. All positions are in game pixels.
class Input : public Singleton<Input> {
 public:
  // New input, from the window, a test or a play file. It takes effect in the next step.
  void PointerMoved(Vec2 pixel);
  void ButtonChanged(bool down);
  /// Notches of the mouse wheel, positive upwards.
  void Wheel(float notches);
  /// Keys have names such as "Escape", "Return", "Backspace" and "A".
  void KeyPressed(std::string name);
  void KeyReleased(std::string name);
  void Typed(std::string text);

  /// Takes the input that came since the last step, up to the next press or release. Each of these thus lasts at least
  /// one step, so that no quick tap is missed.
  void Step();
  /// Whether some input is left for later steps.
  bool Waiting() const { return !events_.empty(); }
  /// Lets go of whatever is pressed and forgets waiting input. For when the game is paused or loses the focus.
  void Cancel();

  Vec2 Position() const { return position_; }
  /// Whether the button was pressed in this step, is down, or was released in this step.
  bool Down() const { return down_; }
  bool Held() const { return held_; }
  bool Up() const { return up_; }
  /// Empty unless the button is down or was just released.
  const std::optional<engine::Touch>& Touch() const { return touch_; }
  float WheelNotches() const { return wheel_; }

  /// Either a key that was pressed or a text that was typed; the other one is empty.
  struct Stroke {
    std::string key, text;
  };
  const std::vector<Stroke>& Strokes() const { return strokes_; }
  /// Whether the key was pressed in this step, is down, or was released in this step.
  bool Pressed(std::string_view key) const;
  bool Holds(std::string_view key) const;
  bool Released(std::string_view key) const;
  /// Whether the player wants to go back. While they type a text, the key only ends that.
  bool Back() const { return !typing_ && Pressed("Escape"); }
  /// Reserves the keys of the next step for a text that is being typed.
  void CaptureKeys() { keysCaptured_ = true; }

 private:
  friend class Singleton<Input>;
  Input() = default;
  ~Input() = default;

  struct Event {
    enum class Kind { Move, Button, Wheel, Stroke, KeyReleased } kind;
    Vec2 at;
    float notches = 0;
    bool down = false;
    Stroke stroke;
  };
  void Take(Event& event);
  void UpdateTouch(Vec2 movement);

  std::deque<Event> events_;
  Vec2 position_;
  bool down_ = false, held_ = false, up_ = false, cancelled_ = false;
  bool typing_ = false, keysCaptured_ = false;
  float wheel_ = 0;
  std::vector<Stroke> strokes_;
  std::vector<std::string> heldKeys_, releasedKeys_;
  std::optional<engine::Touch> touch_;
};

}  // namespace engine
