#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/anim/particles/Particles.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/SceneObject.h"
#include "game/dressup/effects/DressEffect.h"

/// What sparkles about the person who is dressed. Points are those of the world. Nothing shows where nobody is dressed;
/// whoever waits for the end of a flight is called all the same.
namespace game::ParticlesManager {

enum class Stage { Start, End };
/// Begins anew where it still plays.
void Play(DressEffect effect, Stage stage, const std::vector<engine::Vec2>& places);
void Stop(DressEffect effect);
/// Once, above everything; by the name in content/particles.json.
void Burst(std::string_view look, engine::Vec2 at);
/// Where somebody has tapped.
void PlayDressUpClickParticle(engine::Vec2 at);

/// Where flights of light go.
void SetTaskBtnPos(const engine::SceneObject& button);
void SetExpPos(const engine::SceneObject& counter);

/// How a flight begins.
enum class TaskCompleteType { Normal, Face, Whole };
/// To the task button; `needAddTaskBtnPos`: it lands a little beside it.
void PlayFlyTaskParticle(TaskCompleteType type, engine::Vec2 from, std::function<void()> showDone,
                         bool needAddTaskBtnPos = false);
/// To the counter of the merge level.
void PlayFlyExpParticle(TaskCompleteType type, engine::Vec2 from, int orderLayer, std::function<void()> showDone);

}  // namespace game::ParticlesManager
