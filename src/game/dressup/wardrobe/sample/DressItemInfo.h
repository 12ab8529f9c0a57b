#pragma once

#include <functional>
#include <string>

namespace game {

class SampleDressItem;

enum class DressMainType { Clothing, MakeUp, Room };

/// The lists of the main types, in their order there.
enum class DressType {
  Room = -1,
  Dress,
  OverCoat,
  Tops,
  Bottoms,
  Scarf,
  Socks,
  Shoes,
  Carry,
  Hand,
  HeadCut,
  Necklace,
  Headdress,
  Earring,
  Eyelash,
  Blush,
  Eyebrow,
  Lipstick,
  Eye
};

/// An invented item, to fill the sample list.
struct DressItemInfo {
  std::string ItemID, ItemSprite;
  bool Owned = false;
  int Price = 0, StarLevel = 0;
  game::DressMainType DressMainType = DressMainType::Clothing;
  game::DressType DressType = DressType::Dress;
  std::function<void(SampleDressItem&)> OnclickEvent;
};

}  // namespace game
