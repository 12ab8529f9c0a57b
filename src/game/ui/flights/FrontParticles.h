#pragma once

#include <functional>
#include <string_view>

#include "engine/base/values/Geometry.h"

/// Particles that play above the pages. Points are in world coordinates.
namespace game::FrontParticles {

inline constexpr int kAbovePages = 1000;  ///< a sorting order; dialogs lie above it

/// Plays a look from content/particles.json once.
void Burst(engine::Vec2 at, std::string_view look, int order);
/// Shows that a tool has ended a cooldown.
void PlayPropItemAcceleratorVfx(engine::Vec2 at);

struct LightWay {
  engine::Vec2 from, to;
  int order;
  float wait;   ///< seconds before the flight
  float speed;  ///< world units per second
};
/// Lets a trail of light fly. `showDone` is called once, even if the flight is cut short.
void Fly(const LightWay& way, std::function<void()> showDone);
void PlayFlyLightParticle(engine::Vec2 from, engine::Vec2 to, std::function<void()> showDone);
/// Removes all of them: what they point at leaves with its scene.
void EndScene();

}  // namespace game::FrontParticles
