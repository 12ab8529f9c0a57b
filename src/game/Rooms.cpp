#include "game/Rooms.h"

#include <initializer_list>

void game::Rooms::HandIn() {
  for (const auto room : {Ads,   Analytics, BranchStory, Core,   Debug,   DressUp, Events, Guides, Home, Launch,
                          Merge, Orders,    Passes,      Player, Seasons, Shop,    Story,  Tasks,  Ui,   Wardrobe})
    room();
}
