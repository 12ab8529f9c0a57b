#pragma once

#include <map>
#include <string>

#include "game/analytics/events/StoreEvents.h"

namespace game {

/// A page of the store.
enum class PurchaseModule { SpecialOffers = 0, Energy = 2, Gem, DailyOffers, StoryBox, None };

/// How the store is opened.
struct MergePurchaseInitData {
  enum class Tab { Dollar, Diamond };

  bool TargetModuleTip = true;
  PurchaseModule TargetModule = PurchaseModule::None;
  /// Gems were short: when the player leaves without so many, he is offered a pack.
  bool IsOpenDialog = false;
  int NeedDiamond = 0;
  Tab DefaultTab = Tab::Dollar;
  TLog::StoreShowSourceFrom OpenFrom = TLog::StoreShowSourceFrom::None;
  std::map<std::string, std::string> ExtLog;
};

}  // namespace game
