#include "game/Rooms.h"

namespace game::Rooms {
namespace {

constexpr void (*kRooms[])() = {
    Ads,    Analytics, BranchStory, Chapters, Core,    Counter, Debug,  DressUp, Events,
    Guides, Home,      Launch,      Levels,   Match,   Merge,   Orders, Passes,  Player,
    Scenes, Seasons,   Settings,    Shop,     Sisters, Story,   Tasks,  Ui,      Wardrobe,
};

}  // namespace
}  // namespace game::Rooms

void game::Rooms::RegisterAll() {
  for (const auto room : kRooms) room();
}
