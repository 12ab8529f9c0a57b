#include "game/analytics/events/SourceKeys.h"
#include "game/core/services/EventManager.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Processors.h"
#include "game/player/profile/StatusProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

using testing::IsEmpty;

/// A player at the counter, who has got something special.
class ToolScreensTest : public RoadTest {
 protected:
  void SetUp() override {
    Begin();
    GoToCounter();
  }

  static Board::Cell& At(int x, int y) { return *MainBoard::Instance().FindMergeSlot(x, y); }
  /// Beside the player's box, tapped twice.
  void Use(const std::string& configId) {
    const DRMergeItem& row = *ItemConfig::Get(configId);
    At(3, 4).itemStatus = MakeItem(row.ItemType, row.Level, MergeItemSource::Other, TDGetSourceKey::Other);
    MainBoard::Instance().Changed();
    hands_->Wait(0.5);
    hands_->Tap("Cell2_4");
    hands_->Tap("Cell3_4");
    hands_->Tap("Cell3_4");
    hands_->Wait(1);
  }
  static bool Has(const std::string& configId) {
    return !MainBoard::Instance().FindMovableItemsByConfigId(configId).empty();
  }
  static std::vector<std::string>& Offered() { return At(3, 4).itemStatus->selectItems; }
};

TEST_F(ToolScreensTest, OthersAreFreeOnceAndTheChoiceComes) {
  constexpr int kSecondRefresh = 10;
  const int gems = Gems();
  Use("P1_01");
  for (const int paid : {0, kSecondRefresh}) {
    const std::vector<std::string> before = Offered();
    hands_->Tap("claimBtn");
    hands_->Tap("claimBtn");
    hands_->Wait(0.5);
    EXPECT_EQ(Gems(), gems - paid) << "the second of two quick taps is for nothing";
    EXPECT_NE(Offered(), before);
    EXPECT_THAT(ProxyManager::Instance().Unsaved(), IsEmpty());
  }
  const std::string wish = Offered()[1];
  hands_->Tap("selectBtn[1]");
  hands_->Wait(1);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::PieceSelectorDialog));
  EXPECT_FALSE(Has("P1_01"));
  EXPECT_TRUE(Has(wish));
}

TEST_F(ToolScreensTest, WhoHasJustLearnedOfItGetsWhatHisGuestsWaitFor) {
  constexpr auto kLesson = "100051";
  ProxyManager::Get<StatusProxy>()->Model().OrderCompleteSave.Increase(kLesson);
  Use("P1_01");
  hands_->Tap("claimBtn");
  hands_->Wait(0.5);
  hands_->Tap("CloseBtn");
  hands_->Wait(0.5);
  hands_->Tap("Cell3_4");  // it has not forgotten
  hands_->Wait(1);
  hands_->Tap("selectBtn[0]");
  hands_->Wait(1);
  const std::vector<std::string> needed = BoardNeighbours::Instance().NeededItems();
  EXPECT_TRUE(std::any_of(needed.begin(), needed.end(), Has));
}

TEST_F(ToolScreensTest, FreeTapsBeginOnlyAfterAYes) {
  Use("R1_01");
  hands_->Tap("CloseBtn");
  hands_->Wait(0.5);
  EXPECT_TRUE(Has("R1_01"));
  hands_->Tap("Cell3_4");
  hands_->Wait(1);
  hands_->Tap("YesBtn");
  hands_->Wait(1);
  EXPECT_FALSE(Has("R1_01"));
  EXPECT_TRUE(Power().IsInInfinitePowerStatus());
}

TEST_F(ToolScreensTest, WhoTapsOnChoosesNothingByThat) {
  constexpr int kTaps = 6;
  for (const auto& [configId, button] : {std::pair{"P1_01", "selectBtn[1]"}, {"R1_01", "YesBtn"}}) {
    Use(configId);
    hands_->Tap("CloseBtn");
    hands_->Wait(0.5);
    hands_->Tap("Cell3_4");
    hands_->Await(button, 1);
    for (int i = 0; i < kTaps; ++i) {
      hands_->Tap(button);
      hands_->Wait(0.05);
    }
    hands_->Wait(1);
    EXPECT_TRUE(Has(configId));
    hands_->Tap("CloseBtn");
    hands_->Wait(0.5);
  }
}

TEST_F(ToolScreensTest, TheBarStartsAPressAndTakesThingsOutAgain) {
  Use("N1_01");
  At(3, 4).itemStatus->processingItemId = "A2_06";
  MainBoard::Instance().Changed();
  hands_->Wait(0.5);
  const int gems = Gems();
  hands_->Tap("StartButton");
  hands_->Wait(0.1);
  hands_->Tap("SkipButton");
  hands_->Wait(1);
  EXPECT_EQ(Gems(), gems) << "two quick taps begin it, and don't buy its end";
  EXPECT_EQ(Processors::GetProcessorState(*At(3, 4).itemStatus), Processors::ProcessorState::processing);
  hands_->Tap("ProcessingCancel");
  hands_->Wait(1);
  EXPECT_TRUE(Has("A2_06"));
  EXPECT_TRUE(Sees("EmptyText", 0));
}

TEST_F(ToolScreensTest, DoubleEnergyDoublesThePriceOfATap) {
  constexpr int kLevel = 7;
  const auto priceOfTap = [this] {
    const int energy = Energy();
    hands_->Tap("Cell3_3");
    return energy - Energy();
  };
  hands_->Tap("Cell3_3");
  EXPECT_FALSE(Sees("BtnEnter", 0)) << "beginners don't know it";
  EXPECT_EQ(priceOfTap(), 1);
  User().Model().MergeLevel = kLevel;
  User().Save();
  EventManager::Instance().NotifyEvent(EventId::MergeLevelChanged);
  for (const auto& [button, price] : {std::pair{"offBtn", 2}, {"onBtn", 1}}) {
    hands_->Tap("BtnEnter");
    hands_->Wait(0.5);
    hands_->Tap(button);
    hands_->Wait(0.5);
    hands_->Tap("CloseBtn");
    hands_->Wait(0.5);
    EXPECT_EQ(priceOfTap(), price);
    EXPECT_THAT(ProxyManager::Instance().Unsaved(), IsEmpty());
  }
}

}  // namespace
}  // namespace game
