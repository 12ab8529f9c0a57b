/*
 * Drives dialogs, toasts, the loading screen, the store and an ad through simulated taps, and
 * checks which callbacks ran and which forms are left. The waits matter, since forms need time to
 * open and close: a tap or check that comes too early would meet the previous state. Callbacks
 * write into local counters and lists, so that a missing answer and a doubled one both show.
 */
#include "engine/base/run/Clock.h"
#include "engine/input/Input.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/Canvas.h"
#include "forms/FormsTest.h"
#include "framework/outside/Outside.h"
#include "game/passes/levels/LevelPassProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/tasks/dialog/TaskFeedback.h"
#include "game/ui/UIManager.h"
#include "game/ui/dialogs/ItemUseConfirmDialog.h"
#include "game/ui/dialogs/MergeTipDialog.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The list reuses its rows while the wheel turns under the finger.
TEST_F(FormsTest, AFingerClaimsNoLevelThatCameMeanwhile) {
  // The press starts on one row, and 16 notches of the wheel, each with a step of its own, move
  // the list before the release. The button under the finger may stand for another level by then,
  // so the test looks at all 30 levels and not just at the one pressed.
  constexpr int kLevels = 30, kNotches = 16;
  User().SetMergeLevel(kLevels);
  UIExtension::OpenUIForm(UIFormType::LevelPassDialog);
  hands_.Wait(0.8);
  hands_.Press("FreeClaimButton");
  for (int i = 0; i < kNotches; ++i) {
    engine::Input::Instance().Wheel(-1);
    hands_.Step();
  }
  hands_.Release();
  for (int level = 1; level <= kLevels; ++level) EXPECT_FALSE(LevelPass().IsClaimed(level, TrackSide::Free)) << level;
}

TEST_F(FormsTest, ConfirmDialogAnswersExactlyOnce) {
  constexpr int kOil = 121, kScissors = 122;
  std::vector<std::string> answers;
  // Starts with an empty list, so what is in it afterwards belongs to this question. A question
  // that is switched off answers "yes" by itself within the wait.
  const auto ask = [&](int type) {
    answers.clear();
    ItemUseConfirmDialog::OpenConfirmDialog(
        type, [&] { answers.push_back("yes"); }, [&] { answers.push_back("no"); });
    hands_.Wait(1);
  };
  for (const char* way : {"NoBtn", "CloseBtn"}) {
    ask(kOil);
    hands_.Tap(way);
    hands_.Wait(0.6);
    EXPECT_THAT(answers, ElementsAre("no")) << way;
  }
  ask(kOil);
  // Closing the form from code must count as a "no", or the caller would wait for an answer
  // forever.
  UIExtension::CloseUIForm<ItemUseConfirmDialog>();
  hands_.Wait(0.6);
  EXPECT_THAT(answers, ElementsAre("no")) << "something else closed it";

  ask(kOil);
  // The box is ticked when the dialog opens, so this tap clears it and the question comes again.
  // The next round leaves the tick alone and answers yes, and from then on oil is used without
  // asking. The choice holds for one type: scissors still ask.
  hands_.Tap("NotAgain");
  hands_.Tap("YesBtn");
  hands_.Wait(0.6);
  EXPECT_THAT(answers, ElementsAre("yes"));
  ask(kOil);
  EXPECT_THAT(answers, IsEmpty()) << "the player didn't switch the question off";
  hands_.Tap("YesBtn");
  hands_.Wait(0.6);
  ask(kOil);
  EXPECT_THAT(answers, ElementsAre("yes")) << "not asked any more";
  ask(kScissors);
  EXPECT_THAT(answers, IsEmpty());

  // The first question about scissors is still open here, so this one has to wait for its turn. It
  // is opened without `ask`, which would clear the list and hide the order of the answers.
  ItemUseConfirmDialog::OpenConfirmDialog(
      kScissors, [&] { answers.push_back("second yes"); }, [&] { answers.push_back("second no"); });
  hands_.Tap("YesBtn");
  hands_.Wait(1);
  hands_.Tap("NoBtn");
  hands_.Wait(0.6);
  EXPECT_THAT(answers, ElementsAre("yes", "second no")) << "one after the other";
}

TEST_F(FormsTest, BackClosesTheTopmostClosableForm) {
  const auto open = [](int form) { return UIExtension::HasUIForm(form); };
  const auto back = [this] {
    hands_.Back();
    hands_.Wait(0.6);
  };
  // Counts the "no" callback only, so the first step back has to both close the dialog and
  // decline.
  int answers = 0;
  MergeTipDialog::Open("Below", "It waits.");
  hands_.Wait(0.5);
  ItemUseConfirmDialog::OpenConfirmDialog(
      121, [] {}, [&] { ++answers; });
  hands_.Wait(0.5);
  engine::SceneObject& beneath = *UIExtension::GetUIForm<MergeTipDialog>()->Object().Find("Scrim");
  // Lifts a part of the lower dialog above the upper one. The back key must still reach the upper
  // dialog, although a tap on its button would be blocked.
  beneath.Add<engine::Canvas>(99'999);
  back();
  EXPECT_EQ(answers, 1) << "something from the page below covers its button";
  beneath.Get<engine::Canvas>()->Remove();
  EXPECT_TRUE(open(UIFormType::MergeTipDialog));

  UIManager::ShowLoading();
  hands_.Wait(0.1);
  back();
  EXPECT_TRUE(open(UIFormType::MergeTipDialog)) << "a form without a close button stays, with everything below it";
  UIManager::CloseLoading();
  UIExtension::OpenUIForm(UIFormType::TaskFeedback, TaskFeedback::Sample());
  hands_.Wait(0.5);
  back();
  EXPECT_FALSE(open(UIFormType::TaskFeedback));
  EXPECT_TRUE(open(UIFormType::MergeTipDialog)) << "only the comment above it closes";
  UIManager::Toast("A toast is in nobody's way.");
  hands_.Wait(0.1);
  back();
  EXPECT_FALSE(open(UIFormType::MergeTipDialog));

  UIExtension::OpenUIForm(UIFormType::LevelPassDialog);
  hands_.Wait(0.5);
  EXPECT_TRUE(open(UIFormType::LevelPassDialog));
  back();
  EXPECT_FALSE(open(UIFormType::LevelPassDialog)) << "a close icon closes the form, whatever the button's name";

  UIExtension::OpenUIForm(UIFormType::CatFeedMainUI);
  hands_.Wait(0.5);
  engine::SceneObject& sheet =
      *UIExtension::GetUIForm(UIFormType::CatFeedMainUI)->Object().FindInChildren("rewardView");
  // The panel is part of the form and not a form itself, so the step back may hide it but has to
  // leave the page open.
  sheet.SetActive(true);
  back();
  EXPECT_FALSE(sheet.Active());
  EXPECT_TRUE(open(UIFormType::CatFeedMainUI)) << "a panel over the rest of its page closes first";

  RewardDialog::Open(GrantAll(RewardHelper::ParseRewards("3,30")));
  hands_.Wait(0.5);
  EXPECT_TRUE(open(UIFormType::RewardDialog));
  back();
  hands_.Wait(1.5);  // until it has arrived
  EXPECT_FALSE(open(UIFormType::RewardDialog)) << "the back key collects the reward";
}

TEST_F(FormsTest, NewToastReplacesThePreviousOne) {
  // Gives an empty text when no toast is open, so the last check covers the end of the toast too.
  const auto shown = [] {
    const UGuiForm* toast = UIExtension::GetUIForm(UIFormType::GlobalToast);
    return toast ? toast->Object().FindInChildren("Text")->Get<engine::Label>()->Text() : "";
  };
  UIManager::Toast("first");
  UIManager::Toast("second");
  hands_.Wait(1.5);
  EXPECT_EQ(shown(), "second");
  // At the next check 3 seconds have passed since "second" came. The third toast is still there
  // because its time starts anew, and a second later, 2.5 after its own start, it is gone.
  UIManager::Toast("third");
  hands_.Wait(1.5);
  EXPECT_EQ(shown(), "third") << "with its own time";
  hands_.Wait(1);
  EXPECT_EQ(shown(), "");
}

TEST_F(FormsTest, LoadingEndsOnTimeoutOrWhenClosed) {
  int late = 0;
  UIManager::ShowLoading(1, [&] { ++late; });
  hands_.Wait(0.5);
  EXPECT_TRUE(UIManager::IsLoading());
  // The loading screen covers the page, so the tap can't reach the button and throws.
  EXPECT_THROW(hands_.Tap("CoinBtn"), engine::PlayError);
  UIManager::CloseLoading();
  hands_.Wait(1);
  // By now 1.5 seconds have passed, more than the limit of one, so closing has cancelled the
  // callback.
  EXPECT_EQ(late, 0);
  UIManager::ShowLoading(1, [&] { ++late; });
  hands_.Wait(1.5);
  EXPECT_EQ(late, 1);
  EXPECT_FALSE(UIManager::IsLoading());

  // The amounts 1, 10 and 100 show in the sum which callback ran and how often. After 1.5 seconds
  // only the shorter limit is over, giving 11; after 2.5 both are, giving 111.
  UIManager::ShowLoading(1, [&] { late += 10; });
  UIManager::ShowLoading(2, [&] { late += 100; });
  hands_.Wait(1.5);
  EXPECT_EQ(late, 11);
  EXPECT_TRUE(UIManager::IsLoading()) << "the other call is still waiting";
  hands_.Wait(1);
  EXPECT_EQ(late, 111);
  EXPECT_FALSE(UIManager::IsLoading());
}

// The click destroys this screen, which is not one of the game's forms.
TEST_F(FormsTest, AnsweringTheStoreMakesASound) {
  framework::Outside::Instance().Purchases().Buy("gem100", [](std::optional<int>) {});
  hands_.Wait(0.5);
  // Taken just before the tap, so that a sound from opening the screen can't pass for the sound of
  // the answer.
  const double tapped = engine::Clock::Instance().RealTime();
  hands_.Tap("NoBtn");
  const auto& sounds = engine::Sounds::Instance().Latest();
  ASSERT_FALSE(sounds.empty());
  EXPECT_GE(sounds.back().at, tapped);
}

TEST_F(FormsTest, TwoQuickTapsCloseOnlyTheAd) {
  int stores = 0;
  PlayerHooks::Instance().OpenStore = [&](StoreButton) { ++stores; };
  const framework::AdUnit pause{"pause", framework::AdFormat::Interstitial};
  framework::Ads& ads = framework::Outside::Instance().Ads();
  ads.Load(pause);
  hands_.Wait(1);
  ads.Show(pause, "pause");
  hands_.Wait(1);
  hands_.Tap("AdScreen/CloseBtn");
  hands_.Step(4);
  // The second tap follows four steps after the first and must not reach the page behind the ad.
  // The same tap a second later opens the store, which proves that the spot does hold a button and
  // that the earlier zero means something.
  constexpr auto kSameSpot = "342,72";
  hands_.Tap(kSameSpot);
  EXPECT_EQ(stores, 0);
  hands_.Wait(1);
  hands_.Tap(kSameSpot);
  EXPECT_EQ(stores, 1) << "a button lies there";
}

}  // namespace
}  // namespace game
