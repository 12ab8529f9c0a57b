#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/anim/particles/Particles.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/SceneObject.h"
#include "game/dressup/effects/DressEffect.h"

/// Particles on the character who is dressed. Points are in world coordinates. Nothing is shown if nobody is dressed,
/// but callbacks for the end of a flight are still called.
namespace game::ParticlesManager {

enum class Stage { Start, End };
/// Plays an effect, or restarts it if it is still playing.
void Play(DressEffect effect, Stage stage, const std::vector<engine::Vec2>& places);
void Stop(DressEffect effect);
/// Plays a look from content/particles.json once, above everything else.
void Burst(std::string_view look, engine::Vec2 at);
/// Marks where the player has tapped.
void PlayDressUpClickParticle(engine::Vec2 at);

/// Set where flying lights go.
void SetTaskBtnPos(const engine::SceneObject& button);
void SetExpPos(const engine::SceneObject& counter);

/// How a flight begins.
enum class TaskCompleteType { Normal, Face, Whole };
/// Lets a light fly to the task button, or a little beside it if `needAddTaskBtnPos` is set.
void PlayFlyTaskParticle(TaskCompleteType type, engine::Vec2 from, std::function<void()> showDone,
                         bool needAddTaskBtnPos = false);
/// Lets a light fly to the counter of the merge level.
void PlayFlyExpParticle(TaskCompleteType type, engine::Vec2 from, int orderLayer, std::function<void()> showDone);

}  // namespace game::ParticlesManager
