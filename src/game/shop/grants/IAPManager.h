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
  /// Where the player bought it, as the records number it.
  enum class Place { Store = 0, SalePopup = 9, HalloweenGift = 200 };

  /// Something that money buys. The store may answer when the page that sold it is gone, or only after the next start
  /// of the game: so the room that sells it makes it known when the game starts.
  struct Ware {
    /// Whoever pays again would get nothing for it.
    std::function<bool(const std::string& productId)> isOwned;
    /// Gives it and counts the purchase, in one step.
    Rewarded give;
  };
  void AddWare(const std::string& name, Ware ware) { wares_[name] = std::move(ware); }
  /// What a row of the shop holds is a ware without a name.
  bool IsOwned(const std::string& productId, const std::string& ware = "") const;

  struct Sale {
    std::string ware = "";
    Rewarded give = nullptr;  ///< in place of the ware's own way, for a page that has more to show
    Failed refused = nullptr;
    Place place = Place::Store;
  };
  /// Asks for the money. `productId` is that of the phone's store; what is in no table of the game gives its goods by
  /// itself. The ware is given, or `refused` called, exactly once, later. Who has it already is told so, and pays
  /// nothing; nor does who is still being asked to pay for the same thing. `give` must not depend on a screen that may
  /// be gone by then:
  ///
  ///     IAPManager::Instance().BuyProductID(row->ProductIdAndroid, {.give = [=](const auto&) {
  ///       CompletePurchase(*row, PackRewards(*row, StoreReasons(*row)));
  ///     }});
  void BuyProductID(const std::string& productId, Sale sale);
  /// The store has not answered yet: the room that sells it keeps what the player is paying for until then.
  static bool IsBeingPaid(const std::string& ware);
  /// Gives what was paid for when the game was no longer there to hear it. What nobody can tell yet, or what is in no
  /// table just now, waits until it is asked again.
  void GiveWhatWasLeft();

 private:
  void Give(const std::string& productId, const Sale& sale) const;
  void TakePayment(const std::string& productId, const Sale& sale, const PaymentReport& report) const;

  std::map<std::string, Ware> wares_;
  std::set<std::string> asked_;  ///< in this run
};

}  // namespace game
