#include "core/GameTest.h"
#include "game/orders/OrderTerms.h"

namespace game {
namespace {

using namespace OrderTerms;

class OrderTermsTest : public GameTest {};

TEST_F(OrderTermsTest, RecognisesDynamicOrders) {
  EXPECT_TRUE(IsDynamicOrder(""));
  EXPECT_TRUE(IsDynamicOrder("AUTO"));
  EXPECT_FALSE(IsDynamicOrder("auto1"));
  EXPECT_TRUE(IsOrderReady({.NeedItemsStr = "A2_03"}));
  EXPECT_EQ(GetNeedItemString({.NeedItemsStr = "A2_03"}), "A2_03");
  EXPECT_EQ(GetRewardCoin({.RewardCoin = 0}), 0);
}

TEST_F(OrderTermsTest, WritesOrdersWithoutQuotationMarks) {
  const std::string text = GetDRMergeOrderJson({.Id = 5, .NeedItemsStr = "A2_03,B1"});
  EXPECT_TRUE(text.starts_with("{Id:5,OrderId:0,OrderType:0,OrderGap:NULL,")) << text;
  EXPECT_NE(text.find(",NeedItemsStr:A2_03,B1,"), text.npos) << text;
}

}  // namespace
}  // namespace game
