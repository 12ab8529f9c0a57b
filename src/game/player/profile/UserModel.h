#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/base/values/OrderedMap.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/profile/CharacterModel.h"

namespace game {

/// Where the player was last. The game starts there again.
enum class SceneStatus { DressUp, Story, BranchStory };

/// The player's profile. The defaults are those of a new player.
struct UserModel {
  /// Lives are restored up to this number; rewards may exceed it.
  static constexpr int MAX_LIVE_POINT = 5;

  using Looks = engine::OrderedMap<std::string, CharacterModel>;
  using Counts = engine::OrderedMap<std::string, int>;

  FIELDS((int, CoinCount, 10), (int, DiamondCount, 50), (int, LiveCount, MAX_LIVE_POINT),
         (bool, ReadyToMinusLive),  // whether a level is running that costs a life if it fails
         (int, MergeLevel, 1), (int, MergeExp), (sys_seconds, LevelUpTime, TimeUtils::GetTimeStampSeconds()),
         (int, ChapterID), (std::vector<int>, StoryLineConfig),  // chapters in the order in which they are played
         (std::vector<int>, StroyLineHistroy),                   // chapters that the player has entered
         (int, StoryLineID), (std::vector<int>, FinishTaskIDs), (int, LastFinishTaskID), (int, TaskListGroupID),
         (int, ChapterGemFactor, 1),  // by which an ad has multiplied the gems for the chapter that is just over
         (bool, IsReachAllStroyEnd), (SceneStatus, status), (CharacterModel, CurrentCharacter),
         (Looks, CharacterModelList),  // by chapter
         (Looks, CharacterLooks),      // by character
         (int, newUserGuideStatus), (bool, IsScore),
         (std::vector<int>, LevelsWithReward),  // new merge levels whose reward the player has yet to claim or refuse
         (bool, HasLevelReward),                // from older versions: whether that is so for the last new level
         (bool, IsFinishExpTask), (Counts, TaskFirstShowEnergy), (int, TaskCostStoryItemCount),
         (sys_seconds, WheelRefreshTime), (bool, FinishFirstWheel), (int, LuckyWheelSpinCount),
         (std::vector<int>, IAPLockTaskItemIDList), (std::vector<std::string>, ABTestDiv),
         (int, MergeSceneFlyVideoADWatchCount), (int, CoinCost), (int, DiamondCost), (int, CoinGet), (int, DiamondGet),
         (int, coin_cost_acc), (int, diamond_cost_acc), (int, coin_get_acc), (int, diamond_get_acc),
         (std::string, UserID))  // of the account; "" for a guest
};

}  // namespace game
