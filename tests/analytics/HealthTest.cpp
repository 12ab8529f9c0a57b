/*
 * Tests what the game reports about its own condition: log files, masked tokens, slow frames, ad
 * steps, startup times and steps that an earlier run left unfinished. The fixture directs the
 * engine's files into a temporary folder, where the tests read them back. Log writers and queues
 * do their work during steps, so a test steps before it looks at a file. Some tests destroy app_
 * and create it again to play a second run, and they must then set up everything that belonged to
 * the first.
 */
#include <fstream>
#include <functional>
#include <sstream>
#include <thread>

#include "AnalyticsFixture.h"
#include "engine/base/files/Files.h"
#include "engine/net/Network.h"
#include "engine/store/Preferences.h"
#include "engine/store/Settings.h"
#include "game/analytics/StartAnalytics.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/health/ExceptionLogger.h"
#include "game/analytics/health/FPSRecordManager.h"
#include "game/analytics/health/GameStartTimerLogger.h"
#include "game/analytics/health/LogUtil.h"
#include "game/analytics/health/RecordFailStateHelper.h"
#include "game/analytics/health/UsageAnalytics.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/core/testing/FileLogHelper.h"

namespace game {
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class HealthTest : public AnalyticsTest {
 protected:
  HealthTest() { SetRoots(); }
  void SetRoots() { engine::Files::Instance().SetRoots(folder_.Path(), folder_.Path() / "saved"); }
  // A missing file gives an empty text. If the folder's path is absolute, a full path can be
  // passed too, since joining it replaces the folder; ReadAll relies on that.
  std::string Read(const fs::path& file) const {
    std::stringstream text;
    text << std::ifstream(folder_.Path() / file).rdbuf();
    return text.str();
  }
  // Returns the content of all files in the folder of saved games.
  std::string ReadAll() const {
    // The files come in no particular order, which is enough for searching the text but not for
    // comparing it.
    std::string all;
    for (const auto& entry : fs::directory_iterator(folder_.Path() / "saved")) all += Read(entry.path());
    return all;
  }
};

TEST_F(HealthTest, NeverReportsTheLoginToken) {
  const std::string token = "f81d4fae-7dec-11d0-a765-00a0c91e6bf6";
  // The loggers are started and the token is made known before anything is said, so each text
  // below meets both the writers and the mask.
  FileLogHelper::Instance();
  ExceptionLogger::Instance();
  LogUtil::Instance().EnableLogWriter(true);
  framework::Outside::Instance().Analytics().SaveToken(token);

  TLog::MainPageEnter();
  TLog::LoginUserDataSync("fail", R"({"auth":")" + token + "\"}", "server");
  TLog::TokenError({{"cookie", "auth_token=" + token}});
  engine::Log::Error("refused: " + token);
  engine::Log::Exception(std::runtime_error("x"), "GET /q?token=" + token);
  DebugLogHelper::RawLogCommond("token " + token);
  LogUtil::Instance().LogError("Net", token);
  // Called for its steps, which let the queue and the log writer finish. The records themselves
  // are read from the recorder below.
  Records();

  std::string all = ReadAll() + DebugLogHelper::GetLogCommond().front();
  for (const auto& call : framework::Recorder::Instance().Calls()) {
    for (const auto& [name, value] : call.fields) all += value + '\n';
  }
  for (const std::string& complaint : complaints_) all += complaint;
  EXPECT_THAT(all, Not(HasSubstr(token)));
  // Proves that the text was really collected, as the check above would also pass on an empty one.
  // The mask leaves the last four characters readable.
  EXPECT_THAT(all, HasSubstr("refused: ********************************6bf6"));
}

TEST_F(HealthTest, TheLogOfTheLastRunIsKept) {
  const auto say = [](const char* text) {
    FileLogHelper::Instance();
    engine::Log::Warning(text);
  };
  say("first");
  // A copy, because the options are needed after reset() has destroyed the app they came from.
  const engine::Options options = app_->Options();
  app_.reset();
  app_.emplace(options);
  // The new app needs its folders before the second message, or its log would not be written where
  // the test reads it.
  SetRoots();
  say("second");
  EXPECT_THAT(Read("saved/previous.log"), HasSubstr("[Warning] first\n<Empty StackTrace>\n"));
  EXPECT_THAT(Read("saved/current.log"), HasSubstr("[Warning] second\n"));
}

TEST_F(HealthTest, RetriesFailedLogWritesAndRotatesFiles) {
  // The file name contains the date, so a fixed time lets the test work out the same name as the
  // writer.
  engine::Clock::Instance().SetUnixMs(engine::UnixTime(std::chrono::seconds(1'700'000'000)));
  LogUtil& diary = LogUtil::Instance();
  diary.EnableLogWriter(true);
  // A plain file in the folder's place makes each write fail. Once it is removed, the third entry
  // brings the two kept ones along, in their old order.
  std::ofstream(folder_.Path() / "saved") << "a file where the folder should be";
  diary.LogInfo("A", "one");
  Step(3);
  diary.LogWarn("A", "two");
  Step(3);
  fs::remove(folder_.Path() / "saved");
  diary.LogError("B", "three");
  Step(3);
  const std::string file = engine::DateTime::Now().ToText("yyyy-MM-dd") + "-corvel.log";
  EXPECT_THAT(Read("saved/" + file), testing::MatchesRegex(".* I/A: one\n.* W/A: two\n.* E/B: three\n"));

  // The join makes sure that the entry has been handed over before the steps that write it.
  std::thread([&] { diary.LogInfo("C", "from elsewhere"); }).join();
  Step(3);
  EXPECT_THAT(Read("saved/" + file), testing::EndsWith(" I/C: from elsewhere\n"));

  const std::string path = (folder_.Path() / "saved" / file).string();
  // Each round makes the file 5121 KiB long, just over 5 MiB, and the next entry moves it away
  // under the first free backup number. In round 1 the digit is appended to the entries from
  // above, but from round 2 on the log no longer exists and the digit starts a new file.
  for (int backup = 1; backup <= 5; ++backup) {
    std::ofstream(path, std::ios::app) << backup;
    fs::resize_file(path, 5121 * 1024);
    diary.LogInfo("A", "too much");
    Step(3);
    EXPECT_FALSE(fs::exists(path));
    EXPECT_TRUE(fs::exists(path + "." + std::to_string(backup) + ".BAK")) << "no backup is replaced";
  }
  // The highest number holds the newest log, so older backups keep their names and are not
  // shifted.
  EXPECT_EQ(Read("saved/" + file + ".5.BAK").front(), '5');
}

TEST_F(HealthTest, CommandLineOverridesAnalyticsSettings) {
  engine::Options options = app_->Options();
  // Both log files are expected under data/files, so SetRoots is not called for this app.
  options.data = folder_.Path() / "data";
  options.settings["records"] = "1";
  // The second part has no "=" and so sets no group. It is reported in the log and does not stop
  // the first part from working.
  options.settings["groups"] = "div_a=4,broken";
  options.settings["country"] = "DE";
  app_.reset();
  app_.emplace(options);
  StartAnalytics(*app_);
  EXPECT_EQ(ABTestHelper::Instance().GetABExpGroupType("div_a"), 4);
  EXPECT_EQ(CampaignHelper::Instance().Country(), "DE");
  EXPECT_EQ(Facts::Instance().Get("version"), options.Setting("version"));
  TLog::BagShow("A1_05");
  // Gives the record time to leave the queue and then to reach the diary file.
  Step(10);

  const fs::path diary = engine::DateTime::Now().ToText("yyyy-MM-dd") + "-corvel.log";
  EXPECT_THAT(Read("data/files" / diary), HasSubstr(R"( I/Host: bag_show {"ID":"A1_05"})"));
  EXPECT_THAT(Read("data/files/current.log"), HasSubstr(R"("broken" sets no group)"));
}

TEST_F(HealthTest, TheTesterLogSplitsAtAmpersands) {
  // An empty log still yields one empty entry, so the result has a front even before anything was
  // logged.
  EXPECT_THAT(DebugLogHelper::GetLogCommond(), ElementsAre(""));
  DebugLogHelper::LogCommond("a");
  DebugLogHelper::RawLogCommond("x&y");
  // Entries are joined by "&" in one text, so an "&" inside an entry splits it too. Its second
  // half, "y", has no time in front.
  EXPECT_THAT(DebugLogHelper::GetLogCommond(),
              ElementsAre(testing::EndsWith("]:执行了[a]指令"), testing::EndsWith("]:x"), "y"));
  for (int i = 0; i < 3000; ++i) DebugLogHelper::RawLogCommond("entry " + std::to_string(i));
  // The log has a limit and gives up its oldest entries. The text still starts with "[", so it is
  // cut between entries and not inside one.
  EXPECT_THAT(DebugLogHelper::GetLogCommond().front(), testing::StartsWith("["));
  EXPECT_THAT(DebugLogHelper::GetLogCommond().back(), HasSubstr("entry 2999"));
  EXPECT_LT(DebugLogHelper::GetLogCommond().size(), 3000u);
}

// The stored names are steps that were begun and not removed again. A name starting with
// android_purchase_ reports its value as the purchase id, and "other" reports nothing. Init then
// empties the list, or the next run would report the same steps again.
TEST_F(HealthTest, ReportsStepsThePreviousRunNeverFinished) {
  engine::Settings::Instance().SetString("fail_record_names",
                                         R"({"login_load":"","android_purchase_1":"gems","other":"x"})");
  RecordFailStateHelper::Init();
  EXPECT_THAT(Records(), ElementsAre("login_load login_load_result=1",
                                     "store_reward_status reward_status=1 fail_purchase_id=gems"));
  EXPECT_EQ(engine::Settings::Instance().GetString("fail_record_names"), "{}");
  RecordFailStateHelper::AddRecordName("a", "1");
  // A second value for a known name is ignored, so "1" stays until the name is removed.
  RecordFailStateHelper::AddRecordName("a", "2");
  EXPECT_EQ(engine::Settings::Instance().GetString("fail_record_names"), R"({"a":"1"})");
  RecordFailStateHelper::RemoveRecordName("a");
  EXPECT_FALSE(RecordFailStateHelper::ContainRecordName("a"));
}

// A frame counts only if it is long in itself and also long compared with the frames before it.
// 0.05 is three times the usual 0.016 but too short, and 0.2 is long but only a third more than
// 0.15. A big jank is not counted as a jank as well.
TEST_F(HealthTest, CountsJankRelativeToPreviousFrames) {
  const std::tuple<float, float, const char*> cases[] = {{0.016f, 0.1f, "jank=1 big_jank=0"},
                                                         {0.016f, 0.13f, "jank=0 big_jank=1"},
                                                         {0.016f, 0.05f, "jank=0 big_jank=0"},
                                                         {0.15f, 0.2f, "jank=0 big_jank=0"}};
  FPSRecordManager& steps = FPSRecordManager::Instance();
  for (const auto& [usual, last, expected] : cases) {
    // These frames form the history for the last one. They come before StartRecord, so the jump to
    // 0.15 in the fourth case is not counted.
    for (int i = 0; i < 3; ++i) steps.OnUpdate(usual);
    steps.StartRecord(FPSRecordManager::RecordType::Match);
    steps.OnUpdate(last);
    // Ending a type that was not started sends nothing and leaves the running Match record alone.
    steps.EndRecord(FPSRecordManager::RecordType::Story, 7);
    steps.EndRecord(FPSRecordManager::RecordType::Match, 7);
    EXPECT_THAT(Records(), ElementsAre(HasSubstr(expected)));
  }
}

TEST_F(HealthTest, RecordsTheStepsOfAnAd) {
  using namespace UsageAnalytics;
  // game_level is the level before the next one, so 7 is reported as 6 throughout the table.
  engine::Preferences::Instance().SetInt("next_level", 7);
  engine::Network::Instance().SetReachability(engine::Reachability::Carrier);
  const Properties values{{"a", "b"}};
  // An empty ad name is sent as "init", and the given values stand before game_level. The pairs of
  // calls show that the same function sends fewer fields when it is given less.
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[] { RecordADFeaturePv(5); }, "recordADFeaturePv adSpace=5"},
      {[] { RecordADFeaturePv(5, "", "p"); },
       "recordADFeaturePv adSpace=5 ad_space=5 ad_name=init placement_id=p game_level=6"},
      {[] { RecordADRequest(5, "", "p"); },
       "/QUARVEN/AD_REQUEST ad_space=5 ad_name=init placement_id=p net_status=carrier"},
      {[] { RecordADLoad(5, "n", "p"); }, "/QUARVEN/AD_Load ad_space=5 ad_name=n placement_id=p net_status=carrier"},
      {[] { RecordADShouldShow(5); }, "recordADShouldShow adSpace=5 eventId=eventId"},
      {[&] { RecordADShown(5, values); },
       "recordADShown adSpace=5 eventId=eventId placementId=placementId a=b game_level=6"},
      {[&] { RecordADLoadFail(5, values); }, "recordADLoadFail adSpace=5 eventId=eventId a=b game_level=6"},
      {[] { RecordADClick(5); }, "recordADClick adSpace=5 eventId=eventId placementId=placementId"},
      {[] { RecordADClose(5); }, "recordADClose adSpace=5 eventId=eventId placementId=placementId"},
      {[] { RecordADComplete(5); }, "/QUARVEN/AD_COMPLETE ad_space=5 game_level=6"},
      {[&] { RecordADComplete(5, values); }, "/QUARVEN/AD_COMPLETE a=b game_level=6"},
      {[] { Send(); }, "flush"},
  };
  for (const auto& [tell, record] : cases) {
    tell();
    EXPECT_THAT(Take("Usage"), ElementsAre(record));
  }
}

TEST_F(HealthTest, GoesOnIfAUsageRecordFails) {
  framework::Recorder::Instance().Recorded.Add(
      [](const framework::Recorder::Call&) { throw std::runtime_error("no service"); });
  EXPECT_NO_THROW(UsageAnalytics::Record("path"));
  // Removes the throwing listener, and the fixture's own with it. Destroying the app sends the
  // last records, and an exception there would end the whole test program.
  framework::Recorder::Instance().Recorded.Clear();
}

TEST_F(HealthTest, ReportsErrorsAndStartupTimes) {
  ExceptionLogger::Instance();
  engine::Log::Warning("fine");
  engine::Log::Error("broken");
  // The warning is missing here because only the error is passed on to Usage.
  EXPECT_THAT(Take("Usage"), ElementsAre("corvel_error condition=broken stack_trace="));

  engine::Preferences::Instance().SetInt("next_level", 7);
  engine::World& world = engine::World::Instance();
  engine::SceneObject& timer = world.Root().AddChild("Timer");
  timer.Add<GameStartTimerLogger>();
  // Only one timer may exist. The second removes its own object, so its name cannot be found
  // afterwards.
  world.Root().AddChild("Second").Add<GameStartTimerLogger>();
  EXPECT_EQ(world.FindByName("Second"), nullptr);
  // The times are reported once both scenes are loaded and the game has the focus. Gaining the
  // focus again adds no second warm start, as the exact list below shows.
  world.NotifySceneLoaded(0);
  world.NotifySceneLoaded(1);
  world.NotifyFocused(true);
  world.NotifyFocused(true);
  Step();
  EXPECT_THAT(Take("Usage"),
              ElementsAre("Game_Start_Timer_Scene_load scene_load=1000 has_network=T game_level=6",
                          "Game_Start_Timer_Warm_Start android=1000 corvel=1000 has_network=T game_level=6"));
  // The cold start is not reported with the other two but follows within the next two seconds.
  Seconds(2);
  EXPECT_THAT(Take("Usage"),
              ElementsAre(testing::AllOf(testing::StartsWith("Game_Start_Timer_Cold_Start first_activity=1000"),
                                         HasSubstr("isFirst=T"))));
}

}  // namespace
}  // namespace game
