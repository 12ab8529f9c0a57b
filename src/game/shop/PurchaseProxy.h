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

/// The shop's saved state and its rules: what was bought, which packs are on sale, until when and at which price, and
/// the daily offers. Screens ask it what to show, and report every purchase to it.
class PurchaseProxy : public ModelProxy<PurchaseModel> {
 public:
  static constexpr const char* kName = "PurchaseProxy";

  /// Keys of the three sizes of the gift bundle. They go on sale together.
  static constexpr const char* kGiftBundles[] = {"MiniBundle", "LuxuryBundle", "MegaBundle"};
  /// Packs with several prices.
  enum class ProductName { CommonPack, CommonPackIAA, StarterPack, GemBundle, EnergyBundle };

  PurchaseProxy();
  void OnRegister() override;

  // Records of purchases. Call SavePurchase() after changing one

  /// Returns the record of a product, and creates it if there is none. The reference stays valid.
  PurchaseItemModel& GetPurchaseItemModel(const DRMergePurchaseItem& row);
  /// An unknown key is logged as an error. The record returned for it isn't saved.
  PurchaseItemModel& GetPurchaseItemModel(std::string_view productKey);
  /// Returns the current price, which may rise with each purchase.
  float GetPrice(const DRMergePurchaseItem& row);
  /// Only CompletePurchase() calls this.
  void OnPurchaseSuccess(const DRMergePurchaseItem& row);
  /// Copies the record of this product to the other prices of its pack, so that they count as bought equally often.
  void UnifiedData(std::string_view productKey);
  static bool HasPurchasedProduct(std::string_view productKey);
  /// Whether the player has ever paid real money.
  static bool HasPurchasedAnyProduct();
  /// Lets the player buy energy again on a new day. Screens that sell it call this before they show it.
  void RefreshEnergySection();
  void ResetEnergey();
  void SavePurchase() { Save(); }

  // Times

  /// Seconds since the midnight that began the player's first day in the shop.
  int64_t GetSpecialOffersTime();
  /// Records that a pack was shown, so that none comes up by itself for a while.
  void SetBackMainTime();

  // Packs

  static std::string GetProductName(ProductName name);
  /// Chooses the prices that this player sees. Called once, when the game starts.
  void InitPackModel();
  void RefreshGroupByOpen(const std::string& productName);
  /// Returns the key under which a pack with several prices is sold to this player, or "" for other packs.
  std::string GetNowProductKey(const std::string& productName) const;

  struct MergeItemsFilter {
    bool CheckRFM = true;
    std::vector<std::string> ExceptedRFM = {};  ///< names of packs that are listed at every price
    std::function<bool(const DRMergePurchaseItem&)> AndOtherChecks = {};
  };
  using Groups = engine::OrderedMap<std::string, std::vector<const DRMergePurchaseItem*>>;
  /// Returns the products that this player may see, by product name, in the order of the table.
  static Groups GetPurchaseItems(const MergeItemsFilter& filter);

  static bool CheckConditionTypeInExcel(const DRMergePurchaseItem& row);
  /// Opens the pack if its time has come. Returns whether it did, so that its dialog can greet the player.
  bool CheckIfFirstOpen(const DRMergePurchaseItem& row, local_seconds now = TimeUtils::NowTimeStamp());
  /// Whether the player has bought as many as are sold, in total or at a time.
  bool HasAll(const DRMergePurchaseItem& row, local_seconds now = TimeUtils::NowTimeStamp());
  bool CanPackerEnable(const DRMergePurchaseItem& row, local_seconds now = TimeUtils::NowTimeStamp());
  /// Whether the pack is on sale now. False for an unknown key.
  bool PackerShow(std::string_view productKey, local_seconds now = TimeUtils::NowTimeStamp());
  /// Whether one of the three gift bundles is on sale.
  bool IsSpecialOfferPackerEnable();
  /// Seconds until the pack closes; 0 or less if it is closed or never closes.
  int64_t GetCountDown(std::string_view productKey, local_seconds now = TimeUtils::NowTimeStamp());
  /// Returns nullopt if the pack is closed or never closes.
  std::optional<PackWindow> GetOpenTime(std::string_view productKey, local_seconds now = TimeUtils::NowTimeStamp());

  // Advertisements

  /// Updates whether the game offers advertisements. Screens that offer them call this when they open.
  void IsOpenAd();
  /// Whether the limited gift is over, after which the advertisements begin.
  bool IsEndTimeLimit();

 private:
  explicit PurchaseProxy(bool returning);
  void MoveOldStamps();
  void ConvertSpecialOfferTimestamp();
  PurchaseItemModel& RecordOf(std::string_view productKey, int module);

  PurchaseItemModel unknown_;
};

/// Returns the shop of the current player.
inline PurchaseProxy& Shop() {
  return *ProxyManager::Get<PurchaseProxy>();
}

}  // namespace game
