#pragma once

#include <set>
#include <string>
#include <vector>

#include "game/player/profile/PurchaseModel.h"

namespace game {

struct DRMergeItem;

/// What the choice of daily offers depends on.
struct OfferWishes {
  std::vector<std::string> mustHave;             ///< config ids that have to be offered
  std::vector<std::vector<std::string>> orders;  ///< what each order needs that the offers may help with
  std::vector<std::string> needed;               ///< what all shown orders ask for
  std::vector<int> pages;                        ///< pages of the collection book that fill the other places
};

/// Picks nine offers: three from the table, then those that are required, those that help with orders, and random ones.
class OfferPicker {
 public:
  static constexpr size_t kOffers = 9;

  /// Returns an empty list if there are too few items to offer.
  static std::vector<DailyOffer> Pick(const OfferWishes& wishes);

 private:
  enum Source { Given, ByType, ByOrderOrChance };
  using Offers = std::vector<DailyOffer>;

  void GetConfigItems();
  void GetMustHaveItems(const std::vector<std::string>& ids);
  Offers GetMoreOptimizeItems(const std::vector<std::vector<std::string>>& orders);
  Offers GetOptimizeItems(const std::vector<std::string>& needed);
  void GetRealRandomItems(const std::vector<int>& pages);
  /// Logs for testers which offers were added since the last call.
  void LogForTesters(std::string_view why);
  /// Returns nullptr if the item was taken before.
  DailyOffer Take(const DRMergeItem& item, Source source);

  Offers offers_;
  std::set<std::string> taken_;
  size_t logged_ = 0;
};

}  // namespace game
