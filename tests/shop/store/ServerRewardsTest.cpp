#include "game/shop/grants/IAPLocalProduct.h"
#include "game/shop/store/offers/DiamondAndBuyBtnContain.h"
#include "game/shop/store/products/ProductBadge.h"
#include "game/shop/thanks/PurchaseSuccessDialogExp.h"
#include "shop/store/StoreTest.h"

namespace game {
namespace {

IAPRewardsItem Counted(const char* type) {
  return {.type = type, .num = 2, .way = "count"};
}

TEST_F(StoreTest, ServerRewardsSayWhatTheyAreAndHowLongTheyLast) {
  const IAPRewardsItem lives{.type = "energy", .way = "time", .duration = 5400}, club{.way = "privilege"};
  EXPECT_EQ(lives.DurationTxt(), "1h30min");
  EXPECT_EQ(lives.DurationMinText(), "90 min of free hearts");
  EXPECT_TRUE(club.IsSubscriptReward());
  EXPECT_TRUE((IAPDataItemModel{.rewards = {club, lives}}.ContainLifeReward()));
  EXPECT_FALSE((IAPDataItemModel{.rewards = {club, Counted("energy")}}.ContainLifeReward()));
  for (const std::string_view key : IAPLocalProduct::KeyList()) EXPECT_TRUE(IAPLocalProduct::Find(key));
}

TEST_F(StoreTest, FewServerRewardsAreShownLarger) {
  const std::pair<std::vector<IAPRewardsItem>, float> cases[] = {
      {{Counted("diamond")}, 140},
      {{Counted("diamond"), Counted("coin")}, 100},
      {{Counted("diamond"), Counted("coin"), Counted("diamond"), Counted("coin")}, 54},
      {{Counted("diamond"), Counted("Bomb")}, 54}};
  int coinsChanged = 0;
  EventManager::Instance().AddEventListener(EventId::CoinsChanged, [&](engine::Args&) { ++coinsChanged; });
  for (const auto& [rewards, side] : cases) {
    coinsChanged = 0;
    PurchaseSuccessDialogExp::Open({.model = {.rewards = rewards}});
    hands_.Wait(1);
    const auto* dialog = UIExtension::GetUIForm<PurchaseSuccessDialogExp>();
    EXPECT_EQ(dialog->Object().GetComponentInChildren<PurchaseSuccessCellExp>()->Object().Place().Width(), side);
    hands_.Tap("ClaimBtn");
    hands_.Wait(3);
    EXPECT_GE(coinsChanged, 1) << "also without any coins";
    EXPECT_FALSE(UIExtension::HasUIForm<PurchaseSuccessDialogExp>());
  }
}

TEST_F(StoreTest, LabelsAndPairsOfButtonsAreLaidOut) {
  const auto badge = engine::SceneObject::Make("Badge");
  engine::Label& text = badge->AddChild("Text").Add<engine::Label>();
  const std::pair<const char*, const char*> labels[] = {
      {"Two\\nlines", "Two\nlines"}, {"241009", "No ads"}, {"200", "200"}};
  for (const auto& [more, shown] : labels) {
    ProductBadge::Show({.More = more}, *badge, text);
    EXPECT_EQ(text.Text(), shown);
  }
  auto pair = engine::SceneObject::Make("Buttons");
  for (const char* name : {"BuyButton", "ADButton"}) pair->AddChild(name);
  engine::Binder::Add<DiamondAndBuyBtnContain>(*pair).UpdateBtnState();
  EXPECT_EQ(pair->Child(0).Name(), "ADButton");
  EXPECT_EQ(pair->Child(1).Place().Width(), 145);
}

}  // namespace
}  // namespace game
