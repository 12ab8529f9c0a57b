#include "game/dressup/wardrobe/WardrobeManager.h"

#include "game/core/StandIn.h"

namespace game {

int WardrobeManager::ShowCharcterId() {
  StandIn();
  return 0;
}

bool WardrobeManager::UnlockPart(const std::vector<int>&, UnlockPartState) {
  StandIn();
  return false;
}

bool WardrobeManager::HasCharacters() {
  StandIn();
  return false;
}

bool WardrobeManager::IsUnlockCharacters(int) {
  StandIn();
  return false;
}

bool WardrobeManager::HasNewCharacters() {
  StandIn();
  return false;
}

bool WardrobeManager::IsNewCharacter(int) {
  StandIn();
  return false;
}

bool WardrobeManager::HasNewThings(int, int) {
  StandIn();
  return false;
}

bool WardrobeManager::HasNewThings() {
  StandIn();
  return false;
}

bool WardrobeManager::GetRedDotWardrobeId(int) {
  StandIn();
  return false;
}

bool WardrobeManager::CheckHaveAnyCharmRewardCanGet(int) {
  StandIn();
  return false;
}

}  // namespace game
