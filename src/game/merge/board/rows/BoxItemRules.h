#pragma once

#include <string_view>
#include <vector>

/// Which kinds of things come out of which kinds of boxes. Treasure boxes don't count.
namespace game::BoxItemRules {

struct BoxItemInfo {
  int normalItemType = 0;
  std::vector<int> rareItemTypes;
  // The same for a box whose ordinary things are boxes themselves
  int subItemType = 0;
  std::vector<int> subRareItemTypes;
};

void Init();
/// For an unknown kind of box, which is logged, that of kind 0.
const BoxItemInfo& InfoOf(int boxType);
/// The kind of box that gives such things; of several, the one with the smallest number. 0 when none does.
int GetBoxTypeByItemType(int itemType);
/// The box at the beginning: that which gives the box which gives the thing. 0 for a thing that no box gives.
int GetOriginBoxTypeByItemType(std::string_view configId);

}  // namespace game::BoxItemRules
