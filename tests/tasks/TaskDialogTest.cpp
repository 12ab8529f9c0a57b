#include "engine/ui/layout/Layouts.h"
#include "engine/ui/layout/RequirePart.h"
#include "framework/outside/script/Script.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/data/FindRow.h"
#include "game/dressup/choice/UnchosenTask.h"
#include "game/home/UIMainForm.h"
#include "game/home/Unfinished.h"
#include "game/launch/scenes/StoryProcedures.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/rewards/Flight.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/chapter/ChapterChange.h"
#include "game/tasks/dialog/TaskDialog.h"
#include "game/tasks/progress/TaskProgress.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"
#include "game/tasks/rewards/SpinArea.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

using testing::ElementsAre;

class TaskDialogTest : public RoadTest {
 protected:
  TaskDialogTest() {
    Begin();
    GoHome();
  }
  bool Shows(int form) {
    return StepUntil([=] { return UIExtension::HasUIForm(form); }, 5);
  }
  void OpenTasks() {
    TaskDialog::Open("test");
    ASSERT_TRUE(Shows(UIFormType::TaskDialog));
    hands_->Wait(0.5);
  }
  static const std::vector<int>& Finished() { return User().Model().FinishTaskIDs; }
};

TEST_F(TaskDialogTest, RapidTapsPayOnce) {
  User().Model().CoinCount = 125;
  OpenTasks();
  for (int tap = 0; tap < 3; ++tap) hands_->Tap("ConfirmBtn[0]");
  hands_->Tap("ConfirmBtn[1]");
  hands_->Tap("CloseBtn");
  EXPECT_EQ(Coins(), 115);
  EXPECT_THAT(Finished(), ElementsAre(1));
  EXPECT_TRUE(UIExtension::HasUIForm<TaskDialog>()) << "can't be closed while the payment is shown";
  EXPECT_TRUE(StepUntil([] { return !UIExtension::HasUIForm<TaskDialog>(); }, 5));
  EXPECT_EQ(Flight::Shown(Counter::Coins), 115);
}

TEST_F(TaskDialogTest, CountersTakeNoTapsUntilTheTaskIsPaid) {
  User().Model().CoinCount = 1000;
  OpenTasks();
  EXPECT_TRUE(CanReach("Coin"));
  hands_->Tap("ConfirmBtn[1]");
  hands_->Wait(1);
  for (const char* lifted : {"Coin", "Energy", "ThreeMatchBtn"}) EXPECT_FALSE(CanReach(lifted)) << lifted;
}

TEST_F(TaskDialogTest, LackOfCoinsLeadsToTheMergeBoard) {
  User().Model().CoinCount = 9;
  for (const int level : {3, 4}) {
    User().Model().MergeLevel = level;
    OpenTasks();
    hands_->Tap("ConfirmBtn[0]");
    ASSERT_TRUE(Shows(UIFormType::NotEnoughCoinDialog));
    hands_->Wait(0.5);
    EXPECT_EQ(CanReach("Botton"), level > 3) << "beginners find the way themselves";
    if (level > 3) break;
    for (int form = 0; form < 2; ++form) {
      hands_->Back();
      hands_->Wait(0.7);
    }
  }
  hands_->Tap("Botton");
  EXPECT_TRUE(Sees("Cell3_3")) << "shows the merge board";
  EXPECT_FALSE(UIExtension::HasUIForm<TaskDialog>());
  EXPECT_THAT(Finished(), testing::IsEmpty());
}

TEST_F(TaskDialogTest, NewCoinsEnableAffordableTasks) {
  User().Model().CoinCount = 9;
  OpenTasks();
  TaskCell& cell = *UIExtension::GetUIForm<TaskDialog>()->GetTaskGuideCell();
  const auto& button = engine::RequirePart<engine::Image>(cell.GetConfirmBtn());
  const engine::Sprite* pale = button.Sprite();
  hands_->Tap("ConfirmBtn[0]");
  ASSERT_TRUE(Shows(UIFormType::NotEnoughCoinDialog));
  User().AddCoin(1, true, CoinTransferScene::Other);
  EXPECT_NE(button.Sprite(), pale);
}

// Until the player has answered, the offer survives every end of the game. After that it never comes again.
TEST_F(TaskDialogTest, OnlyTheClaimButtonPaysForANewLevel) {
  constexpr int kGems = 5;
  int task = 0;
  for (const auto& [button, given] : {std::pair("CloseBtn", 0), std::pair("ClaimBtn", kGems)}) {
    SCOPED_TRACE(button);
    User().SetMergeLevel(1);
    User().Model().MergeExp = RequireRow<DRMergeLevel>(1).Exp - 1;
    DressUpManager::Instance().RemoveTask(++task);
    const int gems = Gems();
    const size_t items = Orders().Model().OrderReward.size();
    Begin();
    const std::string place = std::string("LevelUpRewardDialog/Panel/") + button;
    ASSERT_TRUE(StepUntil([&] { return CanReach(place); }));
    hands_->Wait(0.5);
    EXPECT_EQ(Gems(), gems);
    auto& dialog = *UIExtension::GetUIForm<LevelUpRewardDialog>();
    hands_->Tap(place);
    dialog.OnClickClaim();
    EXPECT_EQ(Gems(), gems + given);
    EXPECT_EQ(Orders().Model().OrderReward.size(), items + (given > 0)) << "an energy box, for lack of energy";
    Begin();
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    WaitForCurtain();
    EXPECT_EQ(Gems(), gems + given);
    EXPECT_FALSE(UIExtension::HasUIForm<LevelUpRewardDialog>());
  }
}

TEST_F(TaskDialogTest, EachNewLevelIsOfferedOnceHoweverOftenItIsRequested) {
  constexpr int kGems = 3 + 5;
  const int gems = Gems();
  int closed = 0;
  User().Model().LevelsWithReward = {1, 2};
  for (int time = 0; time < 2; ++time) {
    const std::function<void()> whenClosed = [&] { ++closed; };
    UIExtension::OpenUIForm<LevelUpRewardDialog>(std::make_shared<std::function<void()>>(whenClosed), true);
  }
  for (const char* level : {"1", "2"}) {
    ASSERT_TRUE(Shows(UIFormType::LevelUpRewardDialog));
    hands_->Wait(0.5);
    const auto& dialog = *UIExtension::GetUIForm<LevelUpRewardDialog>();
    EXPECT_EQ(engine::RequirePart<engine::Label>(dialog.Object(), "Title").Text(), level);
    hands_->Back();  // collects, rather than giving the reward away
    hands_->Await("RewardBtn");
    hands_->Wait(0.5);
    hands_->Back();
    hands_->Wait(1);
  }
  EXPECT_FALSE(UIExtension::HasUIForm<LevelUpRewardDialog>());
  EXPECT_EQ(closed, 2);
  EXPECT_EQ(Gems(), gems + kGems);
}

TEST_F(TaskDialogTest, NewlyPaidTaskIsNotTreatedAsUnfinished) {
  User().Model().CoinCount = 25;
  OpenTasks();
  FinishWhatWasLeft();
  hands_->Tap("ConfirmBtn[0]");
  const auto chooses = [] { return !engine::FindVisible("TaskSkinCell").empty(); };
  EXPECT_FALSE(StepUntil(chooses, 0.9)) << "the payment is still being shown";
  EXPECT_TRUE(StepUntil(chooses, 5));
}

TEST_F(TaskDialogTest, UnfinishedTaskWaitsForOpenDialogs) {
  ASSERT_TRUE(DressUpManager::Instance().PayTask(1));
  Begin();
  ASSERT_TRUE(Sees("TaskBtn"));
  UIExtension::OpenUIForm(UIFormType::ScoreGuideUI, {}, true);
  const auto chooses = [] { return !engine::FindVisible("TaskSkinCell").empty(); };
  EXPECT_FALSE(StepUntil(chooses, 3));
  hands_->Tap("CloseBtn");
  EXPECT_TRUE(StepUntil(chooses, 3));
}

TEST_F(TaskDialogTest, PendingChoiceReturnsAtTheNextStart) {
  ASSERT_TRUE(DressUpManager::Instance().PayTask(1));
  Begin();
  ASSERT_TRUE(Sees("TaskSkinCell"));
  hands_->Wait(1);
  hands_->Tap("TaskSkinCell[1]");
  hands_->Wait(0.5);
  hands_->Tap("IapNormalConfirmBtn");
  ASSERT_TRUE(Shows(UIFormType::TaskFeedback));
  EXPECT_FALSE(FindUnchosenTask());
  EXPECT_THAT(Finished(), ElementsAre(1));
  hands_->Back();
  hands_->Wait(0.5);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::TaskFeedback)) << "its page has no other button for Escape";
}

// Only the last paid task is known to await a choice.
TEST_F(TaskDialogTest, PendingChoiceComesBeforeTheNextPayment) {
  ASSERT_TRUE(DressUpManager::Instance().PayTask(1));
  Begin();
  ASSERT_TRUE(StepUntil([this] { return CanReach("TaskBtn"); }));
  hands_->Tap("TaskBtn");
  EXPECT_TRUE(Sees("TaskSkinCell", 3));
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::TaskDialog));
}

// Otherwise the last look of the old chapter would be tried on the new chapter's character.
TEST_F(TaskDialogTest, PendingStoryStartsOnReturningHome) {
  DressUpManager& manager = DressUpManager::Instance();
  while (!manager.CurrentTaskList().empty()) manager.RemoveTask(manager.CurrentTaskList().front().task->Id);
  ChapterChange::BeginNext();
  ProcedureBase::SwitchScene(SceneKey::MergeGame);
  ASSERT_TRUE(Sees("Cell3_3"));
  WaitForCurtain();
  ProcedureBase::SwitchScene(SceneKey::DressUp);
  EXPECT_TRUE(Reaches<ProcedureStory>());
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

// A room has no celebration, so its reward appears at home.
TEST_F(TaskDialogTest, LastTaskLeadsToRewardAndNextStory) {
  StoryLineManager::Instance().SwitchNextPart();
  DressUpManager& manager = DressUpManager::Instance();
  manager.SwitchChapterOrTaskGroup(true, false);
  while (!manager.CurrentTaskList().empty()) {
    manager.RemoveTask(manager.CurrentTaskList().front().task->Id);
    if (manager.CurrentTaskList().empty() && User().Model().TaskListGroupID < 3) manager.CheckNeedSwitchTaskList(true);
  }
  User().SwitchCharacter(manager.CurrentConfigModel()->characterID);
  User().Model().MergeLevel = 6;
  User().Model().LevelsWithReward.clear();  // these would come first
  User().SetScore();                        // and so would the request for a rating
  const int gems = Gems();
  manager.CheckNeedSwitchTaskList(true);
  manager.CheckNeedSwitchTaskList(true);
  ASSERT_TRUE(Shows(UIFormType::ChapterFinishRewardDialog));
  hands_->Wait(3.5);
  TaskDialog::Open("test");
  EXPECT_FALSE(CanReach("Diamond")) << "the store can't be opened from here";
  hands_->Tap("187,420");
  hands_->Wait(1);
  hands_->Tap("VideoClaim");
  ASSERT_TRUE(StepUntil([] { return engine::FindVisible("VideoClaim").empty(); }))
      << "the offer closes when the ad has ended";
  Begin();
  SilenceNews();
  ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::ChapterFinishRewardDialog); }));
  hands_->Wait(3.5);
  hands_->Tap("187,420");
  hands_->Wait(1);
  EXPECT_FALSE(CanReach("VideoClaim")) << "the ad still counts after a restart";
  for (int tap = 0; tap < 3; ++tap) hands_->Tap("187,420");
  EXPECT_THAT(Gems() - gems, testing::AnyOf(20, 30, 40)) << "ten gems, multiplied by 2, 3 or 4";
  EXPECT_EQ(User().Model().ChapterID, 30003) << "only one chapter further, despite several taps";
  EXPECT_EQ(User().Model().status, SceneStatus::Story) << "a restart continues with the story";
  EXPECT_TRUE(Reaches<ProcedureStory>());
  WaitForCurtain();
  for (const int form : {UIFormType::ChapterFinishRewardDialog, UIFormType::TaskDialog}) {
    EXPECT_FALSE(UIExtension::HasUIForm(form)) << "dialogs of the last chapter no longer open";
  }
}

TEST_F(TaskDialogTest, ClosesWithTheHomePageDuringAPayment) {
  User().Model().CoinCount = 25;
  OpenTasks();
  hands_->Tap("ConfirmBtn[0]");
  ProcedureBase::SwitchScene(SceneKey::MergeGame);
  ASSERT_TRUE(Sees("Cell3_3"));
  hands_->Wait(0.5);
  EXPECT_FALSE(UIExtension::HasUIForm<TaskDialog>());
}

TEST_F(TaskDialogTest, ProgressBarGrowsWithFinishedTasks) {
  engine::SceneObject& page = UIExtension::GetUIForm<UIMainForm>()->Object();
  auto& object = page.Adopt(engine::Layouts::Instance().Make<TaskProgressSmall>("TaskProgress"));
  auto& bar = *object.Get<TaskProgressSmall>();
  const auto shown = [&] { return object.Find("ProgressText")->Get<engine::Label>()->Text(); };
  std::vector<bool> complete;
  const auto tell = [&](bool full) { complete.push_back(full); };
  bar.RefreshUI(false, tell);
  EXPECT_EQ(shown(), "0%");
  DressUpManager::Instance().RemoveTask(1);
  bar.RefreshUI(true, tell);
  hands_->Wait(0.6);
  EXPECT_EQ(shown(), "9%");
  for (const DressUpLevelConfigSectionModel& section : DressUpManager::Instance().CurrentConfigModel()->sections) {
    for (const auto& task : section.list) User().AddFinishTask(task.taskId);
  }
  bar.RefreshUI(true, tell);
  hands_->Wait(0.6);
  EXPECT_EQ(shown(), "100%");
  EXPECT_THAT(complete, ElementsAre(false, false)) << "the call waits for the confetti";
  hands_->Wait(1);
  EXPECT_THAT(complete, ElementsAre(false, false, true));
}

TEST_F(TaskDialogTest, ANewSectionIsAnnouncedAfterTheRewards) {
  DressUpManager& tasks = DressUpManager::Instance();
  for (const auto& task : tasks.CurrentConfigModel()->sections.front().list) tasks.RemoveTask(task.taskId);
  RewardDialog::Open(GrantAll(RewardHelper::ParseRewards("2,50")));
  tasks.CheckNeedSwitchTaskList(true);
  hands_->Wait(1);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::GlobalToast)) << "it would cover the dialog's hint";
  hands_->Tap("RewardBtn");
  EXPECT_TRUE(Shows(UIFormType::GlobalToast));
}

TEST_F(TaskDialogTest, SpinAreaMultipliesByTheFieldUnderItsArrow) {
  engine::SceneObject& page = UIExtension::GetUIForm<UIMainForm>()->Object();
  auto& spin = *page.Adopt(engine::Layouts::Instance().Make<SpinArea>("SpinArea")).Get<SpinArea>();
  std::vector<std::pair<bool, float>> chosen;
  float multi = 0;
  spin.RollingBlock.Add([&](float now) { multi = now; });
  spin.SpinFinishBlock.Add([&](bool withAd, float result) { chosen.emplace_back(withAd, result); });
  const auto multiAfter = [&](double seconds) {
    spin.StartPointShake();
    hands_->Wait(seconds);
    return multi;
  };
  spin.RefreshUI({.RewardDiamondCount = 5, .SubArr = {{0.5f, 2}, {0.4f, 3}}});
  EXPECT_EQ(multiAfter(0.05), 2);
  EXPECT_EQ(multiAfter(0.4), 2);
  EXPECT_EQ(multiAfter(0.97), 1) << "the shares leave the end of the dial free";
  EXPECT_EQ(multiAfter(0.45), 2);
  hands_->Press("5,5");
  hands_->Wait(0.2);
  EXPECT_EQ(multi, 2) << "it waits for a tap";
  hands_->Wait(0.3);
  EXPECT_EQ(multi, 3) << "but not until the player has thought it over";
  hands_->Release();
  EXPECT_EQ(multiAfter(1.3), 3) << "on the way back";
  framework::Script::Instance().Plan("Ads.reward", framework::Outcome::Fail());
  spin.ClickDoubleBtn();
  hands_->Wait(5);
  EXPECT_THAT(chosen, testing::IsEmpty());
  spin.ClickDoubleBtn();
  hands_->Wait(5);
  spin.ClickNormalBtn();
  EXPECT_THAT(chosen, ElementsAre(std::pair(true, 3.0f))) << "the arrow has waited where the first ad had stopped it";
}

}  // namespace
}  // namespace game
