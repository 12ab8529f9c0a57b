#pragma once

/// The rooms of the game. Each has a file of its own that hands in its screens, its parts of the saved game and what it
/// does at the game's Moments: `Rooms::Shop` is in shop/ShopRoom.cpp.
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

/// All of them; once, before anything else of the game begins.
void HandIn();

}  // namespace game::Rooms
