#include <fstream>

#include "Road.h"
#include "engine/scene/World.h"
#include "framework/outside/script/Recorder.h"
#include "framework/resources/scenes/SceneComponent.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/UserProperties.h"
#include "game/core/MainController.h"
#include "game/core/Moments.h"
#include "game/launch/WholeApp.h"
#include "game/launch/page/LaunchPage.h"
#include "game/launch/scenes/StoryProcedures.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/scenes/ProcedureChangeScene.h"
#include "game/scenes/SceneProcedures.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "support/ContentFiles.h"

namespace game {
namespace {

using testing::Contains;
using testing::HasSubstr;

using LaunchRoadTest = RoadTest;

TEST_F(LaunchRoadTest, NewPlayerReachesHomeThroughConsentAndStory) {
  Begin();
  EXPECT_TRUE(Sees("LaunchPage", 0.2));
  hands_->Await("PlayButton");
  hands_->Tap("PlayButton");
  EXPECT_TRUE(StepUntil([] {
    const bool isAtStory = GameEntry::Procedure().Current<ProcedureNoviceStoryScene>();
    EXPECT_TRUE(isAtStory || !engine::FindVisible("LaunchCanvas").empty()) << "nothing behind the black";
    return isAtStory;
  }));
  EXPECT_TRUE(SkipToHome());
  WaitForCurtain();
  EXPECT_EQ(MainController::CurSceneType(), SceneType::DressUpScene);
  EXPECT_TRUE(engine::FindVisible("LaunchPage").empty());

  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(Reaches<ProcedureMergeScene>());
  WaitForCurtain();
  EXPECT_TRUE(engine::FindVisible("ThreeMatchBtn").empty()) << "the home page is still open";
  hands_->Tap("ExitBtn");
  EXPECT_TRUE(Reaches<ProcedureDressUpScene>());
  EXPECT_TRUE(Sees("ThreeMatchBtn"));
}

TEST_F(LaunchRoadTest, ReturningPlayerGoesStraightHome) {
  Begin();
  GoHome();
  Begin();
  ASSERT_TRUE(Sees("LaunchPage", 0.2));
  const auto isHome = [] { return UIExtension::HasUIForm(UIFormType::UIMainForm); };
  EXPECT_TRUE(StepUntil([&] {
    EXPECT_TRUE(engine::FindVisible("PlayButton").empty());
    EXPECT_TRUE(IsAtHome() || !engine::FindVisible("LaunchCanvas").empty()) << "an empty page between the two";
    return isHome();
  }));
  EXPECT_TRUE(engine::FindVisible("LaunchPage").empty());
  EXPECT_TRUE(Sees("ThreeMatchBtn"));
  EXPECT_TRUE(StepUntil([] { return JLAdManager::Instance().HasCachedAds(ADType::Reward); })) << "no ad was loaded";
}

TEST_F(LaunchRoadTest, AnalyticsDistinguishNewPlayers) {
  const auto last = [](const char* service, const char* name, const char* field) {
    const auto* call = framework::Recorder::Instance().Last(service, name);
    return call ? call->Get(field) : "no such record";
  };
  Begin();
  GoHome();
  EXPECT_EQ(last("Host", "loading_data_generate", "time"), "0");
  TLog::FlushUserSet();
  EXPECT_EQ(last("Sdk", "setUser", "coin"), engine::ToText(User().Model().CoinCount));
  Begin();
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  hands_->Wait(1);
  EXPECT_EQ(last("Host", "loading_data_generate", "time"), "1");
}

TEST_F(LaunchRoadTest, ReportsAnUnreadableSavedGameBeforeStarting) {
  for (const char* file : {"game.sqlite", "game.sqlite.last"}) std::ofstream(data_.Path() / file) << "no saved game";
  Begin();
  ASSERT_TRUE(Sees("PlayButton"));
  EXPECT_TRUE(Sees("GlobalToast", 0.5));
}

TEST_F(LaunchRoadTest, EverySceneCanBeEnteredAndLeft) {
  Begin();
  GoHome();
  const std::pair<const char*, SceneType> scenes[] = {
      {SceneKey::MergeGame, SceneType::MergeGameScene},     {SceneKey::CandyGame, SceneType::CandyGameScene},
      {SceneKey::CandyGame, SceneType::CandyGameScene},     {SceneKey::Story, SceneType::StoryScene},
      {SceneKey::BranchStory, SceneType::BranchStoryScene}, {SceneKey::ChapterFinish, SceneType::ChapterFinishScene},
      {SceneKey::DressUp, SceneType::DressUpScene},
  };
  for (const auto& [key, scene] : scenes) {
    ProcedureBase::SwitchScene(key);
    ProcedureBase::SwitchScene(SceneKey::DressUp);
    EXPECT_TRUE(StepUntil([] { return !GameEntry::Procedure().Current<ProcedureChangeScene>(); })) << key;
    EXPECT_EQ(MainController::CurSceneType(), scene);
    EXPECT_EQ(GameEntry::Scene().LoadedSceneAssetNames().size(), 1u);
    if (scene != SceneType::StoryScene && scene != SceneType::BranchStoryScene) continue;
    EXPECT_TRUE(SkipToHome()) << "the story doesn't end";
  }
}

// A tester may skip a story in the moment in which it ends.
TEST_F(LaunchRoadTest, AStoryEndsOnlyOnce) {
  static int ends;
  ends = 0;
  Begin();
  GoHome();
  Moments::Instance().Register("InterAdUtils::CheckInterAdConfig", [] { ++ends; });
  ProcedureBase::SwitchScene(SceneKey::Story);
  ASSERT_TRUE(Reaches<ProcedureStory>());
  for (int i = 0; i < 2; ++i) GameEntry::Procedure().Get<ProcedureStory>()->StoryEnd();
  EXPECT_TRUE(Reaches<ProcedureDressUpScene>());
  WaitForCurtain();
  hands_->Wait(1);
  EXPECT_EQ(ends, 1);
}

TEST_F(LaunchRoadTest, ReportsMissingOrDamagedFilesByName) {
  const std::pair<const char*, const char*> files[] = {
      {"DataTables/GlobalConfig.csv", "||Scene.StoryScene"},
      {"DataTables/GlobalConfig.csv", "||Scene.StoryScene|5"},
      {"DataTables/GlobalConfig.csv", ""},
      {"DataTables/AssetTable.xml", ""},
      {"DataTables/AssetTable.xml", "<AssetTable><AssetInfo AID="},
      {"DataTables/Scene.bytes", "no table"},
      {"DataTables/MergeItem.bytes", ""},
      {"Localization/uiText_English.csv", "key|text|3 lines\n1|a\n2|b"}};
  for (const auto& [file, content] : files) {
    Begin();
    ProxyManager::Instance().SetHasData(true);
    PutContent({{file, content}});
    EXPECT_FALSE(Reaches<ProcedureDressUpScene>()) << file;
    const std::string name = std::filesystem::path(file).stem();
    EXPECT_THAT(app_->Failure(), HasSubstr(name));
    EXPECT_THAT(complaints_, Contains(HasSubstr(name)));
  }
}

TEST_F(LaunchRoadTest, ReturningPlayersNeedNoLaunchPage) {
  Begin();
  GoHome();
  Begin();
  PutContent({{"layouts/LaunchPage.json", "{\"parts\": ["}});
  EXPECT_TRUE(Sees("ThreeMatchBtn"));
  EXPECT_THAT(complaints_, Contains(HasSubstr("layouts/LaunchPage.json")));
}

TEST_F(LaunchRoadTest, LaunchPageShowsTheError) {
  Begin();
  LaunchPage::Open("Toast-1", "Can not load data table 'Scene'.");
  ASSERT_TRUE(Sees("Toast-1/LaunchPage/Trouble"));
  const auto* trouble = engine::FindVisible("Toast-1/LaunchPage/Trouble")[0].object->Get<engine::Label>();
  EXPECT_EQ(trouble->Text(), "Can not load data table 'Scene'.");
  EXPECT_TRUE(engine::FindVisible("Toast-1/LaunchPage/Loading").empty());
}

// People search the logs for exactly these lines.
TEST_F(LaunchRoadTest, LogsEachPhaseOfTheGame) {
  Begin();
  static std::string last;
  engine::Log::Instance().Listeners.Add([](const std::string& text, const std::string&, auto) { last = text; });
  engine::World& world = engine::World::Instance();
  const std::pair<std::function<void()>, const char*> phases[] = {
      {[&] { world.NotifyPaused(true); }, "锁屏!!!"},
      {[&] { world.NotifyPaused(false); }, "解锁!!!"},
      {[&] { world.NotifyFocused(false); }, "============= MainController::OnApplicationFocus ============="},
      {[&] { world.NotifyQuitting(); }, "============= MainController::OnApplicationQuit ============="},
      {WholeApp::OnDestroy, "============= MainController::OnDestroy ============="},
  };
  for (const auto& [happens, line] : phases) {
    happens();
    EXPECT_EQ(last, line);
  }
}

TEST_F(LaunchRoadTest, FailingStepDoesNotStopOthers) {
  Begin();
  GoHome();
  static int done;
  done = 0;
  Moments& moments = Moments::Instance();
  moments.Register("FloatGiftManager::Init", [] { throw std::runtime_error("no luck"); });
  moments.Register("DailyManager::EnterMergeGame", [] { ++done; });
  moments.Run(Moment::CounterEntered);
  EXPECT_EQ(done, 1);
  EXPECT_THAT(complaints_, Contains("no luck"));
  EXPECT_THROW(moments.Register("FloatGiftManager::Begin", [] {}), std::invalid_argument);
}

}  // namespace
}  // namespace game
