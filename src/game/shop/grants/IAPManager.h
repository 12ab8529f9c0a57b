#pragma once

#include <functional>
#include <set>
#include <string>

#include "engine/base/run/PerRun.h"

namespace game {

/// Payments with real money, and what is known of the player as a payer.
class IAPManager : public engine::Singleton<IAPManager> {
 public:
  using Rewarded = std::function<void(const std::string& productId)>;
  using Failed = std::function<void(int code)>;
  /// Where the player bought it, as the records number it.
  enum class Place { Store = 0, SalePopup = 9, HalloweenGift = 200 };

  /// `productId` is that of the phone's store; what is in no table of the game gives its goods by itself. Exactly one
  /// of the two is called, later; none where the player is still being asked to pay for the same thing. `onRewarded`
  /// gives the goods, so it must not depend on a screen that may be gone by then:
  ///
  ///     IAPManager::Instance().BuyProductID(row->ProductIdAndroid, [=](const auto&) {
  ///       CompletePurchase(*row, PackRewards(*row, StoreReasons(*row)));
  ///     });
  void BuyProductID(const std::string& productId, Rewarded onRewarded, Failed onFail = {}, Place place = Place::Store);

  /// The player has paid at least once.
  static bool IsIAPPurchasedUser();
  static float TotalPayment();
  static int TotalPurchaseTimes();
  /// A game without advertisements was bought.
  static bool NoAdsPurchased();

 private:
  std::set<std::string> asked_;
};

}  // namespace game
