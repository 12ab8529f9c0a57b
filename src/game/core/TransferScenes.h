#pragma once

namespace game {

// Reasons why the player gained or spent something. Their numbers appear in saves, tables and analytics.
//
// These declarations are enough to pass a reason on. To name one of its values, include CoinScenes.h, DiamondScenes.h,
// PowerScenes.h or SourceKeys.h, which grow with every event of the game.

enum class CoinTransferScene;
enum class DiamondTransferScene;
enum class PowerSceneType;
enum class CostPowerScene;
enum class TDGetSourceKey;

/// For everything that has no reason of its own.
inline constexpr CoinTransferScene kOtherCoins{99};
inline constexpr DiamondTransferScene kOtherDiamonds{99};
inline constexpr PowerSceneType kOtherPower{4001};
inline constexpr TDGetSourceKey kOtherSource{99};

/// How an item for the board was paid for.
enum class MergeItemPriceType { Diamond = 1, RewardAd, Energy, Task, Money, Other };

}  // namespace game
