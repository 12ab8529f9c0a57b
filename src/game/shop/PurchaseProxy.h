#pragma once

#include <string_view>
#include <utility>

#include "game/data/rows/ShopRows.h"
#include "game/player/profile/PurchaseModel.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/PurchaseItemBase.h"

namespace game {

/// The records of what the player has bought, and everything else that the shop saves. Call SavePurchase() after
/// changing a record.
///
/// PackSales knows which packs are on sale, PackPrices at which price, and DailyOffers what else is offered today.
class PurchaseProxy : public ModelProxy<PurchaseModel> {
 public:
  static constexpr const char* kName = "PurchaseProxy";

  PurchaseProxy();
  void OnRegister() override;

  /// Returns the record of a product, and creates it if there is none. The reference stays valid.
  PurchaseItemModel& GetPurchaseItemModel(const DRMergePurchaseItem& row);
  PurchaseItemModel& GetPurchaseItemModel(const DRPurchaseItemBase& row);
  /// An unknown key is logged as an error. The record returned for it isn't saved.
  PurchaseItemModel& GetPurchaseItemModel(std::string_view productKey);
  /// Returns the current price, which may rise with each purchase.
  float GetPrice(const DRMergePurchaseItem& row) const;
  /// Notes when the player first saw a product.
  void OnItemShown(const DRMergePurchaseItem& row);
  /// Returns the seconds since the player first saw a product, which is `now` if they haven't yet.
  int64_t GetItemShownTime(const DRMergePurchaseItem& row, local_seconds now = TimeUtils::NowTimeStamp());
  /// Only CompletePurchase() calls this.
  void OnPurchaseSuccess(const DRMergePurchaseItem& row);
  /// Keeps no history of prices, which belongs to the other table.
  void OnPurchaseSuccess(const DRPurchaseItemBase& row);
  /// Copies the record of this product to the other prices of its pack, so that they count as bought equally often.
  void UnifiedData(std::string_view productKey);
  static bool HasPurchasedProduct(std::string_view productKey);
  /// Whether the player has bought any product for money.
  static bool HasPurchasedAnyProduct();
  /// Moves the start of the player's first day in the shop to its midnight, once.
  void ConvertSpecialOfferTimestamp();
  /// Lets the player buy energy again on a new day. Screens that sell it call this before they show it.
  void RefreshEnergySection();
  void ResetEnergey();
  void SavePurchase() { Save(); }
  /// Returns when something began that this part saves. A start in the future becomes now, for good.
  template <class Kind>
  TimeUtils::Stamp<Kind> Corrected(TimeUtils::Stamp<Kind>& start) {
    const TimeUtils::Stamp<Kind> corrected = TimeUtils::Corrected(start);
    if (std::exchange(start, corrected) != corrected) Save();
    return corrected;
  }

 private:
  explicit PurchaseProxy(bool returning);
  void MoveOldStamps();
  /// Returns nullptr if the player has no record of the product.
  std::shared_ptr<PurchaseItemModel> FindRecord(std::string_view productKey) const;
  PurchaseItemModel& RecordOf(std::string_view productKey, int module);
  void Book(PurchaseItemModel& record, int priceType);

  PurchaseItemModel unknown_;
};

/// Returns the shop of the current player.
inline PurchaseProxy& Shop() {
  return *ProxyManager::Get<PurchaseProxy>();
}

}  // namespace game
