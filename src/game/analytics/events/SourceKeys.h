#pragma once

#include "game/core/TransferScenes.h"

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
  Other = int(kOtherSource)
};

}  // namespace game
