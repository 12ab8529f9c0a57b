#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/values/OrderedMap.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

enum class UnlockPartState {
  None,  ///< it can be bought
  Own
};

/// An item in a character's wardrobe.
struct WardrobePartItem {
  FIELDS((int, Id), (UnlockPartState, State), (int, CharacterId), (int, Part),
         (int, Charm),         // given once the item is owned
         (sys_seconds, Time))  // when it was added
};

/// A level of charm.
struct CharmItemState {
  FIELDS((int, level), (int, state))  // 1: its reward was claimed
};

struct CharmData {
  FIELDS((int, characterId), (std::vector<CharmItemState>, charmItemStates), (int, tempCharm))  // given by testers
};

struct WardrobeData {
  using Parts = engine::OrderedMap<int, int>;  // what is worn on each part; 0 for nothing

  FIELDS((std::vector<WardrobePartItem>, unlockWardrobeList), (std::vector<int>, unlockCharactersList),
         (std::vector<CharmData>, charmDataList), (std::vector<int>, redDotCharaList),
         ((engine::OrderedMap<int, std::vector<int>>), redDotSkinDict),  // parts with something new, by character
         (std::vector<WardrobePartItem>, redDotWardrobeIdList),          // new items that have a mark of their own
         ((engine::OrderedMap<int, Parts>), characterSkinDict), ((engine::OrderedMap<int, int>), skinBuyCount))
};

/// The saved wardrobes of all characters. WardrobeManager has the rules.
class WardrobeProxy : public ModelProxy<WardrobeData, Saving::AtEndOfStep> {
 public:
  static constexpr const char* kName = "WardrobeProxy";
  WardrobeProxy() : ModelProxy(kName) {}

  void ClearUnlockChara() {
    Model().unlockCharactersList.clear();
    Save();
  }
};

}  // namespace game
