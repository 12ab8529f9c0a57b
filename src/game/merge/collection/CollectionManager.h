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

/// The collection book of all items. Each page has areas, and each area is a chain of items that merge into each other.
/// MergeCollProxy saves what the player has discovered.
class CollectionManager : public engine::Singleton<CollectionManager> {
 public:
  using Rows = std::vector<const DRMergeCollection*>;
  static constexpr auto kRootNodeName = "Collection";

  /// Call this once, when the tables and the saved game are loaded. Decides which pages the player sees.
  void Init();

  // Gifts for discovered items

  /// Counts the gifts that wait: "Collection" has the total, "Collection.Sea" those of one page. nullptr before Init().
  RedPointSystem* RedPoints() { return redPoints_ ? &*redPoints_ : nullptr; }
  static std::string RedPointOf(const DRMergeCollection& row);
  /// Adds `more` to the number of gifts that wait on the item's page.
  void AddGifts(std::string_view itemId, int more);
  /// Returns the item discovered first among those whose gift is waiting, or nullptr.
  const DRMergeCollection* FirstGift() const;
  /// Pays out the gift's diamonds. Returns std::nullopt if no gift is waiting.
  std::optional<Flight> TakeGift(const DRMergeCollection& item);

  // Rows. Each is one item, with its page and its area on that page

  /// Returns one row for each page that the player sees, in order.
  const Rows& PageList() const { return pages_; }
  /// Returns one row for each area of the page that has items to discover, in order.
  Rows GetAllAreaInfo(int page) const;
  /// Returns nullptr if the item is not in the book.
  const DRMergeCollection* GetItem(std::string_view itemId) const;
  /// Returns all items of the item's chain, from level 1 on.
  Rows GetItemsLink(std::string_view itemId) const;
  /// Returns the box that gives the item: the best one whose gift the player has taken, or else the first.
  const DRMergeCollection* GetSourceBox(std::string_view itemId) const;

  /// Opens the page about an item; props have a page of their own. Does nothing if the item is unknown. `treasures` and
  /// `lifeDamage` are the contents of a particular treasure box and the number of items it has given.
  void OpenCollectionInfoDialog(const std::string& configId, ItemInfoSource source, const std::string& orderId = "",
                                const std::vector<std::string>& treasures = {}, int lifeDamage = 0) const;
  /// Opens the page about an item that the player owns.
  void OpenCollectionInfoDialog(MergeItemStatusModel& item, ItemInfoSource source) const;

 private:
  friend class Singleton<CollectionManager>;
  CollectionManager() = default;

  Rows pages_;
  std::optional<RedPointSystem> redPoints_;
};

}  // namespace game
