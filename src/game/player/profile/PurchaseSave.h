#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/text/Json.h"

namespace game {

/// What was bought of each pack, by its name. The status of the player holds it.
class PurchaseSave {
 public:
  struct Data {
    FIELDS((std::string, ProductKey), (std::string, ProductName), (engine::DateTime, BuyTime),
           (std::string, RestartMark))  // of the run in which it was bought
  };

  FIELDS(((engine::OrderedMap<std::string, std::vector<Data>>), Histories),
         ((engine::OrderedMap<std::string, Data>), MostExpensiveBuy))

  /// A product that is in no table leaves no trace.
  void AddBuyHistory(const std::string& productName, const std::string& productKey);
  /// The newest of that name, if it was bought between those moments.
  std::optional<Data> GetLastBuy(std::string_view productName, engine::DateTime start, engine::DateTime end) const;
  /// How often it was bought while it was open from then until then.
  int GetBuyCountInOneOpenTime(std::string_view productKey, engine::DateTime start, engine::DateTime end) const;
};

}  // namespace game
