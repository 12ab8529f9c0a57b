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
  /// The page of the special boxes.
  static constexpr int kSpecialPage = 16;
  /// Where an item comes from, as in the column "Type".
  enum Origin { kIsBox, kFromBox, kFromElsewhere };

  /// Call this once, when the tables and the saved game are loaded. Decides which pages the player sees.
  void Init();
  /// Opens the book.
  void OpenCollectionUI() const;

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

  // Pages. Each row is one item, with its page and its area on that page

  /// Returns all items on the pages that the player sees, page by page.
  const Rows& Collections() const { return collections_; }
  /// Returns one row for each of these pages, in order.
  const Rows& PageList() const { return pages_; }
  /// Returns the number of these pages.
  int GetTopSum() const { return static_cast<int>(pages_.size()); }
  /// Returns the page's name in RedPoints(), or "" if the player doesn't see the page.
  std::string GetPageName(int page) const;
  /// Returns one row for each area of the page, in order. Area 0 is not shown in the book.
  Rows GetAllAreaInfo(int page) const;
  int GetAreaSum(int page) const { return static_cast<int>(GetAllAreaInfo(page).size()); }
  Rows GetAreaItems(int page) const;
  /// Returns the chain of an area.
  Rows GetItems(int page, int area) const;
  /// Returns how many items of the area the player has discovered.
  int GetAreaHasSum(int page, int area) const;

  // Items. A second row for the same item is an error

  /// Throws an error if the item is not in that area.
  const DRMergeCollection& GetItem(int page, int area, std::string_view itemId) const;
  /// Returns nullptr if the item is not in the book, or if it is a box and these don't count.
  const DRMergeCollection* GetItem(std::string_view itemId, bool isConBox = true) const;
  /// Returns all items of the item's chain, from level 1 on.
  Rows GetItemsLink(std::string_view itemId) const;
  /// Returns the item's index in its chain, which is its level minus 1.
  int GetIndexInItemsLink(std::string_view itemId) const;

  // Where items come from

  /// Returns the best box of the page's first area whose gift the player has taken, or else the first one.
  std::string GetUnlockMaxBox(int page) const;
  /// Returns the first item or box of the page that gives this item, or "".
  std::string GetCreateItem(int page, std::string_view configId) const;
  /// Returns the item or box on the same page that gives this one, or nullptr if it comes from elsewhere.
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

  Rows collections_, pages_;
  std::optional<RedPointSystem> redPoints_;
};

}  // namespace game
