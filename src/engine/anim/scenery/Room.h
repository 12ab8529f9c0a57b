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

/// What makes a layer alive: where it is at a moment, and how much of it is seen.
class LayerMove {
 public:
  LayerMove() = default;
  /// Written ["swing", 190, 44, 0.5, 7]. Throws for a word that does not exist.
  explicit LayerMove(const Json& json);

  struct State {
    Matrix place;
    float alpha = 1;
  };
  /// In units of the room, y upwards.
  State At(double seconds) const { return state_ ? state_(numbers_, static_cast<float>(seconds)) : State(); }
  /// Units a second, y downwards; nothing for all that doesn't fall.
  Vec2 Fall() const { return fall_; }

 private:
  using Numbers = std::array<float, 4>;
  struct Kind;
  static const Kind kKinds[];

  State (*state_)(const Numbers& numbers, float seconds) = nullptr;
  Numbers numbers_{};
  Vec2 fall_;
};

/// A place of the game: layers from back to front, of which each shows one variant or none, and moods that choose.
struct Room {
  /// What is seen of it, from the upper left.
  static constexpr Vec2 kSize{375, 812};

  struct Picture {
    const Sprite* sprite;
    Blend blend;
  };
  struct Layer {
    std::string name, variant;
    std::vector<Picture> pictures;
    bool shown, over;
    bool once;  ///< it is not seen again beside the screen
    LayerMove move;
  };
  struct Mood {
    /// "layer/variant", or "layer/none".
    std::vector<std::string> show;
    std::optional<Colour> person;
  };

  std::string first;
  std::vector<Layer> layers;
  std::map<std::string, Mood, std::less<>> moods;
};

/// All places, as the content describes them.
class Rooms : public Singleton<Rooms> {
 public:
  /// None for a name that does not exist.
  const Room* Find(std::string_view name) const;

 private:
  friend class Singleton<Rooms>;
  Rooms();

  std::map<std::string, Room, std::less<>> rooms_;
};

}  // namespace engine
