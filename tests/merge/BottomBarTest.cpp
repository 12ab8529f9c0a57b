#include "board/NewItem.h"
#include "engine/base/text/Format.h"
#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "engine/ui/graphics/Label.h"
#include "framework/outside/script/Script.h"
#include "game/ads/JLAdManager.h"
#include "game/data/FindRow.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/screens/bar/MergeMessagePanel.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Ids = std::vector<std::string>;

// A player at the counter who taps items and the bar below them.
class BottomBarTest : public RoadTest {
 protected:
  void Arrive(const std::map<std::string, std::string>& settings = {}) {
    Begin(settings);
    GoToCounter();
  }

  static Board::Cell& At(int x, int y) { return *MainBoard::Instance().FindMergeSlot(x, y); }
  static MergeStorageManager& Storage() { return MergeStorageManager::Instance(); }

  // Puts the item in the middle of the board and selects it.
  void Choose(const ItemRecord& item) {
    At(3, 3).itemStatus = item;
    MainBoard::Instance().Changed();
    hands_->Wait(0.5);
    hands_->Tap("Cell2_4");
    hands_->Tap("Cell3_3");
    hands_->Step(2);
  }
  static Ids Buttons() {
    Ids shown;
    for (const char* name : {"SellButton", "DeleteButton", "RevertButton", "OpenButton", "DiamondButton", "AdButton"}) {
      if (!engine::FindVisible(name).empty()) shown.push_back(name);
    }
    return shown;
  }
  static ItemRecord TiredBox() {
    constexpr int kCooldown = 240;
    const ItemRecord box = New("A1_01");
    box->boxClickTimes = BoxConfig::GetMergeBox(*box)->ClickCD;
    Cooldowns::StartCD(*box, kCooldown);
    return box;
  }
};

TEST_F(BottomBarTest, OffersTheRightButtonsForEachItem) {
  Arrive();
  const DRMergeItem* worthless = FindRow<DRMergeItem>([](const DRMergeItem& row) { return row.ForSale && !row.Price; });
  ASSERT_TRUE(worthless);
  const ItemRecord grey = New("A2_06");
  grey->itemMoveable = false;
  const struct {
    ItemRecord item;
    Ids buttons;
  } kCases[] = {
      {New("A2_06"), {"SellButton"}},
      {New(*worthless), {"DeleteButton"}},
      {New("M1_01"), {"OpenButton"}},
      {New("A1_01"), {}},
      {New("L2_01"), {}},  // a task needs it
      {grey, {}},
      {TiredBox(), {"DiamondButton", "AdButton"}},
  };
  for (const auto& [item, buttons] : kCases) {
    Choose(item);
    EXPECT_EQ(Buttons(), buttons) << ItemConfig::GetMergeItemStringId(*item);
  }
}

TEST_F(BottomBarTest, DoubleTapOnSellCountsOnce) {
  Arrive();
  Choose(New("A2_06"));
  hands_->Tap("SellButton");
  hands_->Wait(0.15);
  hands_->Tap("RevertButton");
  EXPECT_TRUE(At(3, 3).IsEmpty());

  hands_->Wait(0.5);
  hands_->Tap("RevertButton");
  hands_->Step(2);
  EXPECT_FALSE(At(3, 3).IsEmpty());
  EXPECT_EQ(engine::FindVisible("CoinCell/Text").at(0).object->Get<engine::Label>()->Text(), engine::ToText(Coins()))
      << "the counter waits for nothing, although the item was still in the air";
}

TEST_F(BottomBarTest, TapMeantForABubbleDoesNotSellWhatItLeaves) {
  Arrive();
  const ItemRecord bubble = New("A2_06");
  bubble->itemBubble = true;
  Cooldowns::StartCD(*bubble, 60);
  Choose(bubble);
  At(3, 3).itemStatus = New("A2_05");
  MainBoard::Instance().Changed();
  hands_->Step(2);
  hands_->Tap("SellButton");
  EXPECT_FALSE(At(3, 3).IsEmpty());
  hands_->Wait(0.5);
  hands_->Tap("SellButton");
  EXPECT_TRUE(At(3, 3).IsEmpty());
}

TEST_F(BottomBarTest, OnlyACompletedAdEndsABoxCooldown) {
  Arrive();
  JLAdManager::Instance().Rewarded().Load();
  ASSERT_TRUE(StepUntil([] { return JLAdManager::Instance().HasCachedAds(ADType::Reward); }));
  const ItemRecord box = TiredBox();
  Choose(box);
  framework::Script::Instance().Plan("Ads.reward", framework::Outcome::Fail());
  for (const bool seen : {false, true}) {
    hands_->Tap("AdButton");
    hands_->Wait(5);
    EXPECT_EQ(Cooldowns::IsItemCoolingDown(*box), !seen);
  }
}

TEST_F(BottomBarTest, OpenButtonOpensTheMagicHat) {
  Arrive();
  const ItemRecord hat = New("M1_01");
  Choose(hat);
  hands_->Tap("OpenButton");
  hands_->Step(2);
  EXPECT_TRUE(Cooldowns::IsItemCoolingDownRuntime(*hat));
  EXPECT_THAT(Buttons(), ElementsAre("DiamondButton"));
}

class BottomBarInTest : public BottomBarTest, public testing::WithParamInterface<const char*> {};

TEST_P(BottomBarInTest, AllTextsFit) {
  Arrive({{"language", GetParam()}});
  Choose(New("A2_06"));
  MergeMessagePanel& panel = *engine::World::Instance().FindByClass<MergeMessagePanel>();
  constexpr float kAir = 2.5f;
  Ids tooLong;
  const auto show = [&](const DRMergeItem& row, const ItemRecord& item) {
    panel.Show(item);
    hands_->Step();
    for (const engine::Label* label : panel.Object().GetBelow<engine::Label>()) {
      const engine::Vec2 text = label->TextSize(), room = label->Object().Place().Size();
      if (text.x <= room.x + kAir && text.y <= room.y + kAir) continue;
      tooLong.push_back(engine::Format("{0} {1}x{2} in {3}: {4}", row.ConfigId, text.x, text.y, room.y, label->Text()));
    }
  };
  for (const DRMergeItem* row : RequireTable<DRMergeItem>().All()) {
    const ItemRecord item = New(*row);
    show(*row, item);
    if (!BoxConfig::GetMergeBox(*item)) continue;
    Cooldowns::StartCD(*item, 60);
    show(*row, item);
  }
  EXPECT_THAT(tooLong, IsEmpty());
}
INSTANTIATE_TEST_SUITE_P(Languages, BottomBarInTest,
                         testing::Values("English", "Japanese", "German", "PortuguesePortugal", "Spanish", "Indonesian",
                                         "Russian", "Korean", "French", "Vietnamese", "Turkish", "ChineseTraditional"),
                         [](const auto& language) { return std::string(language.param); });

TEST_F(BottomBarTest, StorageReturnsItemsAndCanBeExpanded) {
  Arrive();
  const ItemRecord first = New("A2_01"), second = New("A2_02");
  for (const ItemRecord& item : {first, second}) {
    Choose(item);
    hands_->Drag("Cell3_3", "StorageButton");
    hands_->Wait(0.5);
  }
  EXPECT_THAT(Storage().GetAllCommonStorage(), ElementsAre(first, second));
  User().Model().DiamondCount = 8 + 12;
  hands_->Tap("StorageButton");
  hands_->Wait(1);
  for (const int places : {6, 7}) {
    hands_->Tap("PayBg");
    hands_->Step(2);
    EXPECT_EQ(Storage().CommonStorageSize(), places);
  }
  EXPECT_EQ(Gems(), 0);

  hands_->Tap("NormalItemTemplate[1]");
  EXPECT_THAT(Storage().GetAllCommonStorage(), ElementsAre(first));
  EXPECT_TRUE(StepUntil([] { return engine::FindVisible("MergeStorageDialog").empty(); }));
}

TEST_F(BottomBarTest, OpenStorageLosesTheItemsOfAnEventThatEnds) {
  Arrive();
  for (const char* item : {"N1_01", "A2_01"}) Storage().TryPutIntoStorage(New(item));
  hands_->Tap("StorageButton");
  hands_->Wait(1);
  ASSERT_EQ(engine::FindVisible("NormalBg").size(), 2u);
  Storage().RemoveActivityItems();
  MainBoard::Instance().Changed();
  hands_->Step();
  EXPECT_EQ(engine::FindVisible("NormalBg").size(), 1u);
}

TEST_F(BottomBarTest, FullBoardKeepsItemsInStorage) {
  Arrive();
  Choose(New("A2_01"));
  hands_->Drag("Cell3_3", "StorageButton");
  for (Board::Cell& cell : MainBoard::Instance().Cells()) cell.blocked = true;
  MainBoard::Instance().Changed();
  hands_->Tap("StorageButton");
  hands_->Wait(1);
  hands_->Tap("NormalItemTemplate[0]");
  hands_->Step(2);
  EXPECT_EQ(Storage().GetAllCommonStorage().size(), 1u);
  EXPECT_TRUE(Sees("TipText", 0));
}

TEST_F(BottomBarTest, StorageIsLockedUntilItsGuideOrLevel) {
  Arrive();
  BoardHooks::Instance().StorageGuideDone = [] { return false; };
  Choose(New("A2_01"));
  hands_->Drag("Cell3_3", "StorageButton");
  hands_->Tap("StorageButton");
  hands_->Wait(0.5);
  EXPECT_TRUE(Storage().GetAllCommonStorage().empty());
  EXPECT_TRUE(engine::FindVisible("MergeStorageDialog").empty());
  User().Model().MergeLevel = 9;
  hands_->Tap("StorageButton");
  EXPECT_TRUE(Sees("MergeStorageDialog", 1));
}

TEST_F(BottomBarTest, StorageShowsToolsForPlayersOfEarlyVersions) {
  Arrive();
  engine::Preferences::Instance().SetString("ActivateVersion", "1.9.9");
  constexpr int kTool = MergeItemType::Mirror;
  Choose(New(*ItemConfig::GetMergeItem(kTool, ItemConfig::GetMaxLevel(kTool))));
  hands_->Drag("Cell3_3", "StorageButton");
  hands_->Tap("StorageButton");
  hands_->Wait(1);
  hands_->Tap("SpecialItemTab");
  hands_->Step(2);
  EXPECT_EQ(engine::FindVisible("QuestionText").size(), 2u) << "the player owns one of three tools";
}

}  // namespace
}  // namespace game
