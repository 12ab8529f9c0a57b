#include <map>
#include <set>

#include "builder/tables/rules/ItemList.h"

namespace builder {
namespace {

// A page of the collection book; each of its chains is an area.
struct BookPage {
  FIELDS((int, Id), (std::string, Name), (std::string, Picture), (std::string, Chains), (std::string, Unlisted))
};

constexpr int kPageTitles = 220000, kAreaTitles = 221000;
constexpr auto kMakesNothing = "null";

int Gems(int level) {
  return level <= 5 ? 1 : level <= 8 ? 2 : 5;
}

}  // namespace

std::vector<game::DRMergeCollection> MergeCollection(const Sources& sources) {
  const ItemList items(sources);
  std::map<std::string, std::string> makes;
  std::set<std::string> made;
  for (const game::DRMergeBox& box : MergeBoxes(sources)) {
    makes[box.ConfigId] = box.CreatedItems;
    for (const std::string& item : SplitList(box.CreatedItems)) made.insert(ItemId(item).chain);
  }

  std::vector<game::DRMergeCollection> rows;
  const auto add = [&](const BookPage& page, const std::string& chain, int area) {
    if (items.In(chain).empty())
      throw MistakeInRow(sources.File("rules/book-pages.csv"), page.Id, "Chains",
                         "there are no items in the chain " + chain);
    for (const std::string& item : items.In(chain)) {
      game::DRMergeCollection& row = rows.emplace_back();
      row.Id = static_cast<int>(rows.size());
      row.PageId = page.Picture;
      row.PageOrder = page.Id;
      row.PageName = page.Name;
      row.PageLocalID = kPageTitles + page.Id;
      row.AreaOrder = area;
      row.AreaName = chain;
      row.AreaLocalID = kAreaTitles + items.ChainOf(item).Id;
      row.ItemID = item;
      row.Reward = Gems(ItemId(item).level);
      row.Type = items.ChainOf(item).HasBoxes() ? kBox : made.contains(chain) ? kMadeByBox : kMadeByNone;
      row.CreateItems = makes[item].empty() ? kMakesNothing : makes[item];
    }
  };
  for (const BookPage& page : sources.Rows<BookPage>("book-pages", "rules")) {
    int area = 0;
    for (const std::string& chain : SplitList(page.Unlisted)) add(page, chain, area);
    for (const std::string& chain : SplitList(page.Chains)) add(page, chain, ++area);
  }
  return rows;
}

}  // namespace builder
