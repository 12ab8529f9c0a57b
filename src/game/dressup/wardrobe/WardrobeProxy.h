#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/values/OrderedMap.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

enum class UnlockPartState {
  None,  ///< it can be bought
  Own
};

/// A thing that hangs in somebody's wardrobe.
struct WardrobePartItem {
  FIELDS((int, Id), (UnlockPartState, State), (int, CharacterId), (int, Part),
         (int, Charm),     // that it gives once it is owned
         (int64_t, Time))  // since when it hangs there, in Unix seconds
};

/// A step of a charm track.
struct CharmItemState {
  FIELDS((int, level), (int, state))  // 1: its reward was taken
};

struct CharmData {
  FIELDS((int, characterId), (std::vector<CharmItemState>, charmItemStates), (int, tempCharm))  // given by testers
};

struct WardrobeData {
  using Parts = engine::OrderedMap<int, int>;  // what is worn on each part; 0 for nothing

  FIELDS((std::vector<WardrobePartItem>, unlockWardrobeList), (std::vector<int>, unlockCharactersList),
         (std::vector<CharmData>, charmDataList), (std::vector<int>, redDotCharaList),
         ((engine::OrderedMap<int, std::vector<int>>), redDotSkinDict),  // parts with something new, by person
         (std::vector<WardrobePartItem>, redDotWardrobeIdList),          // new things that are marked themselves
         ((engine::OrderedMap<int, Parts>), characterSkinDict), ((engine::OrderedMap<int, int>), skinBuyCount))
};

/// What everybody has to wear. WardrobeManager has the rules.
class WardrobeProxy : public ModelProxy<WardrobeData, Saving::WithThisStep> {
 public:
  static constexpr const char* kName = "WardrobeProxy";
  WardrobeProxy() : ModelProxy(kName) {}
  /// What hung there before gives as much charm as the table says now.
  void OnRegister() override;

  void ClearUnlockChara() {
    Model().unlockCharactersList.clear();
    Save();
  }
};

}  // namespace game
