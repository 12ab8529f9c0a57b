/*
 * Plays the guides on the home page and in its dialogs: the first guide to tasks and counter, then
 * those for the collection, the level pass, energy and the wardrobe, and finally the priority
 * among them. The tests recognise a guide by what is on the screen, mostly the number of pointing
 * hands and the text line. ExpectLed joins both with a check of which buttons let a touch through.
 * GoOnAfterRestart stands for an interruption, and PayTask ends at the choice of a look, which
 * Choose then completes.
 */
#include "engine/store/Preferences.h"
#include "game/core/LocalText.h"
#include "game/dressup/wardrobe/WardrobeGuide.h"
#include "game/dressup/wardrobe/WardrobeLook.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeParts.h"
#include "game/guides/home/MergeUIGuideManager.h"
#include "game/guides/home/MergeUIMainForceGuide.h"
#include "game/merge/collection/MergeCollProxy.h"
#include "game/passes/levels/LevelPassProxy.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/scenes/SceneProcedures.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/AtCounter.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/NewUserGuideUI.h"
#include "guides/Pupil.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

using shown::Line;

constexpr const char *kTasks = "TaskBtn", *kPay = "ConfirmBtn[0]", *kCounter = "ThreeMatchBtn",
                     *kBook = "CollectionBtn";

class HomeGuidesTest : public RoadTest {
 protected:
  HomeGuidesTest() {
    guided_ = true;
    Begin();
    GoHome();
  }

  static size_t Hands() { return engine::FindVisible("GuideHand/Hand").size(); }

  // Expects a guide with this text that only lets the player tap this target.
  void ExpectLed(int text, const std::string& target) {
    SCOPED_TRACE(LocalText(text));
    EXPECT_TRUE(StepUntil([=] { return Line() == LocalText(text); }, 5)) << "but \"" << Line() << "\"";
    EXPECT_EQ(Hands(), 1u);
    // Each button is probed, so just the target may let a touch through. With a target outside
    // this list, such as BtnLuckyWheelBtn, all six must be blocked.
    for (const std::string button : {kTasks, kPay, kCounter, kBook, "CloseBtn", "ShopCurrentCell"}) {
      EXPECT_EQ(CanReach(button), button == target) << button;
    }
  }
  // Hides the base method, so that each start in this class also silences the news, including the
  // one in the constructor.
  void Begin() {
    RoadTest::Begin();
    SilenceNews();
  }
  void GoOnAfterRestart() {
    Begin();
    ASSERT_TRUE(Reaches<ProcedureDressUpScene>());
    WaitForCurtain();
  }
  void PayTask() {
    hands_->Tap(kPay);
    ASSERT_TRUE(Sees("TaskSkinCell"));
  }
  void Choose() {
    hands_->Await("TaskSkinCell[1]");
    hands_->Wait(1);
    hands_->Tap("TaskSkinCell[1]");
    hands_->Wait(0.5);
    hands_->Tap("IapNormalConfirmBtn");
    ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::TaskFeedback); }));
    hands_->Wait(1);
    hands_->Tap("187,420");
  }
};

TEST_F(HomeGuidesTest, GuidesNewPlayersEvenAfterInterruptions) {
  ExpectLed(60001, kTasks);
  GoOnAfterRestart();
  ExpectLed(60001, kTasks);
  hands_->Tap(kTasks);
  ExpectLed(60002, kPay);
  // Opening the tasks isn't progress that survives: after the restart the guide begins with the
  // task button again, not with the payment.
  GoOnAfterRestart();
  ExpectLed(60001, kTasks);
  hands_->Tap(kTasks);
  ExpectLed(60002, kPay);
  PayTask();
  GoOnAfterRestart();
  // The task is paid but no look has been chosen, so the choice must come back before any text.
  ASSERT_TRUE(StepUntil([] { return !Line().empty() || !engine::FindVisible("TaskSkinCell").empty(); }));
  EXPECT_EQ(Line(), "") << "first the player chooses the look";
  hands_->Wait(1.5);
  EXPECT_EQ(Hands(), engine::FindVisible("TaskSkinCell").size());
  EXPECT_EQ(Line(), "");
  const auto isFaint = [] {
    const auto hands = engine::FindVisible("GuideHand/Hand");
    return !hands.empty() && hands.front().object->Get<engine::Image>()->Alpha() < 0.3f;
  };
  EXPECT_TRUE(StepUntil(isFaint)) << "the hands breathe";
  hands_->Tap("TaskSkinCell[1]");
  Choose();
  ExpectLed(60003, kCounter);
  EXPECT_FALSE(isFaint());
  GoOnAfterRestart();
  ExpectLed(60003, kCounter);
  hands_->Tap(kCounter);
  ASSERT_TRUE(Sees("Cell3_3"));

  User().Model().CoinCount = 120;
  // 120 coins pay for the second task. They are saved because the restart reads the stored state.
  User().Save();
  GoOnAfterRestart();
  ExpectLed(60013, kTasks);
  hands_->Tap(kTasks);
  ExpectLed(60014, kPay);
  PayTask();
  hands_->Wait(1.5);
  EXPECT_EQ(Hands(), 0u) << "the player has chosen a look before";
  Choose();
  ExpectLed(60015, kCounter);
  GoOnAfterRestart();
  ExpectLed(60015, kCounter);
  hands_->Tap(kCounter);
  ASSERT_TRUE(Sees("Cell3_3"));
  EXPECT_TRUE(NewUserGuideUI::IsAt(NewUserGuideUI::ThreeMatchGame2)) << "the saved progress has advanced too";

  GoOnAfterRestart();
  hands_->Wait(1.5);
  EXPECT_EQ(Hands(), 1u) << "beginners still see the hand";
  EXPECT_EQ(Line(), "");
  EXPECT_TRUE(CanReach("ShopCurrentCell"));
  // At level 7 the player no longer counts as a beginner, and the hand goes without a restart.
  User().Model().MergeLevel = 7;
  hands_->Wait(0.5);
  EXPECT_EQ(Hands(), 0u);
}

// Whatever was saved, by this version or an older one, the guide goes on where the player stands.
TEST_F(HomeGuidesTest, TheFirstGuideCatchesUpWithThePlayer) {
  using State = MergeUIMainForceGuideState;
  // Tasks paid and coins can overrule the saved state. Task1 with one task paid becomes Task2 if
  // there are 1000 coins, while TaskItem2 without coins falls back to MergeGame1. A saved
  // MergeGame1 stays even with 1000 coins. Three paid tasks end the guide.
  const struct {
    State saved;
    int paid, coins;
    State next;
  } kCases[] = {{State::Task1, 0, 10, State::Task1},
                {State::TaskItem1, 0, 10, State::Task1},
                {State::TaskItem1, 1, 0, State::MergeGame1},
                {State::Task1, 1, 1000, State::Task2},
                {State::TaskItem2, 1, 0, State::MergeGame1},
                {State::TaskItem2, 1, 1000, State::Task2},
                {State::MergeGame1, 1, 1000, State::MergeGame1},
                {State::Task1, 2, 0, State::MergeGame2},
                {State::MergeGame2, 2, 0, State::MergeGame2},
                {State::Task1, 3, 0, State::Complete}};
  // Carried from row to row, as payments aren't taken back. The rows must therefore be sorted by
  // the number of tasks paid.
  int paid = 0;
  for (const auto& one : kCases) {
    SCOPED_TRACE(engine::Format("{0} with {1} tasks", static_cast<int>(one.saved), one.paid));
    User().Model().CoinCount = 10000;
    while (paid < one.paid) ASSERT_TRUE(DressUpManager::Instance().PayTask(++paid));
    User().Model().CoinCount = one.coins;
    UIGuideProxy& guides = *ProxyManager::Get<UIGuideProxy>();
    guides.SetMergeMainForceState(one.saved);
    MergeUIMainForceGuide::Instance().Init();
    EXPECT_EQ(guides.Model().MainForceGuideState, one.next);
  }
}

// A card at the counter leads straight to the tasks. If the player can pay one, the guide shows how.
TEST_F(HomeGuidesTest, TheFirstGuideAlsoLeadsWhoComesFromTheCounter) {
  for (const char* button : {kTasks, kPay}) {
    ASSERT_TRUE(StepUntil([] { return !Line().empty(); }));
    hands_->Wait(0.5);
    hands_->Tap(button);
    hands_->Wait(1);
  }
  Choose();
  ExpectLed(60003, kCounter);
  // The guides at the counter are closed, or they could block the way. Coming back from there, the
  // guide starts with the payment text 60014 and leaves out 60013, since the tasks are already
  // open.
  LeaveOnly("none");
  hands_->Tap(kCounter);
  ASSERT_TRUE(Sees("Cell3_3"));
  WaitForCurtain();
  User().Model().CoinCount = 120;
  AtCounter::Instance().GoToTasks();
  ExpectLed(60014, kPay);
}

TEST_F(HomeGuidesTest, IntroducesTheCollectionWithItsFirstGift) {
  EndFirstGuide();
  ProxyManager::Get<MergeCollProxy>()->SetMergeCollItemState("A2_01", MergeCollItemState::Gift);
  User().Model().MergeLevel = 3;
  ExpectLed(60016, kBook);
  hands_->Tap(kBook);
  ASSERT_TRUE(StepUntil([] { return Line() == LocalText(60017); }));
  EXPECT_FALSE(CanReach("CloseBtn"));
}

// Only players of an old version have this pass. The guide leads there twice, the second time without a text.
TEST_F(HomeGuidesTest, IntroducesTheLevelPassWithItsFirstReward) {
  engine::Preferences::Instance().SetString("ActivateVersion", "1.9.9");
  EndFirstGuide();
  GoOnAfterRestart();
  User().SetMergeLevel(1);
  EXPECT_FALSE(LevelPass().HasWaitingReward()) << "the first reward comes with level 2";
  for (const int level : {2, 3}) {
    SCOPED_TRACE(level);
    const bool speaks = level == 2;
    User().SetMergeLevel(level);
    const auto isLedBy = [&](int text) {
      // At level 2 the hand comes with a text, at level 3 with an empty line, but the same taps
      // must lead to the reward both times.
      return StepUntil([=] { return Hands() == 1 && Line() == (speaks ? LocalText(text) : ""); }, 5);
    };
    ASSERT_TRUE(isLedBy(60041)) << Line();
    hands_->Tap("LevelFrame");
    ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::LevelPassDialog); }));
    ASSERT_TRUE(isLedBy(60042)) << Line();
    hands_->Tap("FreeClaimButton");
    hands_->Wait(1);
    hands_->Tap("Foot/RewardBtn");
    ASSERT_TRUE(StepUntil([] { return Hands() == 1 && Line().empty(); }, 5));
    hands_->Tap("CloseButton");
    hands_->Wait(1);
  }
  EXPECT_FALSE(LevelPass().HasWaitingReward());
}

// The guide first points to a present, then to the wheel. After a kill on the way it leaves the player alone.
TEST_F(HomeGuidesTest, LeadsToMoreEnergyWhenItRunsOut) {
  // Spends all energy, then taps the cell until it can't be reached any more, which is the sign
  // that something has opened over it. A hand must then appear there.
  const auto tapWithoutEnergy = [this] {
    Power().CostPower({}, Energy(), false);
    while (CanReach("Cell3_3")) {
      hands_->Tap("Cell3_3");
      hands_->Wait(0.5);
    }
    ASSERT_TRUE(StepUntil([] { return Hands() == 1; }, 5));
  };
  LeaveOnly("none");
  EndFirstGuide();
  hands_->Wait(1);
  hands_->Tap(kCounter);
  hands_->Await("Cell3_3");
  tapWithoutEnergy();
  hands_->Tap("FreeButton");
  hands_->Wait(1);
  hands_->Tap("RewardBtn");
  ASSERT_TRUE(StepUntil([this] { return CanReach("Cell3_3"); }));
  EXPECT_GT(Energy(), 0);
  // With level 12 the second shortage leads to the wheel instead of the present.
  User().SetMergeLevel(12);
  hands_->Wait(2);
  tapWithoutEnergy();
  hands_->Tap("WheelBtn");
  ExpectLed(62015, "BtnLuckyWheelBtn");

  GoOnAfterRestart();
  EXPECT_EQ(Line(), "");
  // The wheel explains itself on its first opening, even after a restart on the way there. After
  // one spin, the second round must open it without the text.
  for (const bool isNew : {true, false}) {
    hands_->Tap("BtnLuckyWheelBtn");
    EXPECT_EQ(StepUntil([] { return Line() == LocalText(62016); }, 2), isNew);
    if (isNew) hands_->Tap("SpinBtn");
    GoOnAfterRestart();
  }
}

// The guide starts over if the player has left in between. Beside the dress of her first chapter, Mila has a plain one
// to try on.
TEST_F(HomeGuidesTest, IntroducesTheWardrobeOnTheFirstVisit) {
  constexpr int kMila = 23, kWorn = 21;
  EndFirstGuide();
  User().SetMergeLevel(12);
  WardrobeHints().SetIsFirstShowWardrobeTrail(false);
  WardrobeManager::UnlockPart({kWorn}, UnlockPartState::Own);
  WardrobeManager::UnlockCharacters(kMila);
  // Records the dress as worn, so that the last check can tell it from the plain one put on in the
  // guide.
  WardrobeManager::RecordCharacterSkin(kMila, WardrobePartDress, kWorn);
  const std::vector<std::string> way{"Mila", "EnterClothes", "DressItem[1]", "CloseBtn", "CloseBtn"};
  // The first round leaves after 2 of the 5 taps. The second calls Begin again and must lead
  // through all five from the beginning.
  for (const size_t steps : {size_t{2}, way.size()}) {
    GoOnAfterRestart();
    WardrobeGuide::Begin();
    UIExtension::OpenUIForm(UIFormType::WardrobeOneForm);
    for (size_t i = 0; i < steps; ++i) {
      SCOPED_TRACE(way[i]);
      ASSERT_TRUE(StepUntil([] { return Hands() == 1; }, 5));
      hands_->Wait(0.5);
      hands_->Tap(way[i]);
      // The hand has to go before the next one is awaited; otherwise the old hand could pass for
      // the new one, as between the two CloseBtn taps.
      ASSERT_TRUE(StepUntil([] { return Hands() == 0; }, 2));
    }
  }
  hands_->Wait(2);
  EXPECT_EQ(Hands(), 0U);
  EXPECT_TRUE(WardrobeLook::Of(kMila).Has(*WardrobeManager::DefaultPartSkin(kMila, WardrobePartDress)));
}

// A more important guide replaces a less important one, and ending a guide also ends all those below it.
TEST_F(HomeGuidesTest, TheMoreImportantGuideWins) {
  const auto tell = [](EventId id, UIGuideType guide) { EventManager::Instance().NotifyEvent(id, {guide}); };
  EndFirstGuide();
  hands_->Wait(0.5);
  EXPECT_EQ(MergeUIGuideManager::CurrGuide(), UIGuideType::Main);
  UIExtension::OpenUIForm(UIFormType::MergeAddEnergyFreeDialog);
  EXPECT_TRUE(StepUntil([] { return Hands() == 1; }, 3));
  EXPECT_EQ(MergeUIGuideManager::CurrGuide(), UIGuideType::Power);
  // Main ranks below Power, so neither its start nor its end changes anything.
  tell(EventId::UIGuideStarted, UIGuideType::Main);
  tell(EventId::UIGuideEnded, UIGuideType::Main);
  EXPECT_EQ(MergeUIGuideManager::CurrGuide(), UIGuideType::Power);
  // LevelPass ranks above Power and wasn't running itself; ending it still ends Power and leaves
  // None.
  tell(EventId::UIGuideEnded, UIGuideType::LevelPass);
  EXPECT_EQ(MergeUIGuideManager::CurrGuide(), UIGuideType::None);
}

}  // namespace
}  // namespace game
