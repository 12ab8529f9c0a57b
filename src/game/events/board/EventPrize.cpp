#include "game/events/board/EventPrize.h"

#include <utility>

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "game/ui/flights/EffectManager.h"

namespace game {

void EventPrize::SetSprite(const engine::Sprite* sprite) {
  iconOn->SetSprite(sprite);
  iconOff->SetSprite(sprite);
}

void EventPrize::UpdateView(BoardEvent::PrizeState state, bool celebrates) {
  const bool isLocked = state == BoardEvent::Locked;
  iconOn->Object().SetActive(!isLocked);
  iconOff->Object().SetActive(isLocked);
  lightNode->SetActive(state == BoardEvent::Claimable);
  getMark->SetActive(state == BoardEvent::Received);
  const bool isNew = std::exchange(shown_, state) != state;
  if (isNew) SetPulsing(state == BoardEvent::Claimable);
  if (!isNew || !celebrates) return;
  engine::Motions::Play(Object(), "counterBump");
  EffectManager::ParticlesOn(Object(), "burst").Play();
}

void EventPrize::SetPulsing(bool isPulsing) {
  engine::SceneObject& icon = iconOn->Object();
  engine::Tweens::Kill(icon);
  icon.Place().SetScale(1);
  if (isPulsing) engine::Motions::Play(icon, "ready");
}

}  // namespace game
