#include <algorithm>
#include <cmath>
#include <map>
#include <set>

#include "builder/tables/rules/Economy.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/values/Contains.h"

namespace builder {
namespace {

// How often the wishing ball offers family items of levels 4 to 8, and the factor by which each refresh changes that.
struct Offer {
  int weight;
  float growth;
};
constexpr int kFirstOffer = 4;
constexpr Offer kOffers[] = {{40, 1}, {30, 1}, {16, 1.15F}, {8, 1.25F}, {3, 1.3F}};

// Kinds of items that nobody needs any more after a story: tools, and the lights of the side stories. They have no
// price, so players can only throw them away.
constexpr const char* kOfStories[] = {"6", "11"};

int SellPrice(double energy) {
  return energy < 8 ? 0 : 10 * std::max(1, static_cast<int>(energy * 0.15));
}
int GemPrice(double energy) {
  return energy < 10 ? 0 : std::max(1, static_cast<int>(std::nearbyint(energy / 8)));
}

// Returns the chains that don't come out of the boxes in the first area of their page in the collection book.
std::set<std::string> ChainsFromOtherBoxes(const Sources& sources) {
  std::map<int, std::set<std::string>> fromFirstArea;
  std::set<std::string> others;
  for (const game::DRMergeCollection& row : MergeCollection(sources)) {
    std::set<std::string>& given = fromFirstArea[row.PageOrder];
    if (row.Type == kMadeByBox && !given.contains(row.AreaName)) others.insert(row.AreaName);
    if (row.Type != kBox || row.AreaOrder != 1) continue;
    for (const std::string& item : SplitList(row.CreateItems)) given.insert(ItemId(item).chain);
  }
  return others;
}

class ItemRule {
 public:
  explicit ItemRule(const Sources& sources)
      : items_(sources), economy_(sources), fromOtherBoxes_(ChainsFromOtherBoxes(sources)) {
    for (const game::DRMergeBox& box : MergeBoxes(sources)) {
      boxes_.insert(box.ConfigId);
    }
  }

  std::vector<game::DRMergeItem> Rows() const {
    std::vector<game::DRMergeItem> rows;
    for (const Item& item : items_.All()) rows.push_back(Make(item.ConfigId, item.Id));
    return rows;
  }

 private:
  game::DRMergeItem Make(const std::string& id, int number) const {
    const Chain& chain = items_.ChainOf(id);
    game::DRMergeItem item;
    item.Id = number;
    item.ConfigId = item.UIIconId = item.IconId = id;
    item.ItemType = chain.Id;
    item.Level = ItemId(id).level;
    item.Rare = chain.Rare;
    item.BigType = chain.BigType + (IsMaker(id) ? ",1" : "");
    item.IsNewDesUI = fromOtherBoxes_.contains(chain.Name) ? "1" : "0";
    item.Price = engine::ParseOr(chain.PriceAt(item.Level), 0);
    item.Data = chain.DataAt(item.Level);
    item.Name = std::to_string(kItemNames + number);
    item.Description = std::to_string(kItemDescriptions + number);
    item.IsPuablic = chain.OfferWeight > 0;
    item.Weight = chain.OfferWeight;
    item.DiamondCoefficient = 1;
    item.ForSale = engine::Contains(kOfStories, chain.BigType) && !IsMaker(id);
    if (const Family* family = economy_.FindFamily(id)) Trade(item, chain, *family);
    return item;
  }

  void Trade(game::DRMergeItem& item, const Chain& chain, const Family& family) const {
    const double energy = economy_.Energy(item.ConfigId);
    item.ForSale = !IsMaker(item.ConfigId);
    item.Price = item.ForSale ? SellPrice(energy) : 0;
    item.DiamondPrice = GemPrice(energy);
    item.PurchasePrice = item.ForSale && item.DiamondPrice >= 2 && item.DiamondPrice <= 100 ? item.DiamondPrice : 0;
    item.IsPreOrder = chain.Name == family.Common && (item.Level == 5 || item.Level == 7 || item.Level == 9);
    const int offer = item.Level - kFirstOffer;
    const bool isOffered = offer >= 0 && offer < std::ssize(kOffers);
    if (isOffered && (chain.Name == family.Common || chain.Name == family.Rare)) {
      item.Weight = kOffers[offer].weight;
      item.DiamondCoefficient = kOffers[offer].growth;
    }
    if (item.DiamondPrice > 0) PutInBubbles(item);
  }

  static void PutInBubbles(game::DRMergeItem& item) {
    item.BubbleRateP1 = item.BubbleRateP2 = 0.02F;
    item.BubbleRateP3 = 0.2F;
    item.BubbleRateP4 = 0.08F;
    item.BubbleCD = 60;
    item.BubbleCoin = R"([{"id":"H2_01","rate":0.05,"cd":0}])";
    item.BubbleReward = R"([{"id":"H2_02","rate":0.6},{"id":"I2_01","rate":0.4}])";
  }

  // True for items that also produce others.
  bool IsMaker(const std::string& id) const { return boxes_.contains(id) && !items_.ChainOf(id).HasBoxes(); }

  ItemList items_;
  Economy economy_;
  std::set<std::string> boxes_, fromOtherBoxes_;
};

}  // namespace

std::vector<game::DRMergeItem> MergeItems(const Sources& sources) {
  return ItemRule(sources).Rows();
}

}  // namespace builder
