#include "engine/anim/scenery/Room.h"

#include <cmath>
#include <cstdint>
#include <numbers>
#include <stdexcept>

#include "engine/anim/ContentFile.h"
#include "engine/draw/Sprite.h"

namespace engine {
namespace {

// Swings between -1 and 1.
float Sway(float seconds, float period) {
  return std::sin(seconds / period * 2 * std::numbers::pi_v<float>);
}

// Returns a number from 0 to 1 that looks random, but is always the same for the same moment.
float Noise(uint32_t moment) {
  moment = (moment ^ 61) ^ (moment >> 16);
  moment *= 9;
  moment = (moment ^ (moment >> 4)) * 0x27d4eb2d;
  return static_cast<float>((moment ^ (moment >> 15)) & 0xFFFF) / 0xFFFF;
}

Matrix Turned(Vec2 about, float degrees) {
  return Matrix::Moved(about) * Matrix::Turned(degrees) * Matrix::Moved(-about);
}

}  // namespace

struct LayerMove::Kind {
  std::string_view name;
  State (*state)(const Numbers& numbers, float seconds);
};

const LayerMove::Kind LayerMove::kKinds[] = {
    // x, y, degrees, seconds
    {"swing",
     [](const Numbers& n, float t) {
       return State{Turned({n[0], -n[1]}, n[2] * Sway(t, n[3]))};
     }},
    // the height that stays in place, degrees, seconds
    {"lean",
     [](const Numbers& n, float t) {
       const float slant = std::tan(n[1] * Sway(t, n[2]) * std::numbers::pi_v<float> / 180);
       return State{{1, 0, slant, 1, slant * n[0], 0}};
     }},
    // units, seconds
    {"bob",
     [](const Numbers& n, float t) {
       return State{Matrix::Moved({0, n[0] * Sway(t, n[1])})};
     }},
    // lowest alpha, highest alpha
    {"flicker",
     [](const Numbers& n, float t) {
       constexpr float kEach = 0.2f;
       const float at = t / kEach, part = at - std::floor(at);
       const auto moment = static_cast<uint32_t>(at);
       return State{{}, Mix(n[0], n[1], Mix(Noise(moment), Noise(moment + 1), part * part * (3 - 2 * part)))};
     }},
    // alpha from, to, seconds
    {"pulse",
     [](const Numbers& n, float t) {
       return State{{}, Mix(n[0], n[1], (1 - Sway(t + n[2] / 4, n[2])) / 2)};
     }},
    // units per second, to the right and down; see LayerMove::Fall()
    {"fall", nullptr},
};

LayerMove::LayerMove(const Json& json) {
  const std::string name = json.at(0);
  for (size_t i = 1; i < json.size() && i <= numbers_.size(); ++i) numbers_[i - 1] = json[i];
  for (const Kind& kind : kKinds) {
    if (kind.name != name) continue;
    state_ = kind.state;
    if (!state_) fall_ = {numbers_[0], numbers_[1]};
    return;
  }
  throw std::runtime_error("there is no movement \"" + name + "\"");
}

// ---- the file

namespace {

Room::Layer ReadLayer(const Json& json) {
  const std::string id = json.at("id");
  const size_t slash = id.find('/');
  Room::Layer layer{.name = id.substr(0, slash),
                    .variant = id.substr(slash + 1),
                    .shown = json.value("shown", false),
                    .over = json.value("over", false),
                    .once = json.value("once", false)};
  if (json.contains("move")) layer.move = LayerMove(json.at("move"));
  for (const Json& picture : json.at("pictures")) {
    const std::string name = picture.at("picture");
    const Sprite* sprite = Pictures::Instance().Find(name);
    if (!sprite) throw std::runtime_error("there is no picture " + name);
    layer.pictures.push_back({sprite, picture.value("blend", "") == "multiply" ? Blend::Multiply : Blend::Normal});
  }
  return layer;
}

Room ReadRoom(const Json& json) {
  Room room{.first = json.at("first")};
  for (const Json& layer : json.at("layers")) room.layers.push_back(ReadLayer(layer));
  for (const auto& [name, mood] : json.at("moods").items()) {
    room.moods[name] = {mood.at("show").get<std::vector<std::string>>(), Colour::Parse(mood.value("person", ""))};
  }
  return room;
}

}  // namespace

Rooms::Rooms() {
  ReadContent("rooms.json", [this](const Json& json) {
    for (const auto& [name, room] : json.items()) rooms_[name] = ReadRoom(room);
  });
}

const Room* Rooms::Find(std::string_view name) const {
  const auto found = rooms_.find(name);
  return found == rooms_.end() ? nullptr : &found->second;
}

}  // namespace engine
