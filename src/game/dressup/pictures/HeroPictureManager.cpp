#include "game/dressup/pictures/HeroPictureManager.h"

#include "game/core/StandIn.h"

namespace game {

HeroPictureManager::Portrait HeroPictureManager::GetHeroPicture(int) {
  StandIn();
  return {};
}

void HeroPictureManager::TakeHeroPictureInWardobe(int) {
  StandIn();
}

void HeroPictureManager::CheckTakeHeroPicture(int) {
  StandIn();
}

int HeroPictureManager::GetWardrobeHeroIdByStoryHeroId(int) {
  StandIn();
  return 0;
}

}  // namespace game
