#pragma once

#include <functional>

#include "engine/anim/particles/Particles.h"

namespace game::EffectManager {

/// Plays the effect while moving it along a curve between two world positions. `doneCall` is called once, even if the
/// effect is destroyed on the way.
void FlyEffect(engine::Particles& effect, engine::Vec2 from, engine::Vec2 to, int sortingOrder,
               std::function<void()> doneCall = {});

/// Returns the particles on that object, and creates them if there are none. They don't play yet.
engine::Particles& ParticlesOn(engine::SceneObject& object, std::string_view look);

/// Returns `parts` + 1 points on a curve from `from` to `to`, with `bend` as its control point.
std::vector<engine::Vec2> CurvePoints(int parts, engine::Vec2 from, engine::Vec2 bend, engine::Vec2 to);

}  // namespace game::EffectManager
