#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/utils/TimeUtils.h"
#include "game/data/rows/ShopRows.h"
#include "game/player/profile/PurchaseModel.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/packs/PackTimes.h"

namespace game {

/// The shop's memory and its rules: what was bought, which packs are on sale, until when and at which price, and the
/// daily offers. Screens show what it answers and tell it of every purchase.
///
/// `now` is a local stamp.
class PurchaseProxy : public ModelProxy<PurchaseModel> {
 public:
  static constexpr const char* kName = "PurchaseProxy";

  /// Three sizes of one gift, by their keys. They open together.
  static constexpr const char* kGiftBundles[] = {"MiniBundle", "LuxuryBundle", "MegaBundle"};
  /// Packs with several prices.
  enum class ProductName { CommonPack, CommonPackIAA, StarterPack, GemBundle, EnergyBundle };

  PurchaseProxy();
  void OnRegister() override;

  // Records. What is changed in one is saved with Save

  /// Begins one where there is none. It stays in its place for good.
  PurchaseItemModel& GetPurchaseItemModel(const DRMergePurchaseItem& row);
  /// An unknown key is reported and gives a record that nobody keeps.
  PurchaseItemModel& GetPurchaseItemModel(std::string_view productKey);
  /// What it costs now: the price may rise with each purchase.
  float GetPrice(const DRMergePurchaseItem& row);
  /// Only CompletePurchase calls it.
  void OnPurchaseSuccess(const DRMergePurchaseItem& row);
  /// All prices of a pack have been bought as often as this one.
  void UnifiedData(std::string_view productKey);
  static bool HasPurchasedProduct(std::string_view productKey);
  /// For real money.
  static bool HasPurchasedAnyProduct();
  /// Energy can be bought anew on a new day. Screens that sell it call this before they look.
  void RefreshEnergySection();
  void ResetEnergey();
  void SavePurchase() { Save(); }

  // Times

  /// Seconds since the midnight that began the player's first day in the shop.
  int64_t GetSpecialOffersTime();
  /// A pack has come up by itself; none does for a while when the player comes home.
  void SetBackMainTime();

  // Packs

  static std::string GetProductName(ProductName name);
  /// Chooses the prices that the player sees. Once, at the start.
  void InitPackModel();
  void RefreshGroupByOpen(const std::string& productName);
  /// The product that a pack of several prices is sold as; "" where there is none.
  std::string GetNowProductKey(const std::string& productName) const;

  struct MergeItemsFilter {
    bool CheckRFM = true;
    std::vector<std::string> ExceptedRFM = {};  ///< names of packs whose price is for everybody
    std::function<bool(const DRMergePurchaseItem&)> AndOtherChecks = {};
  };
  using Groups = engine::OrderedMap<std::string, std::vector<const DRMergePurchaseItem*>>;
  /// What this player may see, by the name of the product, in the order of the table.
  static Groups GetPurchaseItems(const MergeItemsFilter& filter);

  static bool CheckConditionTypeInExcel(const DRMergePurchaseItem& row);
  /// Opens the pack if its time has come; true when it did, so that its dialog can greet the player.
  bool CheckIfFirstOpen(const DRMergePurchaseItem& row, int64_t now = TimeUtils::NowTimeStamp());
  /// The player has bought as many of it as are sold, for good or for now.
  bool HasAll(const DRMergePurchaseItem& row, int64_t now = TimeUtils::NowTimeStamp());
  bool CanPackerEnable(const DRMergePurchaseItem& row, int64_t now = TimeUtils::NowTimeStamp());
  /// Whether it is on sale now. False for an unknown key.
  bool PackerShow(std::string_view productKey, int64_t now = TimeUtils::NowTimeStamp());
  /// One of the three gift bundles is.
  bool IsSpecialOfferPackerEnable();
  /// Seconds until it closes; 0 or less when it is closed or never closes.
  int64_t GetCountDown(std::string_view productKey, int64_t now = TimeUtils::NowTimeStamp());
  /// None when it is closed or never closes.
  std::optional<PackWindow> GetOpenTime(std::string_view productKey, int64_t now = TimeUtils::NowTimeStamp());

  // Advertisements

  /// Decides anew whether features offer any. Screens that do call it when they open.
  void IsOpenAd();
  /// The last gift before the advertisements begin is gone.
  bool IsEndTimeLimit();

  // Daily offers

  /// The present ones, renewed when their time is over; none until the player has come far enough.
  const std::vector<DailyOffer>& RefreshDailyOffersItem();
  /// Nine new ones, among them those that must be there. Where there are not enough things, the old ones stay and the
  /// answer is false. `reclocking`: the next come after the full time in either case.
  bool ResetDailyOffers(bool reclocking, const std::vector<std::string>& mustHaveItemID = {});
  bool ModifyDailyOfferForGuide(const std::vector<std::string>& mustHaveItemID);
  /// An advertisement has paid for new ones.
  bool OnDailyOfferAdRewarded();
  int64_t GetDailyOffersRefreshLeftSeconds();
  /// Until an advertisement may pay for new ones.
  int64_t GetDailyOffersAdCountDown();
  /// None when it is not among them.
  DailyOffer FindInSellDailyOffer(std::string_view configID, std::string_view type = "3") const;

 private:
  explicit PurchaseProxy(bool returning);
  void MoveOldStamps();
  void ConvertSpecialOfferTimestamp();
  PurchaseItemModel& RecordOf(std::string_view productKey, int module);

  PurchaseItemModel unknown_;
};

/// The shop as the present player finds it.
inline PurchaseProxy& Shop() {
  return *ProxyManager::Get<PurchaseProxy>();
}

}  // namespace game
