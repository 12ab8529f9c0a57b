#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/player/rewards/Flight.h"
#include "game/ui/widgets/RedPointSystem.h"

namespace game {

using TLog::ItemInfoSource;

/// What the collection book has of all things. Each of its pages has areas, and each area is a chain of things that
/// merge into each other. What the player has discovered is saved in MergeCollProxy.
class CollectionManager : public engine::Singleton<CollectionManager> {
 public:
  using Rows = std::vector<const DRMergeCollection*>;
  static constexpr auto kRootNodeName = "Collection";

  /// Once, with the tables and the saved game. Which pages the player sees is settled here.
  void Init();

  // Gifts for what was discovered

  /// How many wait on each page: "Collection" has them all, "Collection.Sea" those of that page. None before `Init`.
  RedPointSystem* RedPoints() { return redPoints_ ? &*redPoints_ : nullptr; }
  static std::string RedPointOf(const DRMergeCollection& row);
  /// So many more of them wait for that thing.
  void CountGifts(std::string_view itemId, int more);
  /// The thing that was discovered first of those whose gift waits. None without one.
  const DRMergeCollection* FirstGift() const;
  /// Pays the gems of that gift. None when it does not wait.
  std::optional<Flight> TakeGift(const DRMergeCollection& thing);

  // Rows. Each is one thing, and says on which page and in which area of it that stands

  /// One of each page that the player sees, in their order.
  const Rows& PageList() const { return pages_; }
  /// One of each area of a page in which there is something to discover, in their order.
  Rows GetAllAreaInfo(int page) const;
  /// None for a thing that is not in the book.
  const DRMergeCollection* GetItem(std::string_view itemId) const;
  /// The chain of the thing, from level 1 on.
  Rows GetItemsLink(std::string_view itemId) const;
  /// What gives the thing: of the boxes that do, the best one whose gift the player has taken, else the first.
  const DRMergeCollection* GetSourceBox(std::string_view itemId) const;

  /// Opens the page that tells about a thing; for props, their own. Nothing for an unknown thing. `treasures` and
  /// `lifeDamage` are what is in that very treasure box and how often it has given.
  void OpenCollectionInfoDialog(const std::string& configId, ItemInfoSource source, const std::string& orderId = "",
                                const std::vector<std::string>& treasures = {}, int lifeDamage = 0) const;
  /// The same for a thing that the player has.
  void OpenCollectionInfoDialog(MergeItemStatusModel& item, ItemInfoSource source) const;

 private:
  friend class Singleton<CollectionManager>;
  CollectionManager() = default;

  Rows pages_;
  std::optional<RedPointSystem> redPoints_;
};

}  // namespace game
