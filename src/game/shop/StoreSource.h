#pragma once

namespace game {

/// Where a screen of the shop was opened from. Analytics uses these numbers.
enum class StoreSource {
  AddEnergy,  ///< a box of the board had no energy left
  AddDiamond,
  Main,
  EnergyCell,
  DiamondCell,
  SpecialOfferDialog,
  NoAdsEntrance,
  StarterPackEntrance,
  SpecialOfferEntrance,
  InfiniteEnergyEntrance,
  MergeSpeicalOfferEntrance,
  Other,
  TaskNoEnoughCoin,
  EndlessGift
};

}  // namespace game
