#pragma once

#include <string>

/// Portraits of everybody as the player dressed them last. They are kept as files.
namespace game::HeroPictureManager {

struct Portrait {
  std::string picture;     ///< its name; "" where there is none
  bool isOutline = false;  ///< nobody has been dressed yet
};
Portrait GetHeroPicture(int heroId);
/// Takes it of the person on the stage, and keeps it.
void TakeHeroPictureInWardobe(int heroId);
/// At the end of a chapter, for a person whom the wardrobe doesn't have yet.
void CheckTakeHeroPicture(int storyHeroId);
/// 0 for a person who is not in the wardrobe.
int GetWardrobeHeroIdByStoryHeroId(int storyHeroId);

}  // namespace game::HeroPictureManager
