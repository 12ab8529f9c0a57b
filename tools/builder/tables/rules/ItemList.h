#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "builder/tables/Item.h"
#include "builder/tables/rules/Rules.h"

namespace builder {

/// An item's id: "A2_07" is the seventh item of the chain "A2".
struct ItemId {
  explicit ItemId(std::string_view configId);
  std::string chain;
  int level = 0;
};
std::string ConfigId(std::string_view chain, int level);

/// A chain of items that turn into each other by merging.
struct Chain {
  FIELDS((int, Id), (std::string, Name), (std::string, BigType), (bool, Rare), (int, OfferWeight),
         (std::string, Prices), (std::string, Data))
  AMOUNTS(Prices)
  /// Chains with a smaller Id consist of boxes.
  static constexpr int kFirstItem = 99;
  bool HasBoxes() const { return Id < kFirstItem; }
  std::string PriceAt(int level) const { return Part(Prices, level); }
  std::string DataAt(int level) const { return Part(Data, level); }

 private:
  static std::string Part(const std::string& list, int level);
};

/// Where an item comes from, as in the table of the collection book.
enum BookSource { kBox, kMadeByBox, kMadeByNone };

/// All items, in the order of their file.
class ItemList {
 public:
  explicit ItemList(const Sources& sources);

  const std::vector<Item>& All() const { return all_; }
  bool Has(std::string_view configId) const;
  const Chain& ChainOf(std::string_view configId) const;
  /// Returns the items of a chain by level, or none if the chain is unknown.
  const std::vector<std::string>& In(const std::string& chain) const;

 private:
  fs::path file_;
  std::vector<Item> all_;
  std::map<std::string, std::vector<std::string>> members_;
  std::map<std::string, Chain> chains_;
};

std::vector<std::string> SplitList(std::string_view text);
std::string JoinList(const std::vector<std::string>& parts, std::string_view separator = ",");

}  // namespace builder
