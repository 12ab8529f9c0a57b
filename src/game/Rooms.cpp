#include "game/Rooms.h"

void game::Rooms::HandIn() {
  for (const auto room : {Ads, Analytics, Core, Home, Launch, Merge, Player, Shop, Story, Ui}) room();
}
