#include "core/GameTest.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/rows/StartRows.h"
#include "game/shop/refill/MergeAddEnergyFreeDialog.h"

namespace game {
namespace {

namespace Common = DRCommonConfigHelper;
using testing::ElementsAre;
using testing::IsEmpty;

class CommonConfigTest : public GameTest {
 protected:
  void Load(const std::vector<DRCommonConfig>& rows) {
    LoadTable(rows);
    Step();
  }
};

template <class F>
std::string WhyNot(F read) {
  try {
    read();
  } catch (const framework::Error& error) {
    return error.what();
  }
  return "";
}

TEST_F(CommonConfigTest, OptionalValuesHaveDefaults) {
  std::vector<Properties> missing;
  DataTableUtils::RowMissing().Add([&](const Properties& row) { missing.push_back(row); });
  Load({{.Id = 60, .Data = "seven"}, {.Id = 61, .Data = " 8 "}, {.Id = 87, .Data = "10"}});
  EXPECT_EQ(Common::MustBubbleOrderNeedDiamond(), 5);
  EXPECT_EQ(Common::MustBubbleChessNeedDiamond(), 8);
  EXPECT_EQ(Common::StorageGuideLimitLevel(), 10);
  EXPECT_EQ(DataTableUtils::GetCommonConfigFloat(61, 0.5f), 8);
  EXPECT_THAT(complaints_, IsEmpty());

  EXPECT_EQ(Common::MustBubbleLevelDis(), 2);
  EXPECT_THAT(Common::SelectBoxFirstOpenConfigIds(), ElementsAre("WA1_05", "A3_05", "B2_09"));
  EXPECT_THAT(complaints_, ElementsAre("IsConfigNull Failed! Table: VXGame.DRCommonConfig, key: 59",
                                       "IsConfigNull Failed! Table: VXGame.DRCommonConfig, key: 78"));
  ASSERT_EQ(missing.size(), 2u);
  EXPECT_EQ(missing.back().Get("table_name"), "VXGame.DRCommonConfig");
  EXPECT_EQ(missing.back().Get("key"), "78");
}

TEST_F(CommonConfigTest, ListsSkipWhatIsEmpty) {
  Load({{.Id = 1, .Data = "3,,x,5"}, {.Id = 2, .Data = "a;b"}, {.Id = 3, .Data = "2024/1/31-2024/2/5"}});
  EXPECT_THAT(DataTableUtils::GetCommonConfigIntArray(1), ElementsAre(3, 0, 5));
  EXPECT_THAT(DataTableUtils::GetBigStringArray(2), ElementsAre("a", "b"));
  EXPECT_THAT(DataTableUtils::GetBigStringArray(4), IsEmpty());
  EXPECT_TRUE(DataTableUtils::ParseCommonConfigDateRange(3));
  EXPECT_THAT(complaints_, IsEmpty());
  EXPECT_FALSE(DataTableUtils::ParseCommonConfigDateRange(4));
}

TEST_F(CommonConfigTest, RequiredValuesMustExist) {
  EXPECT_EQ(WhyNot(Common::DoubleEnergyOpenLv), "missing table DRCommonConfig");
  Load({{.Id = 65, .Data = "x-0.5-10"},
        {.Id = 91, .Data = "3,2"},
        {.Id = 98, .Data = "80,120,6"},
        {.Id = 102, .Data = "12"},
        {.Id = 103, .Data = "9,2,4"}});
  EXPECT_EQ(Common::LuckyBubbleTimes(), 1) << "the only required value with a default";
  EXPECT_EQ(Common::LuckyBubbleRatio(), 0.5f);
  EXPECT_EQ(Common::LuckyBubbleGuarantee(), 10);
  EXPECT_EQ(Common::DDO_ItemLevelDiff(), 2);
  EXPECT_EQ(WhyNot(Common::DDO_ItemLevelDiffMin), "String2Int convert failed, s=");
  EXPECT_EQ(Common::DDO_OrderCostEnergy(), (Vector2Int{80, 120}));
  EXPECT_THAT(Common::DDO_DirectDoneOrderTriggerByLevel(), ElementsAre(9, 2, 4));
  EXPECT_EQ(Common::DoubleEnergyOpenLv(), 12);
  EXPECT_EQ(WhyNot(Common::LuckyBubbleOrderNeedDiamond), "table DRCommonConfig missing data, id=62");
}

TEST_F(CommonConfigTest, ParsesListsAndPairs) {
  Load({{.Id = 73, .Data = "1,1001;3,1003"},
        {.Id = 74, .Data = "1;2,x"},
        {.Id = 76, .Data = "100050,A2_09"},
        {.Id = 89, .Data = "word"}});
  EXPECT_EQ(Common::LuckyWheelFixedRewardConfigId(3), 1003);
  EXPECT_EQ(Common::LuckyWheelFixedRewardConfigId(2), -1);
  for (const int word : {1, 2}) EXPECT_EQ(Common::MergeSceneFlyVideoADWatchCountRewardConfigId(word), -1) << word;
  EXPECT_EQ(Common::BubbleUnlockNeedOrderId(), 100050);
  EXPECT_EQ(Common::BubbleUnlockNeedConfigId(), "A2_09");
  EXPECT_EQ(Common::ScissorUnlockNeedOrderId(), -1);
  EXPECT_EQ(Common::ScissorUnlockNeedConfigId(), "");
}

TEST_F(CommonConfigTest, OnlyLikelyPayersGetMoreFreeEnergy) {
  Load({{.Id = 58, .Data = "4"}});
  EXPECT_EQ(MergeAddEnergyFreeDialog::FreeEnergyLimitCount(), 1);
  CampaignHelper::Instance().OverWriteCampaign(CampaignHelper::ECampaign::CPP, true);
  EXPECT_EQ(MergeAddEnergyFreeDialog::FreeEnergyLimitCount(), 4);
}

}  // namespace
}  // namespace game
