#pragma once

#include <string>

#include "game/analytics/records/Properties.h"

namespace game {

/// What gave a thing to the board, in the words of the records.
enum class TDGetSourceKey {
  OrderReward = 1,
  Mall,
  LevelReward,
  LevelPass,
  TaskReward,
  TreasureBox,
  ThreeSelectOne,
  LuckyWheel,
  HotBalloon,
  GamePass1,
  Activity,
  DailyBonus,
  DailyOffer,
  SeniorExt,
  BubbleBurstByOverTime,
  ResBox,
  BubbleBurstByAd,
  BubbleBurstByDiamond,
  MergeSpecial,
  RevertChess,
  GamePass2,
  BranchStory,
  ChapterFinishReward,
  SkyBubble,
  Other = 99
};

/// Goes with a thing that is given to the board.
struct GetSourceInfo {
  Code source;  ///< the board's own number
  TDGetSourceKey key = TDGetSourceKey::Other;
  std::string description;

  static GetSourceInfo Get(std::string description) {
    constexpr int kOtherSource = 14;
    return {kOtherSource, TDGetSourceKey::Other, std::move(description)};
  }
};

}  // namespace game
