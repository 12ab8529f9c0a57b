#pragma once

namespace game {

/// What the player did with an item in the bar below the board. Analytics uses these numbers.
enum class MergeBottomUIAction {
  Info = 1,
  BubbleFree,
  BubbleDiamond,
  BubbleAd,
  CDFree,
  CDDiamond,
  CDAd,
  MagicHatFree,
  MagicHatAd,
  MagicHatDiamond,
  Delete,
  Sell,
  Revert,
};

}  // namespace game
