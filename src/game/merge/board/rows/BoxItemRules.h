#pragma once

#include <string_view>
#include <vector>

/// Which item types come out of which box types, not counting treasure boxes.
namespace game::BoxItemRules {

struct BoxItemInfo {
  int normalItemType = 0;
  std::vector<int> rareItemTypes;
  // The same for the inner box, if the normal items are boxes themselves
  int subItemType = 0;
  std::vector<int> subRareItemTypes;
};

void Init();
/// Returns the entry of box type 0, and logs an error, if the type is unknown.
const BoxItemInfo& InfoOf(int boxType);
/// Returns the box type that gives such items, or the lowest one if there are several. 0 if there is none.
int GetBoxTypeByItemType(int itemType);
/// The same for an item's config id. An unknown one is logged.
int GetBoxTypeByItemType(std::string_view configId);
/// Follows the boxes back to the first one: the box that gives the box that gives the item. 0 if no box gives it.
int GetOriginBoxTypeByItemType(std::string_view configId);

}  // namespace game::BoxItemRules
