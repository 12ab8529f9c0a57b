#include "game/shop/grants/IAPLocalProduct.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/ItemManager.h"
#include "game/shop/thanks/PurchaseSuccessDialog.h"
#include "game/shop/thanks/PurchaseSuccessItemType.h"

namespace game {
namespace {

constexpr IAPLocalProduct kProducts[] = {
    {"quenby.new.players.gift1_1", 2000, 7, 7, 7, 7, 0.99f, 30.99f, 1800},
    {"quenby.new.players.gift2_v1_99", 2000, 2, 2, 2, 2, 1.99f, 30.99f, 1800},
};

}  // namespace

const IAPLocalProduct* IAPLocalProduct::Find(std::string_view productId) {
  const auto found = std::find_if(std::begin(kProducts), std::end(kProducts),
                                  [=](const IAPLocalProduct& product) { return product.ProductId == productId; });
  return found == std::end(kProducts) ? nullptr : found;
}

std::vector<std::string_view> IAPLocalProduct::KeyList() {
  std::vector<std::string_view> keys;
  for (const IAPLocalProduct& product : kProducts) keys.push_back(product.ProductId);
  return keys;
}

void IAPLocalProduct::Grant(std::string_view source) const {
  User().AddDiamond(DiamondCount, {.exParam = "iap"});
  TLog::DiamondGain(source, DiamondCount, Facts::Instance().Number("match_level"), User().Model().ChapterID);
  const std::pair<PurchaseSuccessItemType, int> goods[] = {{PurchaseSuccessItemType::Bomb, BombNum},
                                                           {PurchaseSuccessItemType::ColorBomb, ColorBombNum},
                                                           {PurchaseSuccessItemType::Lollipop, HorizontalBombNum},
                                                           {PurchaseSuccessItemType::Switch, VerticalBombNum},
                                                           {PurchaseSuccessItemType::FreeLives, LiveNoConsumeDuration}};
  for (const auto& [item, count] : goods) {
    ItemManager::GetReward({static_cast<int>(item), count}, std::string(source));
  }
  PurchaseSuccessDialog::Open({.DiamondNum = DiamondCount,
                               .BombNum = BombNum,
                               .HorizontalBombNum = HorizontalBombNum,
                               .VerticalBombNum = VerticalBombNum,
                               .ColorBombNum = ColorBombNum,
                               .LiveNoConsumeTime = static_cast<float>(LiveNoConsumeDuration)});
}

}  // namespace game
