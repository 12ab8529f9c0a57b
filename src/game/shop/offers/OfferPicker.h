#pragma once

#include <set>
#include <string>
#include <vector>

#include "game/player/profile/PurchaseModel.h"

namespace game {

struct DRMergeItem;

/// What the daily offers follow.
struct OfferWishes {
  std::vector<std::string> mustHave;             ///< config ids that have to be among them
  std::vector<std::vector<std::string>> orders;  ///< what each order asks for that the offers may help along
  std::vector<std::string> needed;               ///< what all shown orders ask for
  std::vector<int> pages;                        ///< of the collection book: where the rest comes from
};

/// Puts together nine offers: three by the table, then what has to be there, what the orders need, and others by
/// chance.
class OfferPicker {
 public:
  static constexpr size_t kOffers = 9;

  /// None when there are not enough things to offer.
  static std::vector<DailyOffer> Pick(const OfferWishes& wishes);

 private:
  enum Source { Given, ByType, ByOrderOrChance };
  using Offers = std::vector<DailyOffer>;

  void AddConfigured();
  void AddMustHaves(const std::vector<std::string>& ids);
  Offers ForOrders(const std::vector<std::vector<std::string>>& orders);
  Offers ForNeeds(const std::vector<std::string>& needed);
  void AddByChance(const std::vector<int>& pages);
  /// Tells testers which have come since the last time.
  void Tell(std::string_view why);
  /// None when it was taken before.
  DailyOffer Take(const DRMergeItem& item, Source source);

  Offers offers_;
  std::set<std::string> taken_;
  size_t told_ = 0;
};

}  // namespace game
