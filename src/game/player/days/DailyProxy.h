#pragma once

#include "engine/base/run/DateTime.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

struct DailyModel {
  FIELDS((bool, IsPopEndlessGift),           // the gift may still open by itself today
         (engine::DateTime, LastDay),        // the last day that the game has noticed
         (engine::DateTime, FirstMergeDay))  // the day on which the board was last entered
};

/// Values that are reset every day. DailyManager notices when a day begins.
class DailyProxy : public ModelProxy<DailyModel> {
 public:
  static constexpr const char* kName = "DailyProxy";
  DailyProxy() : ModelProxy(kName) {}

  void SetIsPopEndlessGift(bool pops) {
    Model().IsPopEndlessGift = pops;
    Save();
  }
  void PopEndlessGift() { SetIsPopEndlessGift(false); }
};

}  // namespace game
