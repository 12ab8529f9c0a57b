#include "engine/store/SaveFile.h"
#include "engine/store/SaveHealth.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/StatusProxy.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr int kMax = std::numeric_limits<int>::max();

class ProfileTest : public PlayerTest {};

TEST_F(ProfileTest, ClampsBalancesToTheValidRange) {
  struct Case {
    int held, change, left, gained, spent;
  };
  for (const Case& one : {Case{10, 5, 15, 5, 0}, Case{10, -4, 6, 0, 4}, Case{10, -11, 0, 0, 10},
                          Case{kMax - 1, 5, kMax, 1, 0}, Case{0, -3, 0, 0, 0}}) {
    UserModel& model = User().Model();
    model = UserModel();
    model.CoinCount = model.DiamondCount = model.LiveCount = one.held;
    User().AddCoin(one.change, true, CoinTransferScene::Other);
    User().AddDiamond(one.change, {.exParam = "test"});
    User().AddLive(one.change);
    EXPECT_THAT((std::vector{model.CoinCount, model.DiamondCount, model.LiveCount}), testing::Each(one.left));
    EXPECT_THAT((std::vector{model.CoinGet, model.coin_get_acc, model.DiamondGet, model.diamond_get_acc}),
                testing::Each(one.gained));
    EXPECT_THAT((std::vector{model.CoinCost, model.coin_cost_acc, model.DiamondCost, model.diamond_cost_acc}),
                testing::Each(one.spent));
  }
}

TEST_F(ProfileTest, ReportsAndSavesWhatWasForgotten) {
  ProxyManager::Instance().ReportUnsaved();
  DataSavingHelper::FlushAll();
  User().Model().CoinCount = 123;
  for (int i = 0; i < 2; ++i) ProxyManager::Instance().ReportUnsaved();
  EXPECT_THAT(complaints_, ElementsAre(AllOf(HasSubstr("UserProxy"), HasSubstr("\"CoinCount\":123"))));
  DataSavingHelper::FlushAll();
  KillAndRestart();
  EXPECT_EQ(Coins(), 123);
}

TEST_F(ProfileTest, NotifiesListenersOfCoinChanges) {
  std::vector<int> coinChanges, passes;
  EventManager::Instance().AddEventListener(EventId::CoinsAdded,
                                            [&](engine::Args& args) { coinChanges.push_back(args.Get<int>(0, 0)); });
  PlayerHooks::Instance().PassTaskDone.Add([&](PassTask task, int count) {
    if (task == PassTask::GainCoins) passes.push_back(count);
  });
  const int& shown = Count(EventId::CoinsChanged);
  User().AddCoin(30, false, CoinTransferScene::FinishOrder, "order", 5);
  User().AddCoin(-8, true, CoinTransferScene::Task);
  User().AddCoin(-2, true, CoinTransferScene::SellMergeItem);
  EXPECT_THAT(coinChanges, ElementsAre(30, -2));
  EXPECT_THAT(passes, ElementsAre(30));
  EXPECT_EQ(shown, 2);
}

TEST_F(ProfileTest, SpendsNothingWhenShortOfDiamonds) {
  EXPECT_TRUE(User().UseDiamond(0, UseDiamondExtParameters()));
  EXPECT_FALSE(User().UseDiamond(51, UseDiamondExtParameters()));
  EXPECT_EQ(Gems(), 50);
  EXPECT_TRUE(User().UseDiamond(50, UseDiamondExtParameters()));
  EXPECT_EQ(Gems(), 0);
}

TEST_F(ProfileTest, FinishedTasksRaiseTheLevelOneByOne) {
  const int& rises = Count(EventId::MergeLevelChanged);
  User().AddFinishTask(7);
  EXPECT_FLOAT_EQ(User().GetExpProcess(), 0.4f);
  EXPECT_FALSE(User().IsUpgradeLevel());
  User().AddFinishTask(8);
  EXPECT_EQ(User().MergeLevel(), 2);
  EXPECT_EQ(User().Model().MergeExp, 19) << "the surplus experience stays";
  EXPECT_TRUE(User().Model().IsFinishExpTask);
  EXPECT_TRUE(User().IsUpgradeLevel());
  EXPECT_FALSE(User().IsUpgradeLevel()) << "each new level is shown once";
  for (int i = 0; i < 9; ++i) User().AddFinishTask(8);
  EXPECT_EQ(User().MergeLevel(), 6) << "the table has no higher level";
  EXPECT_EQ(rises, 5);
  EXPECT_THAT(User().Model().FinishTaskIDs, ElementsAre(7, 8));
}

TEST_F(ProfileTest, StoresEachGuideInItsOwnDigit) {
  User().CompleteNewUserGuide(0, 1, 100);
  User().CompleteNewUserGuide(0, 100, 1000);
  User().CompleteNewUserGuide(0, 1, 100);  // it is at 1 already
  EXPECT_EQ(User().Model().newUserGuideStatus, 101);
  EXPECT_TRUE(User().CheckNewUserGuideStatus(100, 100, 1000));
  EXPECT_TRUE(User().CheckNewUserGuideStatus(1, 1, 100));
}

TEST_F(ProfileTest, KeepsEachCharactersLook) {
  using enum ChangeSectionType;
  User().SetSkinPath(DressUp, 3, "dress/one");
  User().SetSkinPath(MakeUp, 0, "hair/one");
  User().SetSkinPath(MakeUp, 5, "necklace/one");
  User().SwitchCharacter(2);
  EXPECT_EQ(User().GetSkinPath(2, DressUp, 3), "");
  EXPECT_EQ(User().GetSkinPath(1, DressUp, 3), "dress/one");
  User().ClearSkinDataByType(1, 1, false);
  User().SwitchCharacter(1);
  EXPECT_EQ(User().GetSkinPath(1, MakeUp, 0), "");
  EXPECT_EQ(User().GetSkinPath(1, MakeUp, 5), "necklace/one") << "ornaments stay on";
  EXPECT_EQ(User().GetSkinPath(1, DressUp, 3), "dress/one");
  EXPECT_EQ(User().ClearSkinModelDataByType(User().LookOf(1), 0, true).Skin(DressUp, 3), "dress/one") << "no type";
  Restart();
  EXPECT_EQ(User().GetSkinPath(1, DressUp, 3), "dress/one");
}

TEST_F(ProfileTest, KeepsSavedCountersAcrossRestarts) {
  using enum SavedValues::Keys;
  StatusModel& status = ProxyManager::Get<StatusProxy>()->Model();
  status.OrderLuckyCountSave.Decrease("A2_05", 1);
  EXPECT_FALSE(status.OrderLuckyCountSave.Has("A2_05")) << "an unknown id is not added";
  status.OrderLuckyCountSave.Increase("A2_05", 2);
  status.OrderLuckyCountSave.Decrease("A2_05", 5);
  status.OrderCompleteSave.Increase("100024");
  status.CommonKeyValueSave.IncreaseSave(FirstSkyBubble, 2);
  status.CommonKeyValueSave.IncreaseSave(FirstSkyBubble, -1);
  status.CommonKeyValueSave.DecreaseSave(RefreshP101, 1);
  status.CommonKeyValueSave.SetSave(CommonPackAutoShowThisLogin, StatusProxy::RestartMark());
  const std::string mark = StatusProxy::RestartMark();
  Restart();
  const StatusModel& kept = ProxyManager::Get<StatusProxy>()->Model();
  EXPECT_FALSE(kept.OrderLuckyCountSave.Any("A2_05"));
  EXPECT_TRUE(kept.OrderCompleteSave.Any("100024"));
  EXPECT_EQ(kept.CommonKeyValueSave.GetInt(FirstSkyBubble), 2);
  EXPECT_EQ(kept.CommonKeyValueSave.GetInt(RefreshP101), 0);
  EXPECT_EQ(kept.CommonKeyValueSave.GetText(CommonPackAutoShowThisLogin), mark);
  EXPECT_NE(StatusProxy::RestartMark(), mark);
}

// ---- what is on the disk

TEST_F(ProfileTest, CrashLeavesAConsistentSave) {
  User().AddCoin(5, true, CoinTransferScene::Other);
  Wait(0.3);
  User().AddCoin(5, true, CoinTransferScene::Other);
  Power().AddPower(PowerSceneType::Other, 5, true);
  Wait(0.3);
  engine::Store::Instance().Flush();  // gives the writer time to finish
  User().AddCoin(5, true, CoinTransferScene::Other);
  Step();
  KillAndRestart();
  EXPECT_EQ(Coins(), 20);
  EXPECT_EQ(Energy(), 105);
}

// Older versions only saved whether the last new level still had a reward.
TEST_F(ProfileTest, KeepsTheRewardOfEachNewLevelUntilItIsAnswered) {
  DataSavingHelper::FlushAll();
  engine::Settings::Instance().SetString("UserProxy", R"({"MergeLevel":3,"HasLevelReward":true})");
  engine::Store::Instance().Flush();
  KillAndRestart();
  for (int i = 0; i < 2; ++i) User().AddFinishTask(8);
  for (const int level : {3, 4, 5}) {
    Restart();
    EXPECT_EQ(User().LevelWithReward(), level);
    User().AnswerLevelReward();
  }
  Restart();
  EXPECT_TRUE(User().NoLevelUpRewardToShow());
}

// The player may return to a newer program, which then needs this data.
TEST_F(ProfileTest, KeepsDataFromNewerVersions) {
  DataSavingHelper::FlushAll();
  engine::Settings& settings = engine::Settings::Instance();
  const std::string stars = R"(,"Stars":{"first":[1,2]}})";
  std::string text = engine::ToJson(User().Model());
  settings.SetString("UserProxy", text.replace(text.size() - 1, 1, stars));
  for (const char* version : {"SavedByVersion", "SavedByNewestVersion"}) settings.SetInt(version, 99999);
  engine::Store::Instance().Flush();
  for (int start = 0; start < 2; ++start) {
    KillAndRestart();
    EXPECT_TRUE(engine::SaveHealth::Instance().fromNewerVersion);
    User().AddCoin(5, true, CoinTransferScene::Other);
    engine::Store::Instance().Flush();
    EXPECT_THAT(engine::Settings::Instance().GetString("UserProxy"), testing::EndsWith(stars));
  }
  EXPECT_EQ(Coins(), 20);
  const engine::SavedGame kept = engine::SaveFile(saved_ / "game.sqlite.version-99999").Load();
  EXPECT_THAT(std::get<std::string>(kept.contents[0].at("UserProxy")), testing::HasSubstr(R"("CoinCount":10,)"));
}

TEST_F(ProfileTest, FrequentChangesDoNotDelaySaving) {
  const std::string before = engine::Settings::Instance().GetString("UserProxy");
  for (int i = 0; i < 10; ++i) {
    User().AddCoin(1, true, CoinTransferScene::Other);
    Wait(0.06);
  }
  EXPECT_NE(engine::Settings::Instance().GetString("UserProxy"), before);
}

TEST_F(ProfileTest, RecoversReadableDataFromFaultySaves) {
  struct Case {
    const char *saved, *complaint;
    int coins, diamonds;
  };
  const Case cases[] = {
      {R"({"CoinCount":700,"FromTheFuture":{"a":[1]}})", "", 700, 50},
      {R"({"CoinCount":"many","DiamondCount":8})", "CoinCount is not a whole number", 10, 8},
      {R"({"CoinCount":700,"Diamo)", "kept as UserProxy.unreadable", 10, 50},
      {R"([1,2])", "kept as UserProxy.unreadable", 10, 50},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.saved);
    Step();
    DataSavingHelper::FlushAll();
    engine::Settings::Instance().SetString("UserProxy", one.saved);
    engine::Settings::Instance().Remove("UserProxy.unreadable");
    complaints_.clear();
    engine::Store::Instance().Flush();
    KillAndRestart();
    EXPECT_EQ(Coins(), one.coins);
    EXPECT_EQ(Gems(), one.diamonds);
    if (*one.complaint) {
      EXPECT_THAT(complaints_, Contains(HasSubstr(one.complaint)));
      EXPECT_EQ(engine::Settings::Instance().GetString("UserProxy.unreadable"), one.saved);
    } else {
      EXPECT_THAT(complaints_, testing::IsEmpty());
    }
  }
}

}  // namespace
}  // namespace game
