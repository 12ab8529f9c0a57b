#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/text/Json.h"
#include "game/player/profile/PurchaseSave.h"

namespace game {

/// How often something has happened, by id. Each change is saved.
class SavedCounts : public engine::OrderedMap<std::string, int> {
 public:
  bool Any(const std::string& id) const { return Get(id) > 0; }
  void Increase(const std::string& id, int count = 1);
  /// Does nothing for an unknown id. Counts don't fall below 0.
  void Decrease(const std::string& id, int count);
};

/// Single values that individual rules need: numbers or texts.
class SavedValues : public engine::OrderedMap<std::string, engine::Json> {
 public:
  enum class Keys {
    RefreshP101 = 1,
    DailyOfferRefreshByHand,
    FirstLuckyBubble,
    FirstSkyBubble,
    SkyBubbleGuaranteeCount,
    LuckyBubbleGuaranteeCount,
    CommonPackAutoShowThisLogin,
    TLogFixedOrderCreate
  };

  /// Return nullopt if the value was never set or has another type.
  std::optional<int> GetInt(Keys key) const;
  std::optional<std::string> GetText(Keys key) const;
  // Each change is saved. Counts start at 0 and don't fall below it
  void SetSave(Keys key, int value);
  void SetSave(Keys key, const std::string& value);
  void IncreaseSave(Keys key, int count);
  void DecreaseSave(Keys key, int count);

 private:
  void Store(Keys key, engine::Json value);
};

/// Counters that all rooms share.
struct StatusModel {
  FIELDS((SavedValues, CommonKeyValueSave), (SavedCounts, OrderCompleteSave),
         (SavedCounts, OrderLuckyCountSave),  // bubbles that each item has been given for orders
         (SavedCounts, OrderShowSave), (SavedCounts, UsePropSave), (game::PurchaseSave, PurchaseSave))
};

}  // namespace game
