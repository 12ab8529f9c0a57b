#pragma once

#include <string>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/core/Slot.h"
#include "game/core/TransferScenes.h"

namespace game {

namespace TLog {
enum class ItemInfoSource;
}
struct UseDiamondExtParameters;

/// What a pass counts, by the numbers of its tasks.
enum class PassTask { FinishOrder = 1, GainCoins, SpendEnergy, SpendDiamonds, Merge, RaiseLevel = 7 };

/// Things for the board: they wait beside the orders until the player takes them.
struct ItemGift {
  std::string configId;
  GetSourceInfo source;
  int count = 1;
  MergeItemPriceType priceType = MergeItemPriceType::Other;
  float price = 0;
};

/// What leads to the store: two counters at the top of the screen, and its own button.
enum class StoreDoor { Diamonds, Energy, Shop };

/// What the player's state needs of the rooms that are built on it. Each hands in its part when it begins.
class Neighbours : public engine::Singleton<Neighbours> {
 public:
  /// How often the player did something just now. RaiseLevel is for the experience pass alone.
  engine::Signal<PassTask, int> PassTaskDone;

  // The orders and the board

  Slot<void(const ItemGift&)> AddOrderReward{"AddOrderReward", LoseItem};
  /// The levels of all pieces of that type that the player can move, has stored or will be given.
  Slot<std::vector<int>(int itemType)> HeldLevels{"HeldLevels"};

  // The shop

  /// Opens the store at what that counter lacks; by its own button, where the player can pay.
  Slot<void(StoreDoor)> OpenStore{"OpenStore"};
  /// The player can't pay so many.
  Slot<void(int price, const UseDiamondExtParameters& reason)> OfferDiamonds{"OfferDiamonds"};

  /// A game without advertisements was bought.
  Slot<bool()> NoAdsPurchased{"NoAdsPurchased"};
  /// The first gift is no longer on offer: from then on there may be advertisements.
  Slot<bool()> IsEndTimeLimit{"IsEndTimeLimit"};

  // The board

  /// Opens the page about a thing. `source` is for the records.
  Slot<void(const std::string& configId, TLog::ItemInfoSource source)> TellAbout{"TellAbout"};

  // The three-match game

  /// `source` is for the records.
  Slot<void(int booster, int count, const std::string& source)> AddBooster{"AddBooster"};
  Slot<void(int booster, int seconds)> AddTimedBooster{"AddTimedBooster"};
  Slot<int(int booster)> BoosterAmount{"BoosterAmount"};
  Slot<void(int seconds)> AddFreeLives{"AddFreeLives"};
  Slot<int()> FreeLivesLeft{"FreeLivesLeft"};
  /// The one that the player has reached. Nothing changes for 0.
  Slot<int()> MatchLevel{"MatchLevel"};
  Slot<void(int level)> SetMatchLevel{"SetMatchLevel"};

  // The wardrobe

  Slot<void(int person, int part, int skinId)> RecordCharacterSkin{"RecordCharacterSkin"};

  // The story

  /// The account brought another chapter.
  Slot<void(int chapterId, int storyLineId)> UpdateStoryLineAfterLogin{"UpdateStoryLineAfterLogin"};

 private:
  static void LoseItem(const ItemGift& gift);
};

}  // namespace game
