/*
 * Plays the lessons shown on an event's own page at the counter, for four events described by
 * constants. Meet marks the other guides as finished, opens the event's steps again, delivers the
 * event and calls Visit, which comes home, enters the counter and opens the page. The tests then
 * follow the steps, visit again between them or inspect the overlay. Some run for all four events,
 * others check a rule of particular ones, and the last builds steps by hand.
 */
#include "events/EventsTest.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/events/state/BoardEvent.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/UIFormType.h"
#include "guides/Pupil.h"

namespace game {
namespace {

using Keys = std::vector<std::string>;

// What a player is shown when they first open an event's page at the counter.
struct Lesson {
  const char *activity, *card;
  int form;
  Keys steps;
};
const Lesson kCats{
    "ActivityCatFeed", "OrderCatFeedItem", UIFormType::CatFeedMainUI, {"CatActivityGuide_S1", "CatActivityGuide_S2"}},
    kSnow{"ActivitySki", "OrderActivitySkiItem", UIFormType::ActivitySkiMainDialog, {"ActivitySkiGuide"}},
    kSpring{"ActivitySpring", "OrderActivitySpringItem", UIFormType::ActivitySpringMainDialog, {"ActivitySpringGuide"}},
    kRace{"ActivityCoinMatch",
          "CoinMatchOrderItem",
          UIFormType::CoinMatchDialog,
          {"CoinMatchGuide_S1", "CoinMatchGuide_S2", "CoinMatchGuide_S3", "CoinMatchGuide_S4"}};

// A player of level 12 on the first day of an event.
class EventPupil : public Follower<EventsTest> {
 protected:
  void Meet(const Lesson& lesson) {
    EndFirstGuide();
    LeaveOnly("none");
    // Must come after LeaveOnly, which may have just marked the same steps as finished.
    for (const std::string& step : lesson.steps) GuideFlags::SetGuideIsFinished(step, false);
    Deliver({lesson.activity});
    Visit(lesson, kFriday);
  }
  // Begins at home and opens the event's page at the counter.
  void Visit(const Lesson& lesson, const char* time) {
    // Dialogs are closed both at home and at the counter, since one lying over the screen would
    // block the next tap or cover the page. The page itself is opened directly instead of through
    // a button.
    ComeHome(time);
    while (CanReach("CloseBtn")) Tap("CloseBtn");
    Tap("ThreeMatchBtn");
    ASSERT_TRUE(Sees("Cell3_3"));
    WaitForCurtain();
    while (CanReach("CloseBtn")) Tap("CloseBtn");
    UIExtension::OpenUIForm(lesson.form);
  }
  bool IsFree() { return CanReach("CloseBtn") || CanReach("Cell3_3"); }

  // The pointers belong to the event's model and can become stale when a cell changes, so callers
  // fetch the list anew after each visit.
  static std::vector<const MergeItemStatusModel*> Items(const Lesson& lesson) {
    std::vector<const MergeItemStatusModel*> items;
    for (BoardEvent* event : BoardEvent::All()) {
      // Compares the text; two plain character pointers would compare addresses.
      if (std::string_view(event->ActivityName()) != lesson.activity) continue;
      for (const MergeItemModel& cell : event->Model().items) {
        if (!cell.IsEmpty()) items.push_back(cell.itemStatus.get());
      }
    }
    return items;
  }
};

class EventGuidesTest : public EventPupil, public testing::WithParamInterface<Lesson> {};
// The activity becomes part of the test's name, so it must be unique and hold only letters, digits
// and underscores.
INSTANTIATE_TEST_SUITE_P(Events, EventGuidesTest, testing::Values(kCats, kSnow, kSpring, kRace),
                         [](const auto& info) { return std::string(info.param.activity); });

TEST_P(EventGuidesTest, IsShownAtTheCounterOnlyAndOnce) {
  Meet(GetParam());
  EXPECT_EQ(Follow(), GetParam().steps);
  EXPECT_TRUE(IsFree());
  Visit(GetParam(), kFriday);
  EXPECT_EQ(Follow(), Keys());

  for (const std::string& step : GetParam().steps) GuideFlags::SetGuideIsFinished(step, false);
  ComeHome(kFriday);
  UIExtension::OpenUIForm(GetParam().form);
  hands_->Wait(2);
  EXPECT_FALSE(UIExtension::HasUIForm<MergeGameGuideUI>());
}

TEST_P(EventGuidesTest, GoesOnAfterAKillBetweenSteps) {
  const Keys& steps = GetParam().steps;
  Meet(GetParam());
  for (size_t done = 0; done < steps.size(); ++done) {
    SCOPED_TRACE(steps[done]);
    ASSERT_TRUE(StepUntil([&] { return shown::Step() == steps[done]; }));
    // Events with one step leave here without a second visit. The race has four steps, so it is
    // visited again three times, each time continuing at the next step.
    if (done + 1 == steps.size()) break;
    Follow(1);
    Visit(GetParam(), kFriday);
  }
  EXPECT_EQ(Follow(), Keys{steps.back()});
  EXPECT_TRUE(IsFree());
}

TEST_P(EventGuidesTest, NeverTrapsThePlayerWithoutEnergyOrRoom) {
  Meet(GetParam());
  Power().CostPower({}, Energy(), false);
  for (BoardEvent* event : BoardEvent::All()) {
    for (MergeItemModel& cell : event->Model().items) {
      // Levels follow the column, so x = 0 holds level 1 and x = 2 level 3, and neighbours in a
      // row differ. No cell stays empty.
      const int level = 1 + cell.x;
      cell.itemStatus = MakeItem(event->Kind().itemType, level, MergeItemSource::Other, TDGetSourceKey::Other);
    }
    event->Save();
  }
  size_ = {768, 1024};
  Visit(GetParam(), kFriday);
  EXPECT_EQ(Follow(), GetParam().steps);
  EXPECT_TRUE(IsFree());
}

// Otherwise a player could come back for more and feed all cats without playing.
TEST_F(EventPupil, TheLessonLaysOneItemOnAnEmptyBoard) {
  for (const Lesson& lesson : {kCats, kSnow, kSpring}) {
    SCOPED_TRACE(lesson.activity);
    Meet(lesson);
    // Nothing is tapped in the lesson between the visits, so the second one meets the same open
    // step. It must find the item laid by the first and not add another: the count stays 1.
    for (int visit = 0; visit < 2; ++visit) {
      ASSERT_TRUE(StepUntil([] { return !shown::Step().empty(); }));
      ASSERT_EQ(Items(lesson).size(), 1U);
      EXPECT_EQ(Items(lesson)[0]->itemLevel, 1);
      EXPECT_TRUE(CanReach("Cell0_0"));
      Visit(lesson, kFriday);
    }
  }
}

// Lessons end with their page, and whoever has learned all of one with an older version isn't taught again.
TEST_F(EventPupil, ClosingThePageEndsTheLesson) {
  Meet(kSnow);
  ASSERT_TRUE(StepUntil([] { return !shown::Step().empty(); }));
  UIExtension::CloseUIForm(kSnow.form);
  hands_->Wait(1);
  EXPECT_EQ(shown::Step(), "");
  EXPECT_TRUE(CanReach("Cell3_3"));
  // Closing isn't learning: the flag stays open, so the lesson can come again.
  EXPECT_FALSE(GuideFlags::CheckIfGuideFinished("ActivitySkiGuide"));
}

TEST_F(EventPupil, OldFlagsStandForAllStepsOfTheirLesson) {
  for (const Lesson& lesson : {kCats, kRace}) {
    // Clears the new flags first, so that only Repair can set them from the two old ones: two
    // steps for the cats and four for the race.
    for (const std::string& step : lesson.steps) GuideFlags::SetGuideIsFinished(step, false);
  }
  for (const char* old : {"ActivityCatFeedGuide", "CoinMatchGuide"}) GuideFlags::SetGuideIsFinished(old);
  GuideFlags::Repair();
  for (const Lesson& lesson : {kCats, kRace}) {
    for (const std::string& step : lesson.steps) EXPECT_TRUE(GuideFlags::CheckIfGuideFinished(step)) << step;
  }
}

// The rivals have continued in the meantime.
TEST_F(EventPupil, RaceGuideShownLaterRevealsAllRacers) {
  Meet(kRace);
  // Friday's lesson isn't followed, so its first step is still open on Sunday. Then the hole in
  // the dark must contain the centre of each of the five pins.
  Visit(kRace, kSunday);
  ASSERT_TRUE(StepUntil([] { return !shown::Step().empty(); }));
  hands_->Wait(3);
  const auto& dark = *UIExtension::GetUIForm<MergeGameGuideUI>()->Object().GetComponentInChildren<UIHollowOutImage>();
  for (const char* shop : {"Me", "Rival1", "Rival2", "Rival3", "Rival4"}) {
    const auto pins = engine::FindVisible("Racers/" + std::string(shop));
    ASSERT_FALSE(pins.empty());
    EXPECT_TRUE(dark.HollowArea().Contains(dark.GetBoundsOnUICanvas(*pins.front().object).Centre())) << shop;
  }
}

TEST_F(EventPupil, DoubleTapDoesNotSkipALine) {
  Meet(kRace);
  ASSERT_TRUE(StepUntil([] { return !shown::Step().empty(); }));
  hands_->Wait(1);
  hands_->Tap("187,300");
  hands_->Wait(0.15);
  hands_->Tap("187,300");
  hands_->Wait(1);
  // Two taps 0.15 apart count once: the race goes from its first line to the second and not to the
  // third.
  EXPECT_EQ(shown::Step(), kRace.steps[1]);
}

// No guide uses these steps yet.
TEST_F(EventPupil, ButtonStepsShowTheirPartsOfThePage) {
  struct Case {
    const Lesson& event;
    const char* step;
    int number;
    const char* target;  // null: only a text, which any touch ends
  };
  for (const Case& one : {Case{kSnow, "ActivitySkiButtonGuide", 2, "guideRewardButton"},
                          {kSnow, "ActivitySkiButtonGuide", 3, "CommonRewardTip"},
                          {kSnow, "ActivitySkiButtonGuide", 4, "goButton"},
                          {kSnow, "ActivitySkiButtonGuide", 5, nullptr},
                          {kSpring, "ActivitySpringButtonGuide", 4, "goButton"},
                          {kCats, "CatActivityButtonGuide", 0, "guideRewardButton"},
                          {kCats, "CatActivityButtonGuide", 1, "goButton"}}) {
    SCOPED_TRACE(engine::Format("{0} {1}", one.step, one.number));
    // Meet isn't used here, because it would open the lesson's own steps, whose overlay would get
    // in the way of the taps.
    EndFirstGuide();
    LeaveOnly("none");
    Deliver({one.event.activity});
    Visit(one.event, kFriday);
    hands_->Wait(1);
    GuideStage stage = StageAtCounter();
    const auto step = MakeGuideStep({.step = one.step, .number = one.number}, stage);
    ASSERT_TRUE(step && step->GuideShouldShow());
    step->PrepareGuideTargets();
    // Number 3 has a target to look at but still ends with any touch. Number 5 has no target at
    // all. The others have to be tapped, and that must finish the step.
    EXPECT_EQ(step->EndsWithAnyTouch(), !one.target || one.number == 3);
    ASSERT_EQ(step->GuideTargets().empty(), !one.target);
    if (!one.target) continue;
    const engine::SceneObject& target = *step->GuideTargets().front();
    EXPECT_EQ(target.Name(), one.target);
    EXPECT_TRUE(target.ActiveInTree());
    if (step->EndsWithAnyTouch()) continue;
    hands_->Tap(one.target);
    EXPECT_TRUE(step->CheckGuideFinished());
    EXPECT_FALSE(SceneTransition::Instance().IsLoading()) << "the player is at the counter already";
  }
}

}  // namespace
}  // namespace game
