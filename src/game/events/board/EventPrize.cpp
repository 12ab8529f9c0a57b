#include "game/events/board/EventPrize.h"

#include <utility>

#include "engine/anim/Motions.h"
#include "game/ui/flights/EffectManager.h"

namespace game {

void EventPrize::SetPicture(const std::string& picture) {
  iconOn->SetPicture(picture);
  iconOff->SetPicture(picture);
}

void EventPrize::UpdateView(BoardEvent::PrizeState state, bool celebrates) {
  const bool isLocked = state == BoardEvent::Locked;
  iconOn->Object().SetActive(!isLocked);
  iconOff->Object().SetActive(isLocked);
  lightNode->SetActive(state == BoardEvent::Claimable);
  getMark->SetActive(state == BoardEvent::Received);
  if (std::exchange(shown_, state) == state || !celebrates) return;
  engine::Motions::Play(Object(), "counterBump");
  EffectManager::SparksOn(Object(), "burst").Play();
}

}  // namespace game
