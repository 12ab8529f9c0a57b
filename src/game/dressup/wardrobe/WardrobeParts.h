#pragma once

namespace game {

/// Where an item of the wardrobe is worn, with the numbers used in tables and saved games. The first digit is the tab.
enum WardrobePart {
  WardrobePartDress = 101,
  WardrobePartTop = 102,
  WardrobePartBottoms = 103,
  WardrobePartCoat = 104,
  WardrobePartShoes = 105,
  WardrobePartBag = 106,
  WardrobePartSocks = 107,
  WardrobePartScarf = 108,
  WardrobePartBracelet = 109,
  WardrobePartAccessory = 110,
  WardrobePartHair = 201,
  WardrobePartHeadwear = 202,
  WardrobePartEarrings = 203,
  WardrobePartNecklace = 204,
  WardrobePartEyeShadow = 205,
  WardrobePartBlush = 206,
  WardrobePartBrows = 207,
  WardrobePartLipstick = 208,
  WardrobePartLenses = 209,
  WardrobePartLashes = 210,
  WardrobePartRoom = 301
};

/// The tabs of the wardrobe.
enum class WardrobeType { clothing = 1, makeup, room };

/// Returns the tab of a part.
inline WardrobeType TypeOf(int part) {
  return static_cast<WardrobeType>(part / 100);
}
inline int FirstPartOf(WardrobeType tab) {
  return static_cast<int>(tab) * 100 + 1;
}

}  // namespace game
