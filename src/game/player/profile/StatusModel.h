#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/text/Json.h"
#include "game/player/profile/PurchaseSave.h"

namespace game {

/// How often something happened, by id. Each change is saved.
class SavedCounts : public engine::OrderedMap<std::string, int> {
 public:
  bool Any(const std::string& id) const { return Get(id) > 0; }
  void Increase(const std::string& id, int count = 1);
  /// Only what is there; not below 0.
  void Decrease(const std::string& id, int count);
};

/// Single values for single rules: numbers or texts.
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

  /// None while it was not set, and for a value of another kind.
  std::optional<int> GetInt(Keys key) const;
  std::optional<std::string> GetText(Keys key) const;
  // Each change is saved. Counts begin at 0 and do not fall below it
  void SetSave(Keys key, int value);
  void SetSave(Keys key, const std::string& value);
  void IncreaseSave(Keys key, int count);
  void DecreaseSave(Keys key, int count);

 private:
  void Keep(Keys key, engine::Json value);
};

/// Counters of all rooms.
struct StatusModel {
  FIELDS((SavedValues, CommonKeyValueSave), (SavedCounts, OrderCompleteSave),
         (SavedCounts, OrderLuckyCountSave),  // bubbles that each thing has got for an order
         (SavedCounts, OrderShowSave), (SavedCounts, UsePropSave), (game::PurchaseSave, PurchaseSave))
};

}  // namespace game
