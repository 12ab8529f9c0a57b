#pragma once

#include <map>
#include <string>

#include "game/analytics/events/StoreEvents.h"
#include "game/player/PlayerHooks.h"

namespace game {

/// A section of the store.
enum class PurchaseModule { SpecialOffers = 0, Energy = 2, Gem, DailyOffers, StoryBox, None };

/// How to open the store.
struct MergePurchaseInitData {
  enum class Tab { Dollar, Diamond };

  bool TargetModuleTip = true;
  PurchaseModule TargetModule = PurchaseModule::None;
  /// Set if the player lacked gems. If they leave with fewer than NeedDiamond, a pack is offered.
  bool IsOpenDialog = false;
  int NeedDiamond = 0;
  Tab DefaultTab = Tab::Dollar;
  StorePlace SourcePlace = StorePlace::DoNotCare;
  TLog::StoreShowSourceFrom OpenFrom = TLog::StoreShowSourceFrom::None;
  std::map<std::string, std::string> ExtLog;
};

}  // namespace game
