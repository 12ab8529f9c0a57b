#include "game/dressup/effects/ParticlesManager.h"

#include "game/core/StandIn.h"

namespace game {

void ParticlesManager::Play(DressEffect, Stage, const std::vector<engine::Vec2>&) {
  StandIn();
}

void ParticlesManager::Stop(DressEffect) {
  StandIn();
}

void ParticlesManager::SetTaskBtnPos(const engine::SceneObject&) {
  StandIn();
}

void ParticlesManager::SetExpPos(const engine::SceneObject&) {
  StandIn();
}

void ParticlesManager::PlayFlyTaskParticle(TaskCompleteType, engine::Vec2, std::function<void()> showDone, bool) {
  StandIn();
  if (showDone) showDone();
}

void ParticlesManager::PlayFlyExpParticle(TaskCompleteType, engine::Vec2, int, std::function<void()> showDone) {
  StandIn();
  if (showDone) showDone();
}

void ParticlesManager::PlayFlyLightParticle(engine::Vec2, engine::Vec2, std::function<void()> showDone) {
  StandIn();
  if (showDone) showDone();
}

}  // namespace game
