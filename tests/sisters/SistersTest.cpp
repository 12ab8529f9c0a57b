#include <mutex>

#include "engine/net/Network.h"
#include "engine/ui/graphics/Label.h"
#include "framework/outside/Outside.h"
#include "framework/outside/script/Recorder.h"
#include "game/player/profile/UserProxy.h"
#include "game/sisters/Merge2OrvikDialog.h"
#include "game/sisters/WD2MergeMgr.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "support/HttpServer.h"

namespace game {
namespace {

using testing::HasSubstr;

TEST(LevelUpTaskTest, CompletesOneStepPerDayInOrder) {
  const engine::DateTime noon = *engine::DateTime::TryParse("2027-03-01 12:00");
  LevelUpTask task{.Steps = {{.id = 1, .coinReward = 100, .reachLevel = 5},
                             {.id = 2, .coinReward = 200, .reachLevel = 8},
                             {.id = 3, .coinReward = 300, .reachLevel = 12}}};
  EXPECT_FALSE(task.CheckAndModifyTaskStatus(4, noon));
  const struct {
    double days;
    int level, step;
  } checks[] = {{0, 12, 1}, {0.4, 12, 1}, {0.6, 12, 2}, {1.6, 11, 2}, {1.7, 12, 3}, {5, 99, 3}};
  for (const auto& check : checks) {
    const bool isNew = task.CurrentStep() < check.step;
    EXPECT_EQ(task.CheckAndModifyTaskStatus(check.level, noon.AddDays(check.days)), isNew) << check.days;
    EXPECT_EQ(task.CurrentStep(), check.step) << check.days;
  }
  EXPECT_TRUE(task.IsComplete());
  task.Steps[2].complete = false;
  task.Steps[1].completeTs = noon.AddDays(400);
  EXPECT_TRUE(task.CheckAndModifyTaskStatus(12, noon)) << "the clock was ahead";
  EXPECT_FALSE(LevelUpTask().IsComplete()) << "there is nothing to do";
}

class SistersTest : public RoadTest {
 protected:
  // Starts the game with a server that offers a mission.
  void BeginWithServer() {
    Begin({{"host", server_.Address()}, {"clicks", server_.Address()}, {"sister", "next.door"}});
  }
  static void Install() { framework::Outside::Instance().InstalledApps().Install("next.door"); }
  static bool SisterStarted() { return framework::Recorder::Instance().Count("InstalledApps", "start") > 0; }
  static std::string TextOf(const char* name) {
    return engine::World::Instance().FindByName(name)->Get<engine::Label>()->Text();
  }
  static void Open(int form) { UIExtension::OpenUIForm(form); }
  // Returns how many requests with this path and these words the server received.
  int Requests(const std::string& path, const std::string& words = "") {
    const std::lock_guard lock(mutex_);
    return static_cast<int>(std::count_if(requests_.begin(), requests_.end(), [&](const std::string& one) {
      return one.starts_with(path) && one.find(words) != one.npos;
    }));
  }

  std::mutex mutex_;
  std::vector<std::string> requests_;
  HttpServer server_{[this](const HttpServer::Request& request) {
    const std::lock_guard lock(mutex_);
    requests_.push_back(request.path + request.body);
    if (request.path.starts_with("/q/attribution")) {
      return HttpServer::Answer{.body = R"({"campaign": "CPP", "media_source": "sister", "order_num": 3})"};
    }
    if (request.path.ends_with("/boot/config")) {
      return HttpServer::Answer{.body = R"({"data": {"intro_merge": {"enable": true,
          "task_one_level_limit": 1, "task_one_reward_count": 100, "task_two_level_limit": 1,
          "task_two_reward_count": 200, "task_three_level_limit": 99, "task_three_reward_count": 300}}})"};
    }
    return HttpServer::Answer{.body = R"({"error_code": 0})"};
  }};
};

constexpr auto kReport = "/a/vx/open/merge_intro_mission_complete";

TEST_F(SistersTest, PlayersFromTheSisterGameGetAMission) {
  BeginWithServer();
  Install();
  GoHome();
  ASSERT_NE(WD2MergeMgr::Instance().Task(), nullptr);
  ASSERT_TRUE(Sees("WD2MergeEntry"));
  EXPECT_EQ(Requests(kReport, R"("install":1)"), 1);
  ASSERT_TRUE(Sees("_rewardList")) << "the first step is done";
  hands_->Wait(1);
  EXPECT_EQ(TextOf("_rewardText"), "+600");
  EXPECT_EQ(Requests(kReport, R"("task_level":1)"), 1);
  const auto* told = framework::Recorder::Instance().Last("Host", "diversion_task_process_finish_new");
  ASSERT_NE(told, nullptr);
  EXPECT_EQ(told->Get("process_id") + told->Get("error"), "stage1");
  hands_->Tap("_okBtn");
  hands_->Wait(1);
  EXPECT_FALSE(SisterStarted());
  WD2MergeMgr::Instance().OpenIfNews();
  hands_->Wait(1);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::WD2MergeDialog)) << "the next one is for tomorrow";

  BeginWithServer();
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  EXPECT_FALSE(Sees("WD2MergeEntry", 2)) << "the other game is gone";
  EXPECT_EQ(WD2MergeMgr::Instance().Task()->CurrentStep(), 1);
}

TEST_F(SistersTest, OtherPlayersGetNoMission) {
  BeginWithServer();
  GoHome();
  Install();
  WD2MergeMgr::Instance().OnReceiveSelfAttribution({});
  hands_->Wait(2);
  EXPECT_EQ(WD2MergeMgr::Instance().Task(), nullptr);
  EXPECT_EQ(Requests("/a/vx/open/boot/config"), 0);
  EXPECT_FALSE(Sees("WD2MergeEntry", 2));
}

TEST_F(SistersTest, AdvertisesTheSisterGameFromLevel150) {
  BeginWithServer();
  GoHome();
  User().SetMergeLevel(149);
  EXPECT_FALSE(Sees("Merge2OrvikEntry", 2));
  User().SetMergeLevel(150);
  EXPECT_TRUE(Sees("Merge2OrvikEntry", 2));
  BeginWithServer();
  SilenceNews();
  ASSERT_TRUE(Sees("_okButton")) << "once by itself";
  hands_->Wait(1);

  engine::Network::Instance().SetReachability(engine::Reachability::None);
  hands_->Tap("_okButton");
  hands_->Wait(3);
  EXPECT_TRUE(app_->OpenedUrls().empty());
  engine::Network::Instance().SetReachability(engine::Reachability::Local);
  hands_->Tap("_okButton");
  ASSERT_TRUE(StepUntil([&] { return !app_->OpenedUrls().empty(); }));
  EXPECT_THAT(app_->OpenedUrls().front(), HasSubstr("nextdoor"));
  EXPECT_EQ(Requests("/i/thirdparty_clicks?_token=", "app_name=next.door"), 1);
  hands_->Wait(1);
  EXPECT_FALSE(UIExtension::HasUIForm<Merge2OrvikDialog>());

  Merge2OrvikDialog::OpenOnce();
  hands_->Wait(0.5);
  EXPECT_FALSE(UIExtension::HasUIForm<Merge2OrvikDialog>()) << "the player knows it";
  Install();
  Open(UIFormType::Merge2OrvikDialog);
  hands_->Wait(0.5);
  hands_->Tap("_okButton");
  EXPECT_TRUE(SisterStarted());
  EXPECT_EQ(app_->OpenedUrls().size(), 1u);
}

}  // namespace
}  // namespace game
