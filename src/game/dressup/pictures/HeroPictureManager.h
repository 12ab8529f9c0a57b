#pragma once

#include <string>

/// Portraits of all characters as the player dressed them last, saved as files.
namespace game::HeroPictureManager {

struct Portrait {
  std::string picture;     ///< its name; "" if there is none
  bool isOutline = false;  ///< whether the character was never dressed, so only an outline exists
};
Portrait GetHeroPicture(int heroId);
/// Takes a portrait of the character on the stage and saves it.
void TakeHeroPictureInWardobe(int heroId);
/// Takes a portrait at the end of a chapter, if the character isn't in the wardrobe yet.
void CheckTakeHeroPicture(int storyHeroId);
/// Returns 0 if the character isn't in the wardrobe.
int GetWardrobeHeroIdByStoryHeroId(int storyHeroId);

}  // namespace game::HeroPictureManager
