#pragma once

#include <functional>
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

/// Activities that the tasks of a pass can count. The values are the task types in the tables.
enum class PassTask { FinishOrder = 1, GainCoins, SpendEnergy, SpendDiamonds, Merge, RaiseLevel = 7 };

/// Items for the board. They wait beside the orders until the player takes them.
struct ItemGift {
  std::string configId;
  GetSourceInfo source;
  int count = 1;
  MergeItemPriceType priceType = MergeItemPriceType::Other;
  float price = 0;
  bool addFirst = false;  ///< before all that wait already
};

/// The ways into the store: two counters at the top of the screen, and the store's own button.
enum class StoreButton { Diamonds, Energy, Shop };

/// Where in the merge scene the store is opened. DoNotCare is any other place.
enum class StorePlace {
  DoNotCare,
  MergeSceneStoreBtn,
  MergeSceneInfoBuyBubble,  ///< the player can't pay to end a countdown
  MergeScenePowerBtn,
  MergeSceneDiamondBtn,
};

/// Functions that this room needs from the rooms built on it. Each room supplies its part when it registers.
class PlayerHooks : public engine::Singleton<PlayerHooks> {
 public:
  /// Sent with what the player did and how often. Only the pass with daily milestones has tasks for RaiseLevel.
  engine::Signal<PassTask, int> PassTaskDone;

  // The orders and the board

  Slot<void(const ItemGift&)> AddOrderReward{"AddOrderReward", LoseItem};
  /// Returns the levels of all items of that type that the player can move, has stored or is about to receive.
  Slot<std::vector<int>(int itemType)> HeldLevels{"HeldLevels"};

  // The shop

  /// Opens the store at what the counter shows, or, by its own button, at something that the player can afford.
  Slot<void(StoreButton)> OpenStore{"OpenStore"};
  /// Called when the player can't pay a price in diamonds.
  Slot<void(int price, const UseDiamondExtParameters& reason)> OfferDiamonds{"OfferDiamonds"};

  /// Whether the player has bought the game without ads.
  Slot<bool()> NoAdsPurchased{"NoAdsPurchased"};
  /// Whether the player has bought any product of the shop for money.
  Slot<bool()> HasPurchasedAnyProduct{"HasPurchasedAnyProduct"};
  /// Whether the first pack's offer has ended. Ads are allowed from then on.
  Slot<bool()> IsEndTimeLimit{"IsEndTimeLimit"};

  // The board

  /// Opens the info page of an item. `source` is for analytics.
  Slot<void(const std::string& configId, TLog::ItemInfoSource source)> ShowItemInfo{"ShowItemInfo"};

  // The match-three game

  /// `source` is for analytics.
  Slot<void(int booster, int count, const std::string& source)> AddBooster{"AddBooster"};
  Slot<void(int booster, int seconds)> AddTimedBooster{"AddTimedBooster"};
  Slot<int(int booster)> BoosterAmount{"BoosterAmount"};
  Slot<void(int seconds)> AddFreeLives{"AddFreeLives"};
  Slot<int()> FreeLivesLeft{"FreeLivesLeft"};
  /// The level that the player has reached. Setting it to 0 changes nothing.
  Slot<int()> MatchLevel{"MatchLevel"};
  Slot<void(int level)> SetMatchLevel{"SetMatchLevel"};

  // The wardrobe

  Slot<void(int person, int part, int skinId)> RecordCharacterSkin{"RecordCharacterSkin"};

  // The settings

  /// Offers a reward for the player's e-mail address. `onClose` is called once they have left it and seen the reward.
  /// Returns false if they have left one before.
  Slot<bool(std::function<void()> onClose)> AskForEmail{"AskForEmail"};

  // The story

  /// Called when logging in has changed the chapter.
  Slot<void(int chapterId, int storyLineId)> UpdateStoryLineAfterLogin{"UpdateStoryLineAfterLogin"};

 private:
  static void LoseItem(const ItemGift& gift);
};

}  // namespace game
