#pragma once

// Nothing in the game uses this yet.

#include <cstdint>
#include <string>

#include "game/core/utils/TimeUtils.h"

/// Packs with buttons of their own, whose conditions and times are fixed instead of standing in the table.
namespace game::SpecialPacks {

enum class TimeLimitedSpecialOfferPack {
  NewArtistPack,
  CrazyEnergyPack,
  CrazyCashPack,
  NewArtistPack2,
  NewArtistPack3
};
enum class SpecialGiftPack { MiniBundle, LuxuryBundle, MegaBundle };

// The starter pack, for two days after the player first saw it

bool CheckFirstOpenStarterPack();
bool CheckOpenStarterPack();
bool ShowStarterPack();
bool CheckStarterPackIsBuy();
bool HasNewArtistPackPurchased();

// Energy and coins, which take turns by the day from the fourth day on

bool ShowSpecialOfferPack(TimeLimitedSpecialOfferPack pack, local_seconds now = TimeUtils::NowTimeStamp());
/// Returns the pack that the player is offered now.
TimeLimitedSpecialOfferPack GetSpecialOfferPack();
std::string GetSpecialOfferPackName(TimeLimitedSpecialOfferPack pack);
int64_t GetSpecialOfferCountDown(TimeLimitedSpecialOfferPack pack, local_seconds now = TimeUtils::NowTimeStamp());
/// Seconds since the midnight that began the player's first day in the shop.
int64_t GetSpecialOffersTime(local_seconds now = TimeUtils::NowTimeStamp());

// The three gift bundles, each once in two or three days

bool CheckFirstOpenSpecialGiftPack();
bool CheckOpenSpecialGiftPack();
bool ShowSpecialGiftPack(SpecialGiftPack pack);
/// Whether there is any, from the second chapter on and once the starter pack is over.
bool ShowSpecialGiftPack();
/// The same for players who are expected to pay: as soon as the bundles have been opened.
bool ShowSpecialGiftIAPPack();
int64_t GetSpecialGiftCountDown();

// A pack for a week and one for ten minutes, from the moment at which the player first qualifies

bool CheckFirstOpenInfiniteEnergyPack();
bool CheckOpenInfiniteEnergyPack();
bool ShowInfiniteEnergyPack();
bool CheckInfiniteEnergyIsBuy();
int64_t GetInfiniteEnergyCountDown();

bool CheckFirstOpenTimeLimitedGiftPack();
bool CheckOpenTimeLimitedGiftPack();
bool ShowTimeLimitedGiftPack();
bool CheckTimeLimitedGiftIsBuy();
int64_t GetTimeLimitedGiftCountDown();

/// Whether the player has come far enough for the packs with coins and with story items.
bool ShowHyperCoinOrStoryPack();

}  // namespace game::SpecialPacks
