#pragma once

#include "game/data/DataTableUtils.h"
#include "game/data/rows/ShopRows.h"
#include "game/player/profile/StatusProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/Grants.h"
#include "player/PlayerTest.h"

namespace game {

/// A player at merge level 5 and a shop with a few products, on a day in March. Items for the board are only counted.
class ShopTest : public PlayerTest {
 protected:
  static constexpr sys_seconds kNow{std::chrono::seconds(1'772'625'600)};
  static constexpr int64_t kHour = 3600, kDay = 24 * kHour;

  explicit ShopTest(std::vector<DRMergePurchaseItem> products, std::function<void()> prepare = {},
                    std::vector<DRCommonConfig> config = {})
      : PlayerTest(
            [products = Numbered(std::move(products)), prepare = std::move(prepare)] {
              engine::Clock::Instance().AdvanceOnlyInSteps();
              engine::Clock::Instance().SetUnixMs(kNow);
              LoadTable(products);
              ProxyManager::Instance().Register<PurchaseProxy>();
              if (prepare) prepare();
            },
            std::move(config)) {
    PlayerHooks::Instance().AddOrderReward = [this](const ItemGift& gift) {
      things_.emplace_back(gift.configId, gift.count);
    };
    User().Model().MergeLevel = 5;
    User().Save();
  }

  static const DRMergePurchaseItem& Row(const char* key) { return *DataTableUtils::GetPurchaseItem(key); }
  static PurchaseItemModel& Record(const char* key) { return Shop().GetPurchaseItemModel(key); }

  std::vector<std::pair<std::string, int>> things_;

 private:
  static std::vector<DRMergePurchaseItem> Numbered(std::vector<DRMergePurchaseItem> products) {
    for (size_t i = 0; i < products.size(); ++i) {
      products[i].Id = static_cast<int>(i) + 1;
      if (products[i].ProductName.empty()) products[i].ProductName = products[i].ProductKey;
      if (products[i].ConditionType == 0) {
        products[i].ConditionType = 1;
        products[i].ConditionData = "1";
      }
    }
    return products;
  }
};

}  // namespace game
