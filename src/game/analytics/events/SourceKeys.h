#pragma once

#include "game/core/TransferScenes.h"

namespace game {

/// Where an item came from, as numbered in records.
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
  Other = int(kOtherSource)
};

}  // namespace game
