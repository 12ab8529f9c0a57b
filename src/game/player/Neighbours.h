#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/player/profile/TransferScenes.h"

namespace game {

/// What a pass counts, by the numbers of its tasks.
enum class PassTask { GainCoins = 2, SpendEnergy, SpendDiamonds, Merge, RaiseLevel = 7 };

/// Things for the board: they wait beside the orders until the player takes them.
struct ItemGift {
  std::string configId;
  GetSourceInfo source;
  int count = 1;
  MergeItemPriceType priceType = MergeItemPriceType::Other;
  float price = 0;
};

/// What the player's state needs of the rooms that are built on it. Each hands in its part when it begins.
class Neighbours : public engine::Singleton<Neighbours> {
 public:
  /// How often the player did something just now. RaiseLevel is for the experience pass alone.
  engine::Signal<PassTask, int> PassTaskDone;

  // The orders and the board

  std::function<void(const ItemGift&)> AddOrderReward = LoseItem;
  /// The levels of all pieces of that type that the player can move, has stored or will be given.
  std::function<std::vector<int>(int itemType)> HeldLevels = [](int) { return std::vector<int>(); };

  // The three-match game

  std::function<void(int booster, int count)> AddBooster = [](int, int) {};
  std::function<void(int booster, int seconds)> AddTimedBooster = [](int, int) {};
  std::function<int(int booster)> BoosterAmount = [](int) { return 0; };
  std::function<void(int seconds)> AddFreeLives = [](int) {};
  std::function<int()> FreeLivesLeft = [] { return 0; };

  // The wardrobe

  std::function<void(int person, int part, int skinId)> RecordCharacterSkin = [](int, int, int) {};

  // The story

  /// The account brought another chapter.
  std::function<void(int chapterId, int storyLineId)> UpdateStoryLineAfterLogin = [](int, int) {};

 private:
  static void LoseItem(const ItemGift& gift);
};

}  // namespace game
