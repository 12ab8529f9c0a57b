#pragma once

#include <array>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/text/Json.h"
#include "engine/base/values/Colour.h"
#include "engine/base/values/Geometry.h"
#include "engine/draw/Painter.h"

namespace engine {

class Sprite;

/// The movement of a layer: gives its position and opacity at any time.
class LayerMove {
 public:
  LayerMove() = default;
  /// Reads a movement such as ["swing", 190, 44, 0.5, 7]. Throws if there is none of that name.
  explicit LayerMove(const Json& json);

  struct State {
    Matrix place;
    float alpha = 1;
  };
  /// Position in units of the room, with y pointing up.
  State At(double seconds) const { return state_ ? state_(numbers_, static_cast<float>(seconds)) : State(); }
  /// The speed of a falling layer in units per second, with y pointing down. Zero for all other movements.
  Vec2 Fall() const { return fall_; }

 private:
  using Numbers = std::array<float, 4>;
  struct Kind;
  static const Kind kKinds[];

  State (*state_)(const Numbers& numbers, float seconds) = nullptr;
  Numbers numbers_{};
  Vec2 fall_;
};

/// A place of the game. It has layers from back to front, each of which shows one of its variants or none, and moods
/// that choose the variants.
struct Room {
  /// The size of the part that is seen, which begins at the upper left.
  static constexpr Vec2 kSize{375, 812};

  struct Picture {
    const Sprite* sprite;
    Blend blend;
  };
  struct Layer {
    std::string name, variant;
    std::vector<Picture> pictures;
    bool shown, over;
    bool once;  ///< not repeated beside the screen, unless its edge cuts the layer
    LayerMove move;
  };
  struct Mood {
    /// Each is "layer/variant" or "layer/none".
    std::vector<std::string> show;
    std::optional<Colour> person;
  };

  std::string first;
  std::vector<Layer> layers;
  std::map<std::string, Mood, std::less<>> moods;
};

/// All rooms that the content describes.
class Rooms : public Singleton<Rooms> {
 public:
  /// Returns nullptr if there is no room of that name.
  const Room* Find(std::string_view name) const;

 private:
  friend class Singleton<Rooms>;
  Rooms();

  std::map<std::string, Room, std::less<>> rooms_;
};

}  // namespace engine
