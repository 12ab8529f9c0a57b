#pragma once

#include <string>

#include "engine/base/values/OrderedMap.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// Numbers of items by their ids.
struct ItemModel {
  FIELDS(((engine::OrderedMap<std::string, int>), Items))
};

class ItemProxy : public ModelProxy<ItemModel> {
 public:
  static constexpr const char* kName = "ItemProxy";
  ItemProxy() : ModelProxy(kName) {}
};

}  // namespace game
