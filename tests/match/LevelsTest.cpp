#include "engine/base/files/Digest.h"
#include "engine/base/files/Files.h"
#include "engine/base/files/Zip.h"
#include "engine/net/Network.h"
#include "engine/store/Preferences.h"
#include "game/core/net/NetManager.h"
#include "game/core/net/ServerTime.h"
#include "game/match/boosters/CPPUserLayerManager.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/LevelStrategyManager.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "player/PlayerTest.h"
#include "support/HttpServer.h"

namespace game {
namespace {

using testing::Contains;
using testing::HasSubstr;

class LevelsTest : public PlayerTest {
 protected:
  LevelsTest()
      : PlayerTest([] {
          ProxyManager::Instance().Register<ThreeMatchProxy>();
          ProxyManager::Instance().Register<InterAdProxy>();
          PuzzleMatchManager::Init();
        }) {}
};

TEST_F(LevelsTest, RemembersThePlayersProgress) {
  EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 1);
  EXPECT_EQ(PuzzleMatchManager::MaxCrossLevel(), 0);
  PuzzleMatchManager::SetCurrentLevel(12);
  PuzzleMatchManager::CountRestart();
  PuzzleMatchManager::SetCurrentLevel(0);
  EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 12);
  EXPECT_EQ(PuzzleMatchManager::LevelGoalRestartCnt(), 1) << "an invalid level changes nothing";
  EXPECT_EQ(PuzzleMatchManager::LastSelectedLevel(), 1) << "still the level that was selected before";
  ThreeMatchUtils::OnLevelFail(12);
  PuzzleMatchManager::GetLevelCurrentFailTimes(2);
  Restart();
  EXPECT_EQ(PuzzleMatchManager::LastSelectedLevel(), 12);
  EXPECT_EQ(PuzzleMatchManager::MaxCrossLevel(), 11);
  EXPECT_EQ(engine::Preferences::Instance().GetInt("THREE_MATCH_LEVEL_FAIL_TIMES_12"), 1);
  EXPECT_EQ(PuzzleMatchManager::GetLevelCurrentFailTimes(1), 3);
}

TEST_F(LevelsTest, RemembersRewardsAlreadyGivenByALevel) {
  ThreeMatchProxy& levels = ThreeMatch();
  EXPECT_FALSE(levels.HasGotFreeBooster(7, CandyBoosterType::MagicWand));
  EXPECT_EQ(levels.Model().levelList.size(), 1u) << "asking for a level creates its record";
  levels.GotFreeBooster(7, CandyBoosterType::Bomb);
  levels.GotFreeExtraStep(8);
  for (const int layer : {3, 5, 0}) levels.SetUserLayer(layer);
  const HardLevelReward drawn = levels.UpdateHardLevelDataAndGet(9);
  Restart();
  EXPECT_TRUE(ThreeMatch().HasGotFreeBooster(7, CandyBoosterType::Bomb));
  EXPECT_FALSE(ThreeMatch().HasGotFreeBooster(7, CandyBoosterType::Switch));
  EXPECT_TRUE(ThreeMatch().HasGotFreeExtraStep(8));
  EXPECT_EQ(ThreeMatch().Model().userLayer, 0);
  EXPECT_EQ(ThreeMatch().Model().useMaxrLayer, 3);
  EXPECT_EQ(ThreeMatch().UpdateHardLevelDataAndGet(9).hardLevelDiamondReward, drawn.hardLevelDiamondReward);
}

TEST_F(LevelsTest, LevelsRepeatAfterTheLastOne) {
  constexpr struct {
    int level, last, mapped;
  } kCases[] = {{1, 1100, 1},      {1100, 1100, 1100}, {1101, 1100, 320}, {1881, 1100, 1100},
                {1882, 1100, 320}, {0, 1100, 1100},    {500, 319, 500}};
  for (const auto& [level, last, mapped] : kCases) EXPECT_EQ(LevelConfigManager::GetMapLevel(level, last), mapped);
}

// ---- difficulty set by the server

LevelDynamicStrategyData Strategy(int version) {
  return {.enable = true,
          .version = version,
          .user_config =
              DynamicStrategyUserConfig{
                  .power_info = 12, .power_max = 100, .power_min = 10, .power_lose_add = 7, .power_win_cut = -5},
          .level_config = {{.id = 4, .hard_num = 10, .fail_time = 3, .position = 1, .step_change = -1}}};
}

TEST_F(LevelsTest, PlayerPowerDeterminesHardLevels) {
  using namespace LevelStrategyManager;
  EXPECT_EQ(GetPosition(4), 0);
  EXPECT_TRUE(ShowNext(4));
  UpdateDynamicStrategy(Strategy(2));
  EXPECT_EQ(GetPosition(4), 1);
  EXPECT_FALSE(ShowNext(4));
  EXPECT_EQ(GetLevelMode(4, false), LevelMode::Normal);
  UpdateUserPowerOnLevelSuccess();
  EXPECT_EQ(UserPower(), 10) << "never below the minimum";
  EXPECT_EQ(GetLevelMode(4, false), LevelMode::Hard);
  EXPECT_EQ(GetLevelMode(5, false), LevelMode::Normal);
  UpdateUserPowerOnLevelFail(4, 2);
  EXPECT_EQ(UserPower(), 10);
  UpdateUserPowerOnLevelFail(4, 3);
  EXPECT_EQ(UserPower(), 17);
  UpdateDynamicStrategy(Strategy(2));
  EXPECT_EQ(UserPower(), 17) << "a new strategy keeps the player's power";
}

LevelStrategyPredict Forecast(int limit, int level, const char* mode) {
  return {.action = LevelStrategyAction{.status = 1, .remain_limit = limit},
          .result = LevelStrategyResult{.level_id = level, .mode = mode, .step_change = -3, .step_limit = 20}};
}

TEST_F(LevelsTest, AppliesThePredictedLevelStrategy) {
  using namespace LevelStrategyManager;
  UpdateDynamicStrategy(Strategy(3));
  ThreeMatch().Model().levelStrategyPredictData =
      LevelStrategyPredictData{.default_result = LevelStrategyResult{.level_id = 9},
                               .predict = {Forecast(0, 5, "normal"), Forecast(2, 6, "normal"), Forecast(2, 7, "hard")}};
  ThreeMatch().Save();
  const auto next = [](int status, int leftMoves) {
    CalculateResult(status, false, false, leftMoves);
    return ThreeMatch().Model().levelStrategyResult->level_id;
  };
  EXPECT_EQ(next(0, 5), 9) << "there is no forecast for a loss, so the default applies";
  EXPECT_EQ(next(1, 1), 5);
  EXPECT_EQ(next(1, 5), 7) << "of two equal forecasts, the later one applies";
  EXPECT_EQ(GetLevelMode(1, false), LevelMode::Hard);
  EXPECT_EQ(GetRealSteps(21, 7, 30).count, 20);
  EXPECT_EQ(GetRealSteps(25, 4, 31).count, 24);
  UpdateDynamicStrategy({});
  EXPECT_EQ(GetRealSteps(40, 7, 30).count, 20) << "a level keeps the number of moves shown first";
}

// ---- packs

class PacksTest : public LevelsTest {
 protected:
  PacksTest() { engine::Network::Instance().SetReachability(engine::Reachability::Local); }

  // Puts a pack on the server and returns its checksum.
  std::string Offer(const std::string& path, const std::vector<std::pair<std::string, std::string>>& files) {
    const std::filesystem::path zip = folder_.Path() / "offered.zip";
    engine::WriteZip(zip, files);
    packs_[path] = *engine::Folder(folder_.Path()).Read("offered.zip");
    return engine::Md5(packs_[path]);
  }
  LevelPreConfig Announce(const std::string& path, const std::string& md5, int version = 2) {
    return {.version = version, .md5 = md5, .url = server_.Address(path), .period_level_id = 500};
  }
  void Install(const LevelPreConfig& info) {
    LevelConfigManager::Instance().InitConfig(info);
    Step(20);
  }
  static std::optional<std::string> Level(int level) { return LevelConfigManager::Instance().ReadLevel(level); }

  std::map<std::string, std::string> packs_;
  HttpServer server_{[this](const HttpServer::Request& question) {
    const auto found = packs_.find(question.path);
    return found == packs_.end() ? HttpServer::Answer{.status = 404} : HttpServer::Answer{.body = found->second};
  }};
};

TEST_F(PacksTest, NewPackReplacesTheOldOne) {
  const std::string first = Offer("/1", {{"1.json", "one"}, {"1.json.meta", "x"}});
  Install(Announce("/1", first));
  EXPECT_EQ(Level(1), "one");
  EXPECT_EQ(LevelConfigManager::Instance().RealLevelCircleIndex(), 500);
  const std::string second = Offer("/2", {{"1.json", "two"}});
  Install(Announce("/2", second, 3));
  EXPECT_EQ(Level(1), "two");
  const engine::WritableFolder& saved = engine::Files::Instance().Saved();
  EXPECT_FALSE(saved.Has(first));
  EXPECT_TRUE(saved.Has(second));
  EXPECT_FALSE(saved.Has(second + "/1.json.meta"));
}

TEST_F(PacksTest, CombinationsAreCountedByTheServersDay) {
  constexpr int kDay = 86400;
  NetManager::Instance().SetHost(server_.Address());
  const auto setTime = [this](int64_t time) {
    packs_["/a/vx/open/system/time"] = R"({"error_code":0,"data":{"time":)" + engine::ToText(time) + "}}";
    ServerTime::Instance().RequestServerTS();
    Step(20);
  };
  setTime(1'700'000'000);
  CPPUserLayerManager::SetCombinationExchangeNum(3);
  EXPECT_EQ(CPPUserLayerManager::CombinationExchangeNum(), 3);
  setTime(1'700'000'000 + kDay);
  EXPECT_EQ(CPPUserLayerManager::CombinationExchangeNum(), 0);
}

TEST_F(PacksTest, DamagedEntryIsLeftOut) {
  Offer("/levels", {{"1.json", "one"}, {"2.json", "two"}, {"3.json", "three"}});
  std::string& pack = packs_["/levels"];
  pack.replace(pack.find("two"), 3, "tow");
  Install(Announce("/levels", engine::Md5(pack)));
  EXPECT_EQ(Level(1), "one");
  EXPECT_EQ(Level(2), std::nullopt);
  EXPECT_EQ(Level(3), "three");
  EXPECT_THAT(complaints_, Contains(HasSubstr("[ZipUtility.UnzipFile]: ")));
}

TEST_F(PacksTest, DeveloperPacksAFolderOfLevels) {
  const engine::WritableFolder levels(folder_.Path() / "mine");
  for (const char* name : {"1.json", "1.json.meta", "Bonus/8.json"}) levels.Write(name, "x");
  LevelConfigManager::ZipLevelConfig(levels.Root());
  const engine::WritableFolder& saved = engine::Files::Instance().Saved();
  engine::ZipReader zip(saved.Full("CandyLevels.zip"), saved);
  std::vector<std::string> names;
  while (!zip.Done()) names.push_back(zip.ReadNext().first);
  EXPECT_THAT(names, testing::ElementsAre("1.json", "Bonus/8.json"));
  EXPECT_THAT(saved.Read("grade_config.json").value_or(""), HasSubstr(*saved.BuildFileMd5("CandyLevels.zip")));
}

TEST_F(PacksTest, InstallsBothPacksAndIgnoresBadOnes) {
  LevelPreConfig info = Announce("/levels", Offer("/levels", {{"1.json", "one"}}));
  info.bonus_config = BonusConfig{
      .enable = true, .md5 = Offer("/bonus", {{"Bonus/8.json", "eight"}}), .url = server_.Address("/bonus")};
  Install(info);
  EXPECT_EQ(Level(1), "one");
  EXPECT_TRUE(LevelConfigManager::Instance().NextLevelIsBonusLevel(8));
  EXPECT_FALSE(LevelConfigManager::Instance().NextLevelIsBonusLevel(9));

  const std::string outside = Offer("/bad", {{"2.json", "two"}, {"../../stolen", "x"}});
  for (const LevelPreConfig& bad : {Announce("/bad", outside, 4), Announce("/levels", outside, 5),
                                    Announce("/levels", "../..", 6), Announce("/nowhere", std::string(32, 'a'), 7)}) {
    LevelPreConfig with = bad;
    with.bonus_config = info.bonus_config;
    Install(with);
    EXPECT_EQ(Level(1), "one") << bad.version;
    EXPECT_EQ(LevelConfigManager::Instance().LevelVersion(), 2);
  }
  EXPECT_THAT(complaints_, Contains(HasSubstr("leads out of the folder")));
  EXPECT_THAT(complaints_, Contains(HasSubstr("has no valid checksum: \"../..\"")));
}

}  // namespace
}  // namespace game
