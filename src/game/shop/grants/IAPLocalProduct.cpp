#include "game/shop/grants/IAPLocalProduct.h"

#include <algorithm>
#include <iterator>

#include "game/core/LocalText.h"
#include "game/core/StandIn.h"
#include "game/player/rewards/ItemManager.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr IAPLocalProduct kProducts[] = {
    {"quenby.new.players.gift1_1", 2000, 7, 7, 7, 7, 0.99f, 30.99f, 1800},
    {"quenby.new.players.gift2_v1_99", 2000, 2, 2, 2, 2, 1.99f, 30.99f, 1800},
};

/// As the server numbers them.
enum Item { Diamonds = 2, Lollipop = 4, Bomb, Switch, ColorBomb, FreeLives = 101 };

}  // namespace

const IAPLocalProduct* IAPLocalProduct::Find(std::string_view productId) {
  const auto found = std::find_if(std::begin(kProducts), std::end(kProducts),
                                  [=](const IAPLocalProduct& product) { return product.ProductId == productId; });
  return found == std::end(kProducts) ? nullptr : found;
}

void IAPLocalProduct::Grant(std::string_view source) const {
  constexpr auto kAllYours = "8000301";
  const std::vector<ServerItemData> goods = {{Diamonds, DiamondCount},  {Bomb, BombNum},
                                             {ColorBomb, ColorBombNum}, {Lollipop, HorizontalBombNum},
                                             {Switch, VerticalBombNum}, {FreeLives, LiveNoConsumeDuration}};
  for (const ServerItemData& item : goods) ItemManager::GetReward(item, std::string(source));
  // The dialog that thanks for such a purchase
  StandIn();
  UIManager::PopRewards({.title = LocalText(kAllYours), .rewards = goods}, true);
}

}  // namespace game
