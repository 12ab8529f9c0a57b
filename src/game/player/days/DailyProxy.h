#pragma once

#include "engine/base/run/DateTime.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

struct DailyModel {
  FIELDS((bool, IsPopEndlessGift),           // the gift still opens by itself today
         (engine::DateTime, LastDay),        // the day that the game knows
         (engine::DateTime, FirstMergeDay))  // the last day on which the board was entered
};

/// What begins anew with each day. DailyManager notices when one has begun.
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
