#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/text/Json.h"

namespace game {

/// The purchases of each pack, by product name. Saved as part of StatusModel.
class PurchaseSave {
 public:
  struct Data {
    FIELDS((std::string, ProductKey), (std::string, ProductName), (engine::DateTime, BuyTime),
           (std::string, RestartMark))  // identifies the run in which it was bought
  };

  FIELDS(((engine::OrderedMap<std::string, std::vector<Data>>), Histories),
         ((engine::OrderedMap<std::string, Data>), MostExpensiveBuy))

  /// Ignores products that are not in the table.
  void AddBuyHistory(const std::string& productName, const std::string& productKey);
  /// Returns the last purchase of that name, if it was made between `start` and `end`.
  std::optional<Data> GetLastBuy(std::string_view productName, engine::DateTime start, engine::DateTime end) const;
  /// Returns how often the product was bought between `start` and `end`.
  int GetBuyCountInOneOpenTime(std::string_view productKey, engine::DateTime start, engine::DateTime end) const;
};

}  // namespace game
