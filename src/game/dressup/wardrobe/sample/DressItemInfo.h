#pragma once

#include <string>

namespace game {

/// A thing that nobody has to own: made up to fill the wardrobe's list.
struct DressItemInfo {
  int ItemID = 0, Part = 0;
  std::string ItemSprite;
  bool Owned = false;
  int Price = 0, StarLevel = 0;
};

}  // namespace game
