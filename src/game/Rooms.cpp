#include "game/Rooms.h"

namespace game::Rooms {
namespace {

constexpr void (*kRooms[])() = {
    Ads,   Analytics, BranchStory, Core,   Debug,   DressUp,  Events, Guides,  Home,  Launch, Levels, Lives,
    Merge, Orders,    Passes,      Player, Seasons, Settings, Shop,   Sisters, Story, Tasks,  Ui,     Wardrobe,
};

}  // namespace
}  // namespace game::Rooms

void game::Rooms::HandIn() {
  for (const auto room : kRooms) room();
}
