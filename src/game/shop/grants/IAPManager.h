#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <utility>

#include "engine/base/run/PerRun.h"

namespace game {

class PaymentReport;

/// Payments with real money.
class IAPManager : public engine::Singleton<IAPManager> {
 public:
  using Rewarded = std::function<void(const std::string& productId)>;
  using Failed = std::function<void(int code)>;
  /// Where the player has bought something. Analytics uses these numbers.
  enum class Place { Store = 0, SalePopup = 9, HalloweenGift = 200 };

  /// Products that one room sells for money. The store may answer when the page that sold one has closed, or only after
  /// the next start of the game. That is why the room registers its products when the game starts.
  struct ProductGroup {
    /// Whether the player owns the product already, so that paying again would give nothing.
    std::function<bool(const std::string& productId)> isOwned;
    /// Grants the product and counts the purchase, in one step.
    Rewarded give;
  };
  void AddProductGroup(const std::string& name, ProductGroup group) { groups_[name] = std::move(group); }
  /// The products of the shop's table are the group without a name.
  bool IsOwned(const std::string& productId, const std::string& group = "") const;

  struct Sale {
    std::string group = "";
    Rewarded give = nullptr;  ///< replaces the group's `give`, for a page that has more to show
    Failed refused = nullptr;
    Place place = Place::Store;
  };
  /// Asks the player to pay. `productId` is the one in the phone's store. Later, it is granted or `refused` is
  /// called, exactly once. An IAPLocalProduct grants its contents itself.
  ///
  /// If the player owns the product, or is still being asked to pay for it, they are told so and pay nothing.
  ///
  /// `give` must not depend on a screen that may be gone by then:
  ///
  ///     IAPManager::Instance().BuyProductID(row->ProductIdAndroid, {.give = [=](const auto&) {
  ///       RewardDialog::Open(CompletePurchase(*row, PackRewards(*row, StoreReasons(*row))));
  ///     }});
  void BuyProductID(const std::string& productId, Sale sale);
  /// Whether the store has yet to answer a payment for `group`. Until then, the room that sells it must keep what the
  /// player is paying for.
  static bool IsPaymentPending(const std::string& group);
  /// Grants what was paid for while the game was closed. If the store can't tell yet, or the tables don't have the
  /// product at the moment, the payment is kept until the next call.
  void FinishPendingPayments();

 private:
  void Give(const std::string& productId, const Sale& sale) const;
  void TakePayment(const std::string& productId, const Sale& sale, const PaymentReport& report) const;

  std::map<std::string, ProductGroup> groups_;
  std::set<std::string> requested_;  ///< products that the store was asked about since the game was started
};

}  // namespace game
