#pragma once

/// The rooms of the game. Each function registers its room's screens, its parts of the saved game and its actions at
/// the game's Moments. `Rooms::Shop` is in shop/ShopRoom.cpp, and so on.
namespace game::Rooms {

void Ads();
void Analytics();
void BranchStory();
void Chapters();
void Core();
void Counter();
void Debug();
void DressUp();
void Events();
void Guides();
void Home();
void Launch();
void Levels();
void Match();
void Merge();
void Orders();
void Passes();
void Player();
void Scenes();
void Seasons();
void Settings();
void Shop();
void Sisters();
void Story();
void Tasks();
void Ui();
void Wardrobe();

/// Registers all rooms. Call it once, before WholeApp is created.
void RegisterAll();

}  // namespace game::Rooms
