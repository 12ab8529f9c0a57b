#include "Road.h"
#include "framework/resources/scenes/SceneClasses.h"
#include "game/core/Moments.h"
#include "game/data/FindRow.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/scenes/SceneProcedures.h"
#include "game/tasks/shortage/NotEnoughCoinDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

class TransitionTest : public RoadTest {
 protected:
  static SceneTransition& Transition() { return SceneTransition::Instance(); }
  static void GoTo(const std::string& scene) { ProcedureBase::SwitchScene(scene); }
  bool Uncovers() {
    return StepUntil([] { return !Transition().IsLoading(); }) &&
           StepUntil([] { return !UIExtension::HasUIForm(UIFormType::MergeTransitionUI); }, 1);
  }
  bool TapsWhenUncovered(const char* button) {
    return StepUntil([&] {
      try {
        hands_->Tap(button);
        return true;
      } catch (const engine::PlayError&) {
        return false;
      }
    });
  }
};

TEST_F(TransitionTest, CurtainOpensEvenWhenTheSceneChangeFails) {
  Begin();
  GoHome();
  const std::pair<const char*, SceneTransition::Change> changes[] = {
      {"throws", [](const std::string&) { throw std::runtime_error("no way"); }},
      {"does nothing", [](const std::string&) {}},
      {"goes where nothing is", [](const std::string&) { GoTo("Scene.Nowhere"); }},
  };
  static int begun;
  begun = 0;
  Moments::Instance().Register("BoutiqueDayEndDialog::EndRun", [] { ++begun; });
  for (const auto& [what, change] : changes) {
    Transition().PerformTransition(SceneKey::MergeGame, 0, change);
    EXPECT_TRUE(Uncovers()) << what;
    Transition().PerformBlackTransition(SceneKey::MergeGame, 0, change);
    EXPECT_TRUE(Uncovers()) << what;
  }
  hands_->Wait(1);
  EXPECT_EQ(begun, 0) << "the player is not at the counter";
  hands_->Tap("ThreeMatchBtn");
  EXPECT_TRUE(Reaches<ProcedureMergeScene>());
  WaitForCurtain();
  EXPECT_EQ(begun, 1);
}

TEST_F(TransitionTest, FailedSceneLoadReturnsHome) {
  struct Broken : engine::Component {
    Broken() { throw std::runtime_error("broken"); }
  };
  Begin();
  GoHome();
  framework::SceneClasses::Instance().Add<Broken>("CandyGameScene");
  Transition().PerformTransition(SceneKey::CandyGame, 0, GoTo);
  EXPECT_TRUE(Uncovers());
  EXPECT_TRUE(GameEntry::Procedure().Current<ProcedureDressUpScene>());
  EXPECT_TRUE(Sees("ThreeMatchBtn"));
}

TEST_F(TransitionTest, SceneCannotBeLeftUntilTheCurtainHasRisen) {
  Begin();
  GoHome();
  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(TapsWhenUncovered("ExitBtn"));
  EXPECT_TRUE(Transition().IsLoading());
  EXPECT_TRUE(Uncovers());
  hands_->Wait(1);
  ASSERT_TRUE(GameEntry::Procedure().Current<ProcedureMergeScene>());
  hands_->Tap("ExitBtn");
  EXPECT_TRUE(Sees("ThreeMatchBtn"));
}

TEST_F(TransitionTest, LeavingASceneClosesDialogsButKeepsRewards) {
  Begin();
  GoHome();
  const auto open = [](int form) { return UIExtension::HasUIForm(form); };
  hands_->Tap("TaskBtn");
  hands_->Wait(1);
  NotEnoughCoinDialog::Open(RequireRow<DRTaskList>(1));
  UIExtension::OpenUIForm(UIFormType::EndlessGiftDialog, {}, true);  // waits for its turn
  hands_->Wait(1);
  RewardDialog::Open(GrantAll(RewardHelper::ParseRewards("2,5")));
  GoTo(SceneKey::MergeGame);
  ASSERT_TRUE(Reaches<ProcedureMergeScene>());
  hands_->Wait(1);
  EXPECT_FALSE(open(UIFormType::TaskDialog) || open(UIFormType::NotEnoughCoinDialog));
  ASSERT_TRUE(open(UIFormType::RewardDialog));
  hands_->Tap("RewardBtn");
  hands_->Wait(2);
  EXPECT_FALSE(open(UIFormType::EndlessGiftDialog));

  GoTo(SceneKey::DressUp);
  ASSERT_TRUE(Sees("ShopCurrentCell"));
  hands_->Tap("ShopCurrentCell");
  hands_->Wait(1);
  hands_->Tap("CloseBtn");  // a counter raised by the tasks must not cover it
  hands_->Wait(1);
  EXPECT_FALSE(open(UIFormType::MergePurchaseDialog));
}

TEST_F(TransitionTest, QueuedTransitionsOutliveTheirRequesters) {
  Begin();
  GoHome();
  int completed = 0;
  const auto complete = [&completed] { ++completed; };
  engine::SceneObject& asker = engine::World::Instance().Root().AddChild("Asker");
  asker.Add<engine::Component>().Start(
      Transition().PerformTransitionEnumerator(SceneKey::CandyGame, 0, GoTo, SceneTransition::kNoStory, complete));
  EXPECT_TRUE(Transition().IsLoading());
  Transition().PerformTransition(SceneKey::MergeGame, 0, GoTo, SceneTransition::kNoStory, complete);
  asker.Destroy();
  EXPECT_TRUE(Reaches<ProcedureCandyScene>());
  EXPECT_TRUE(Reaches<ProcedureMergeScene>());
  EXPECT_TRUE(StepUntil([&completed] { return completed == 2; }));
}

}  // namespace
}  // namespace game
