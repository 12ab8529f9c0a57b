#include <gmock/gmock.h>

#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/graphics/Label.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/core/testing/TestConfig.h"
#include "game/data/FindRow.h"
#include "game/debug/board/BoardActions.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/LevelStrategyManager.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionInfoDialog.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "player/Belongings.h"
#include "support/HttpServer.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class DeskTest : public RoadTest {
 protected:
  // Opens the screen if it is closed, enters the text and presses the button.
  void Do(int form, const std::string& text, const std::string& button) {
    if (!UIExtension::HasUIForm(form)) UIExtension::OpenUIForm(form);
    hands_->Wait(0.5);
    FieldOf(form).SetText(text);
    auto& tapped = *UIExtension::GetUIForm(form)->Object().FindInChildren(button)->Get<engine::Button>();
    engine::TryOrLog("a tap", [&] { tapped.Click(); });
    hands_->Wait(1);
  }
  void Say(const std::string& command) { Do(UIFormType::DebugDialog, command, "ParseCommandWithParmBtn"); }
  void Press(const std::string& button, const std::string& text = "") { Do(UIFormType::DebugDialog, text, button); }
  void AtCounter(const std::string& button, const std::string& text = "") {
    Do(UIFormType::MergeDebugDialog, text, button);
  }
  static engine::InputField& FieldOf(int form) {
    return *UIExtension::GetUIForm(form)->Object().GetComponentInChildren<engine::InputField>();
  }
  static std::string TextOf(const std::string& label) {
    return engine::World::Instance().FindByName(label)->Get<engine::Label>()->Text();
  }
};

TEST_F(DeskTest, TestersCanGiveThemselvesCoinsAndClothes) {
  Begin({{"test", "1"}});
  GoHome();
  hands_->Tap("TestButton");
  const int before = Coins();
  Say("addcoin:500:xyz");
  EXPECT_EQ(Coins(), before + 500);
  EXPECT_THAT(DebugLogHelper::GetLogCommond(), Contains(HasSubstr("增加500金币")));
  Press("OnClickAddCoinBtn", "20");
  Press("OnClickAddCoinBtn", "many");
  EXPECT_EQ(Coins(), before + 520);
  constexpr int kNeedsData = UIFormType::CharacterCharmDialog;
  Press("OpenDialogBtn", engine::ToText(kNeedsData));
  EXPECT_TRUE(UIExtension::HasUIForm(kNeedsData));
  UIExtension::CloseUIForm(kNeedsData);
  EXPECT_THAT(complaints_, IsEmpty());
  Say("addcoin:many");
  EXPECT_EQ(Coins(), before + 520);
  EXPECT_EQ(complaints_.size(), 1u);

  Say("character:23");
  Say("wardrobe:0:1");
  Say("charm:23:7");
  EXPECT_TRUE(WardrobeManager::IsUnlockCharacters(23));
  EXPECT_FALSE(WardrobeManager::IsUnlockCharacters(24));
  const int charm = WardrobeManager::GetCharacterCharm(23), item = All<DRWardrobe>().front()->Id;
  EXPECT_GT(charm, 7) << "the clothes add charm, too";
  Say("delwardrobe:" + engine::ToText(item));
  EXPECT_FALSE(WardrobeManager::HasWardrobeId(item));

  Press("SetMediaSourceBtn", "x_CPP");
  EXPECT_TRUE(CampaignHelper::Instance().IsCppUser());
  Say("activateversion:2.0.10");
  EXPECT_EQ(engine::Preferences::Instance().GetString("ActivateVersion").find("2.0.1"), std::string::npos);
  EXPECT_EQ(complaints_.size(), 2u);
  Say("autochapter");
  UIExtension::OpenUIForm(UIFormType::TaskFeedback);
  hands_->Wait(0.5);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::TaskFeedback));
}

TEST_F(DeskTest, ShowsOnlyTheEndOfANewToken) {
  const HttpServer server([](const HttpServer::Request& request) {
    const bool asks = request.body.find("phone7") != request.body.npos;
    return HttpServer::Answer{.headers = asks ? "Set-Cookie: auth_token=\"0123456789abcdef\"; Path=/\r\n" : ""};
  });
  Begin({{"test", "1"}, {"accounts", server.Address()}});
  GoHome();
  Press("ReCreateAuthorTokenBtn", "phone7");
  ASSERT_TRUE(Sees("GlobalToast/Plate/Text"));
  EXPECT_EQ(engine::FindVisible("GlobalToast/Plate/Text")[0].object->Get<engine::Label>()->Text(),
            "cookie = ************cdef");
}

// Otherwise only a server can do this.
TEST_F(DeskTest, TestersMakeALevelHard) {
  using namespace LevelStrategyManager;
  Begin({{"test", "1"}});
  GoHome();
  const int level = LevelConfigManager::GetMapLevel(PuzzleMatchManager::CurrentLevel());
  for (const int position : {2, 0, 1}) {
    Press("MakeLevelHardBtn", std::to_string(position));
    EXPECT_EQ(GetPosition(level), position);
    EXPECT_EQ(GetLevelMode(level, true), position > 0 ? LevelMode::Hard : LevelMode::Normal);
  }
}

// This includes the very first story, before anything is loaded. Actions that need a player have to wait.
TEST_F(DeskTest, TestersCanSkipAStory) {
  Begin({{"test", "1"}});
  ASSERT_TRUE(Sees("PlayButton"));
  hands_->Tap("PlayButton");
  ASSERT_TRUE(Sees("TestButton"));
  hands_->Wait(1);
  hands_->Tap("TestButton");
  hands_->Wait(1);
  for (const char* button : {"Add10000CoinBtn", "closegamepassBtn", "cleangamepassexpBtn"}) Press(button);
  Say("addcoin:5");
  Press("SkipStoryBtn");
  EXPECT_TRUE(Sees("ThreeMatchBtn"));
  EXPECT_THAT(complaints_, IsEmpty());
}

TEST_F(DeskTest, TestersCanJumpToAnyChapter) {
  constexpr int kThird = 30003;
  Begin({{"test", "1"}});
  GoHome();
  const size_t tasks = User().Model().FinishTaskIDs.size();
  Press("OnClickRemoveOneTaskBtn");
  EXPECT_EQ(User().Model().FinishTaskIDs.size(), tasks + 1);
  Press("SetTaskListGroupIDBtn", "1");
  EXPECT_EQ(TextOf("taskID"), "1") << "the open desk follows what its buttons change";
  const int level = User().MergeLevel();
  User().SetSceneStatus(SceneStatus::Story);
  Press("SiwtchChapterIDBtn", engine::ToText(kThird));
  hands_->Wait(3);
  EXPECT_EQ(User().Model().ChapterID, kThird);
  EXPECT_EQ(User().Model().status, SceneStatus::DressUp) << "the next start would lead into a story again";
  EXPECT_FALSE(DressUpManager::Instance().CurrentTaskList().empty());
  EXPECT_EQ(TextOf("ChapterName"), "Two Hundred and Twelve");
  for (const char* button : {"SiwtchChapterIDBtn", "SetMergeLevelBtn"}) Press(button, "5000");
  EXPECT_EQ(User().Model().ChapterID, kThird);
  EXPECT_EQ(User().MergeLevel(), level);
  Press("OnClickUnlockChapterBtn", "5000");
  EXPECT_GT(User().Model().FinishTaskIDs.size(), 70u)
      << "without such a chapter, the tasks of all of them are finished";
  EXPECT_THAT(complaints_, IsEmpty());
}

TEST_F(DeskTest, TestersCanStartTheCatEvent) {
  Begin({{"test", "1"}});
  GoToCounter();
  Say("opencat");
  const CatFeedProxy& cats = *ProxyManager::Get<CatFeedProxy>();
  const auto pile = [&] { return cats.Model().storedItems.size(); };
  const std::pair<const char*, size_t> texts[] = {{"", 10}, {"CAT_02-3", 13}, {"CAT_01", 14}, {"SKI_01", 14}};
  for (const auto& [text, count] : texts) {
    AtCounter("CreateCatFoodMergeItemBtn", text);
    EXPECT_EQ(pile(), count) << text;
  }
  UIExtension::CloseUIForm(UIFormType::DebugDialog);
  ActivityManager::Instance().UpdateProcess();
  EXPECT_TRUE(cats.IsRunning()) << "the calendar doesn't end an event that a tester has started";
  EXPECT_GT(ActivityManager::Instance().SecondsLeft(cats.ActivityName()), TimeUtils::DaySeconds);
  hands_->ShiftClock(48);
  hands_->Wait(2);
  EXPECT_FALSE(cats.IsRunning());
}

TEST_F(DeskTest, CommandsApplyToTheRunningPass) {
  Begin({{"test", "1"}});
  GoToCounter();
  Press("SetMergeLevelBtn", "28");
  hands_->Wait(2);
  ASSERT_TRUE(LanternPass().HasStarted());
  Say("gamepassexp:1000");
  EXPECT_GT(LanternPass().Levels().GetReachedLevel(), 1);
  Say("closegamepass");
  EXPECT_FALSE(LanternPass().HasStarted());
}

TEST_F(DeskTest, TappingAnItemsIdPutsItOnTheBoard) {
  Begin({{"test", "1"}});
  GoToCounter();
  AtCounter("ClearBoardBtn");
  UIExtension::CloseUIForm(UIFormType::MergeDebugDialog);
  TestConfig::IsShowOrderDebugInfo.Set(true);
  UIExtension::OpenUIForm<CollectionInfoDialog>(CollectionInfoDialog::Sample());
  hands_->Wait(1);
  hands_->Tap("txtDebugInfo");
  hands_->Wait(1);
  EXPECT_EQ(MainBoard::Instance().FindMovableItemsByConfigId("A2_01").size(), 1u);
  EXPECT_FALSE(UIExtension::HasUIForm<CollectionInfoDialog>());
}

TEST_F(DeskTest, ClearingTheDataStartsANewGame) {
  Begin({{"test", "1"}});
  GoHome();
  Begin({{"test", "1"}});
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  UIExtension::OpenUIForm(UIFormType::DebugDialog);
  hands_->Wait(1);
  UIExtension::GetUIForm(UIFormType::DebugDialog)
      ->Object()
      .FindInChildren("ClearCacheDataBtn")
      ->Get<engine::Button>()
      ->Click();
  app_->Step();
  EXPECT_TRUE(app_->Ended());
  Begin();
  EXPECT_TRUE(Sees("PlayButton"));
}

TEST_F(DeskTest, TheTestCounterLeavesABoardOutOfSightAlone) {
  Begin({{"test", "1"}});
  GoHome();
  const size_t empty = MainBoard::Instance().FindEmptySlots().size();
  for (const auto actions : {BoardActions::Items, BoardActions::Orders, BoardActions::Board}) {
    for (const TesterAction& action : actions()) AtCounter(std::string(action.name) + "Btn");
  }
  EXPECT_EQ(MainBoard::Instance().FindEmptySlots().size(), empty);
}

TEST_F(DeskTest, TestersCanArrangeTheBoardAndOrders) {
  Begin({{"test", "1"}});
  GoToCounter();
  Board& board = MainBoard::Instance();
  AtCounter("CreateTestEnvBtn", "mb;A2_05,A2_05|B2_04;A2_05");
  EXPECT_EQ(board.FindMovableItemsByConfigId("A2_05").size(), 1u);
  const MergeOrderProxy::Rows shown = Orders().Line().LastShowOrders();
  const auto asksFor = [&](const MergeOrderProxy::ConfigIds& needs) {
    return std::any_of(shown.begin(), shown.end(),
                       [&](const DRMergeOrder* order) { return MergeOrderProxy::NeedsOf(*order) == needs; });
  };
  EXPECT_TRUE(asksFor({"A2_05", "A2_05"}));
  EXPECT_TRUE(asksFor({"B2_04"}));

  AtCounter("CreateCustomOrderBtn");
  EXPECT_EQ(FieldOf(UIFormType::MergeDebugDialog).Text(), "A2_01,A2_02|B2_01,B2_02");
  AtCounter("CreateCustomOrderBtn", "A2_03||nonsense|B2_03,nonsense");
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::MergeDebugDialog));
  EXPECT_EQ(Orders().lstAddOrders.size(), 3u) << "each part that is not empty has its own order id";

  AtCounter("ClearBoardBtn");
  EXPECT_EQ(board.FindEmptySlots().size(), 63u);
  AtCounter("CreateMergeItemBtn", "A2_03,A1_02,nonsense,A2_01");
  AtCounter("OnClickSortMergeItemBtn");
  const auto at = [&](int x, int y) {
    return ItemConfig::GetMergeItemStringId(*board.FindMergeSlot(x, y)->itemStatus);
  };
  EXPECT_THAT((std::vector{at(0, 8), at(0, 0), at(1, 0)}), ElementsAre("A1_02", "A2_01", "A2_03"));
  AtCounter("delAllBtn", "i3");
  EXPECT_TRUE(board.FindMovableItemsByConfigId("A2_03").empty());
  EXPECT_EQ(board.FindMovableItemsByConfigId("A2_01").size(), 1u);
  AtCounter("ResetMergeGameBtn");
  EXPECT_FALSE(engine::FindVisible("LockedByLevel").empty()) << "a reset board shows its locks again";
  UIExtension::OpenUIForm(UIFormType::MergeDebugDialog);
  hands_->Wait(0.5);
  for (const char* button : {"ClearBoardBtn", "ResetMergeGameBtn"}) {
    hands_->Tap(button);
    hands_->Step();
  }
  EXPECT_FALSE(engine::FindVisible("LockedByLevel").empty()) << "also while stars fly to them";
}

}  // namespace
}  // namespace game
