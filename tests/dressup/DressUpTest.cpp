#include "dressup/DressTest.h"
#include "framework/outside/script/Script.h"
#include "game/data/FindRow.h"
#include "game/dressup/CameraManager.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/shop/grants/IAPLockTaskHelper.h"
#include "support/Complaints.h"

namespace game {
namespace {

using testing::ElementsAre;

constexpr SkinSlot kTop{ChangeSectionType::DressUp, DressUpTypeShirt},
    kDress{ChangeSectionType::DressUp, DressUpTypeDress};

class DressUpTest : public DressTest {
 protected:
  DressUpTest() {
    Begin();
    GoHome();
  }
  static DressUpSectionModel Task(int id) {
    DressUpSectionModel model{.task = FindRow<DRTaskList>(id)};
    for (const int skin : model.task->SkinsArr) model.skins.push_back(FindRow<DRSkinList>(skin));
    return model;
  }
  void TryOn(int skin) {
    Dressed().SingleChangeSkin(*FindRow<DRSkinList>(skin));
    hands_->Wait(0.2);
  }
};

TEST_F(DressUpTest, DressAndTopReplaceEachOther) {
  EXPECT_TRUE(Dressed().HasSkinPath("dress/dress1-00")) << "the dress in which she arrived";
  TryOn(3051);
  EXPECT_TRUE(Dressed().HasSkinPath(kTop));
  EXPECT_FALSE(Dressed().HasSkinPath(kDress));
  TryOn(21);
  EXPECT_FALSE(Dressed().HasSkinPath(kTop));
  EXPECT_TRUE(Dressed().HasSkinPath("dress/dress1-01"));
  EXPECT_TRUE(Dressed().HasSkinPath("shoes/shoes1-00")) << "her other clothes stay";
}

TEST_F(DressUpTest, PiecesOfASetGoOnOneAfterTheOther) {
  constexpr int kShirt = 3051, kCoat = 71;
  const_cast<DRSkinList&>(*FindRow<DRSkinList>(kCoat)).SkinAnimationName = "nod";
  Dressed().MultiChangeSkin({.IsMultiSkin = true, .MultiSkins = {kShirt, kCoat}});
  hands_->Wait(0.2);
  const std::string all = Pictures();
  bool isDone = false;
  Dressed().ConfirmSkin(0, [&] { isDone = true; });
  hands_->Wait(0.3);
  EXPECT_NE(Pictures(), all) << "the coat follows later";
  ASSERT_TRUE(StepUntil([&] { return isDone; }));
  EXPECT_EQ(Pictures(), all);
}

TEST_F(DressUpTest, RemovedCoatStaysOffUntilChosenAgain) {
  constexpr SkinSlot kCoat{ChangeSectionType::DressUp, DressUpTypeCoat};
  TryOn(71);
  Dressed().ConfirmSkin();
  EXPECT_TRUE(Dressed().HasSkinPath(kCoat));
  Dressed().SingleChangeSkin({.SceneType = 0, .Type = DressUpTypeRemoveCoat});
  Dressed().ConfirmSkin();
  Dressed().ResetLastSkins();
  EXPECT_FALSE(Dressed().HasSkinPath(kCoat));
  TryOn(71);
  EXPECT_TRUE(Dressed().HasSkinPath("coat/coat1-01")) << "the coat was chosen again";
}

TEST_F(DressUpTest, ConfirmedLookSurvivesARestart) {
  const std::string before = Pictures();
  Show(Task(2));
  ASSERT_TRUE(Sees("TaskSkinCell"));
  hands_->Wait(0.6);
  EXPECT_FALSE(CanReach("IapNormalConfirmBtn")) << "nothing is chosen yet";
  Choose(0);
  Choose(1);
  const std::string chosen = Pictures();
  EXPECT_NE(chosen, before);
  hands_->Tap("IapNormalConfirmBtn");
  ASSERT_TRUE(Answers());
  hands_->Wait(0.5);
  hands_->Tap("187,300");
  hands_->Wait(1);

  Begin();
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  WaitForCurtain();
  EXPECT_EQ(Pictures(), chosen) << "also after a restart";
}

TEST_F(DressUpTest, EvenSimpleChangesBringTheRewardOfANewLevel) {
  DressUpSectionModel shoes = Task(3);
  DRTaskList simple = *shoes.task;
  simple.TaskType = TaskTypeOneTime;
  shoes.task = &simple;
  User().Model().LevelsWithReward = {2};
  Show(shoes);
  EXPECT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::LevelUpRewardDialog); }));
}

TEST_F(DressUpTest, DriesWetHairOnlyOnce) {
  const std::string wet = Pictures();
  for (const bool isWet : {true, false}) {
    Show(Task(1));
    ASSERT_TRUE(Sees("TaskSkinCell"));
    hands_->Wait(0.6);
    Choose(isWet ? 0 : 1);
    hands_->Tap("IapNormalConfirmBtn");
    hands_->Wait(0.3);
    EXPECT_EQ(!engine::FindVisible("DryMachine#6010").empty(), isWet);
    EXPECT_EQ(Pictures() == wet, isWet);
    ASSERT_TRUE(Answers());
    EXPECT_TRUE(engine::FindVisible("DryMachine#6010").empty());
    EXPECT_NE(Pictures(), wet);
    hands_->Wait(0.5);
    hands_->Tap("187,300");
    hands_->Wait(1);
  }
}

TEST_F(DressUpTest, InterruptedDressChoiceIsOfferedAgain) {
  TryOn(11);
  Dressed().ConfirmSkin();
  User().AddCoin(200, true, CoinTransferScene());
  ASSERT_TRUE(DressUpManager::Instance().PayTask(1));
  ASSERT_TRUE(DressUpManager::Instance().PayTask(2));
  Begin();
  EXPECT_TRUE(Sees("TaskSkinCell"));
}

TEST_F(DressUpTest, GemsUnlockALockedLook) {
  User().AddIAPLockID(22);
  Show(Task(2));
  ASSERT_TRUE(Sees("TaskSkinCell"));
  hands_->Wait(0.6);
  Choose(1);
  EXPECT_FALSE(CanReach("IapNormalConfirmBtn"));
  const int gems = Gems();
  hands_->Tap("IapAdDiamondConfirmBtn");
  ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::IAPTaskUnlockDialogExp3); }));
  hands_->Wait(0.5);
  hands_->Tap("DiamondBtn");
  ASSERT_TRUE(Answers());
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::IAPTaskUnlockDialogExp3)) << "the answer would cover it";
  EXPECT_EQ(Gems(), gems - 20);
  EXPECT_TRUE(Dressed().HasSkinPath("dress/dress1-02"));
}

TEST_F(DressUpTest, LookUnlockedByALateAdCostsNothingMore) {
  constexpr int kLook = 22;
  User().AddIAPLockID(kLook);
  Show(Task(2));
  ASSERT_TRUE(Sees("TaskSkinCell"));
  hands_->Wait(0.6);
  Choose(1);
  IAPLockTaskHelper::IAPUnlockTaskItem(kLook);
  hands_->Wait(1.1);
  EXPECT_TRUE(engine::FindVisible("LockGameObject").empty()) << "the padlock opens while the player looks on";
  EXPECT_TRUE(CanReach("IapNormalConfirmBtn"));

  User().AddIAPLockID(kLook);
  Choose(1);
  hands_->Tap("IapAdDiamondConfirmBtn");
  hands_->Wait(0.5);
  hands_->Back();
  hands_->Wait(0.5);
  IAPLockTaskHelper::IAPUnlockTaskItem(kLook);
  hands_->Tap("IapAdDiamondConfirmBtn");
  ASSERT_TRUE(Answers());
  EXPECT_TRUE(Dressed().HasSkinPath("dress/dress1-02"));
}

TEST_F(DressUpTest, LateAdAnswersTheOfferThatWasReopened) {
  const auto isOffered = [] { return UIExtension::HasUIForm(UIFormType::IAPTaskUnlockDialogExp3); };
  const auto open = [&] {
    hands_->Tap("IapAdDiamondConfirmBtn");
    ASSERT_TRUE(StepUntil(isOffered));
    hands_->Wait(0.5);
  };
  framework::Script::Instance().Always("Ads.show", {.seconds = 4});
  User().AddIAPLockID(22);
  Show(Task(2));
  ASSERT_TRUE(Sees("TaskSkinCell"));
  hands_->Wait(0.6);
  Choose(1);
  open();
  hands_->Tap("AdBtn");
  hands_->Wait(2.5);
  hands_->Tap("CloseBtn");
  hands_->Wait(0.5);
  open();
  EXPECT_TRUE(Answers());
  EXPECT_FALSE(isOffered()) << "the look was unlocked already";
  EXPECT_TRUE(Dressed().HasSkinPath("dress/dress1-02"));
}

TEST_F(DressUpTest, InterruptedWashingStillTakesEffect) {
  const DressUpSectionModel washing = Task(301);
  Dressed().ChangeSkin(*washing.task, {washing.skins.front()->SkinPath}, [] { FAIL() << "she is still being washed"; });
  hands_->Wait(1);
  Begin();
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  EXPECT_TRUE(Dressed().HasSkinPath("face-mark/face-mark3-01"));
}

TEST_F(DressUpTest, LeavingHomeStopsTheDryingEffects) {
  const engine::SceneObject& effects = *engine::World::Instance().FindByName("Effects");
  TryOn(11);
  Dressed().ConfirmSkin(1, [] { FAIL() << "her comment would cover the next task"; });
  hands_->Wait(1);
  EXPECT_GT(effects.ChildCount(), 0);
  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(Sees("Cell3_3"));
  WaitForCurtain();
  hands_->Tap("ExitBtn");
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  EXPECT_EQ(effects.ChildCount(), 0);
  TryOn(21);
  Dressed().ConfirmSkin();
}

TEST_F(DressUpTest, LatestCameraMoveReplacesEarlierOnes) {
  CameraManager& camera = *CameraManager::Find();
  const engine::Place& stage = engine::World::Instance().FindByName("Stage")->Place();
  int arrived = 0;
  camera.ChangeViewPortType(CameraViewPortType::LegHair, {}, 0.3f, [&] { ++arrived; });
  EXPECT_EQ(arrived, 1) << "the camera stays if the view has no position";
  EXPECT_EQ(stage.Scale().x, 1);

  camera.ChangeViewPortType(CameraViewPortType::MakeUp, {}, 0.3f, [&] { arrived = 100; });
  hands_->Wait(0.1);
  camera.ChangeViewPortType(CameraViewPortType::DressUp, {0, 0, -4.26f}, 0.3f, [&] { ++arrived; });
  hands_->Wait(0.5);
  EXPECT_EQ(arrived, 2);
  EXPECT_FLOAT_EQ(stage.Scale().x, 2) << "the camera is half as far away";
}

TEST_F(DressUpTest, RemovedMakeUpOfEarlierChaptersStaysOff) {
  Dressed().SingleChangeSkin({.SceneType = 1, .Type = MakeUpTypeApplyWashFaceAndRemoveMakeUp});
  Dressed().ConfirmSkin();
  EXPECT_EQ(User().Model().CurrentCharacter.needRemoveUnderTakeMakeUpType,
            (std::vector<int>{MakeUpTypeLipsticks, MakeUpTypeEyeBrows, MakeUpTypeEyeShadow}));
}

TEST(WholeLook, BodyDependsOnThePersonAndTheirClothes) {
  const DressUpLevelConfigModel smooth{.DefaultEmptySkin = "under dress", .DefaultSkin = "whole"},
      hairy{.DefaultEmptySkin = "under dress", .DefaultSkin = "whole", .LegHairDefaultSkin = "hairy"};
  CharacterModel plain, dressed, shaved;
  dressed.SetSkin(ChangeSectionType::DressUp, DressUpTypeDress, "dress");
  shaved.SetSkin(ChangeSectionType::MakeUp, MakeUpTypeLegHair, "razor");
  const struct {
    int person;
    const CharacterModel& look;
    const DressUpLevelConfigModel& chapter;
    bool putUpHand;
    const char* body;
  } cases[] = {
      {1, plain, smooth, false, "whole"},    {1, dressed, smooth, false, "under dress"},
      {32, dressed, smooth, false, "whole"}, {1, plain, hairy, false, "hairy"},
      {1, shaved, hairy, false, "whole"},    {1, plain, smooth, true, "own, hand up"},
      {2, dressed, hairy, false, "own"},     {31, plain, smooth, true, "own, hand up"},
  };
  for (const auto& one : cases) {
    const DRCharacters person{.Id = one.person, .BasePutUpHandSkin = "own, hand up", .BaseEmptySkin = "own"};
    EXPECT_EQ(WholeLook::CurrentDefaultSkin(one.look, person, one.chapter, one.putUpHand), one.body) << one.person;
  }
}

TEST(DressedFigure, ReplacesMissingClothesAndAddsTheBackOfHats) {
  const engine::Rig rig(engine::Json::parse(R"({"view": [0, 0, 1, 1], "bones": [], "slots": [], "animations": {},
      "skins": {"dress/red": {"pictures": {}}, "top/plain": {"pictures": {}}, "shoes/flat": {"pictures": {}},
                "hat/straw-front": {"pictures": {}}, "hat/straw-back": {"pictures": {}}}})"));
  std::vector<std::string> complaints;
  NoteComplaints(complaints);
  EXPECT_THAT(DressedFigure::DrawnSkins({"dress/lost", "top/lost", "shoes/lost", "shoes/flat", "hat/straw-front"}, rig),
              ElementsAre("dress/red", "top/plain", "shoes/flat", "hat/straw-front", "hat/straw-back"));
  EXPECT_THAT(complaints, ElementsAre("skin dress/lost not found, auto change other dress",
                                      "skin top/lost not found, auto change other cloth", "skin shoes/lost not found"));
  engine::EndRun();
}

}  // namespace
}  // namespace game
