#pragma once

#include <string>

namespace game {

/// An invented item, to fill the wardrobe's list.
struct DressItemInfo {
  int ItemID = 0, Part = 0;
  std::string ItemSprite;
  bool Owned = false;
  int Price = 0, StarLevel = 0;
};

}  // namespace game
