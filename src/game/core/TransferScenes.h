#pragma once

namespace game {

// Why the player got or gave something. The numbers stand in saves, tables and records.
//
// Whoever only passes a reason on needs no more than these names. The lists grow with every event of the game: who
// names one of their values includes CoinScenes.h, DiamondScenes.h, PowerScenes.h or SourceKeys.h.

enum class CoinTransferScene;
enum class DiamondTransferScene;
enum class PowerSceneType;
enum class CostPowerScene;
enum class TDGetSourceKey;

/// What has no reason of its own.
inline constexpr CoinTransferScene kOtherCoins{99};
inline constexpr DiamondTransferScene kOtherDiamonds{99};
inline constexpr PowerSceneType kOtherPower{4001};
inline constexpr TDGetSourceKey kOtherSource{99};

/// How a thing for the board was paid for.
enum class MergeItemPriceType { Diamond = 1, RewardAd, Energy, Task, Money, Other };

}  // namespace game
