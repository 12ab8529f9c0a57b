#pragma once

#include <cstdint>

/// The oldest packs, whose times are no rows of the table but rules of their own. Each has a button on the home page.
namespace game::SpecialPacks {

// The starter pack: for two days after it was first shown

bool CheckFirstOpenStarterPack();
bool ShowStarterPack();

// It shares its place with two others, which take turns from day to day

enum class Offer { NewArtistPack, CrazyEnergyPack, CrazyCashPack };
bool ShowSpecialOfferPack(Offer offer);
/// The one that the place shows.
Offer GetSpecialOfferPack();
int64_t GetSpecialOfferCountDown(Offer offer);

// The three gift bundles: each can be bought once in each turn of two or three days

/// True once, when the player needs them; from then on their time runs.
bool CheckFirstOpenSpecialGiftPack();
bool ShowSpecialGiftPack(const char* productKey);
/// Any of them, for players who have seen the first chapter and the starter pack.
bool ShowSpecialGiftPack();
/// Any of them once their time runs.
bool ShowSpecialGiftIAPPack();
int64_t GetSpecialGiftCountDown();

/// A pack that opens once and is gone after a while.
struct PassingPack {
  enum Kind { InfiniteEnergy, TimeLimitedGift } kind;

  /// True once, when the player has come far enough and needs it; from then on its time runs.
  bool CheckFirstOpen() const;
  bool Show() const;
  int64_t GetCountDown() const;
};
inline constexpr PassingPack InfiniteEnergy{PassingPack::InfiniteEnergy}, TimeLimitedGift{PassingPack::TimeLimitedGift};

}  // namespace game::SpecialPacks
