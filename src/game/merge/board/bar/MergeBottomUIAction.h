#pragma once

namespace game {

/// What the player did with a thing at the bar below the board, as the records number it.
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
