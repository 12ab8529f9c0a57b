#pragma once

#include <functional>

#include "engine/anim/particles/Particles.h"

namespace game::EffectManager {

/// Plays the effect on a curve from one point of the world to another. `doneCall` runs once, also when the effect's
/// object goes on the way.
void FlyEffect(engine::Particles& effect, engine::Vec2 from, engine::Vec2 to, int sortingOrder,
               std::function<void()> doneCall = {});

/// The sparks on that object, which are made when they are needed first. They don't play yet.
engine::Particles& SparksOn(engine::SceneObject& object, std::string_view look);

/// `parts` + 1 points of the curve that leaves `from` towards `bend` and comes from there to `to`.
std::vector<engine::Vec2> CurvePoints(int parts, engine::Vec2 from, engine::Vec2 bend, engine::Vec2 to);

}  // namespace game::EffectManager
