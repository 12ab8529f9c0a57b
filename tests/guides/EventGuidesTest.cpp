#include "events/EventsTest.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/LocalText.h"
#include "game/events/state/CatFeedProxy.h"
#include "guides/Pupil.h"

namespace game {
namespace {

// What a player reads when they first open an event's page.
struct Lesson {
  const char *activity, *entry, *start;
  std::vector<int> lines;
};
const Lesson kCats{"ActivityCatFeed", "CatFeedEntry", "buttonGo", {251101, 251102, 251902}},
    kSnow{"ActivitySki", "ActivitySkiEntry", "buttonGo", {251901, 251902}},
    kSpring{"ActivitySpring", "ActivitySpringEntry", "buttonGo", {252001, 251902}},
    kRace{"ActivityCoinMatch", "CoinMatchEntry", "StartButton", {251301, 251302, 251303, 251304}};

// A player of level 12 on the first day of an event.
class EventPupil : public EventsTest {
 protected:
  using Lines = std::vector<std::string>;

  EventPupil() { guided_ = true; }
  void Meet(const Lesson& lesson) {
    FirstTasks::Finish();
    LeaveOnly("none");
    Deliver({lesson.activity});
    ComeHome(kFriday);
  }

  void Visit(const Lesson& lesson) {
    if (!Shows(lesson.start)) Tap(lesson.entry);
    if (Shows(lesson.start)) Tap(lesson.start);
  }
  static bool IsTold() { return !shown::Line().empty(); }
  // Does what the guide shows, for at most so many steps. Returns the texts.
  Lines Follow(int steps = 9) {
    constexpr double kReads = 6;
    Lines lines;
    for (; steps > 0 && StepUntil(IsTold, kReads); --steps) {
      lines.push_back(shown::Line());
      hands_->Wait(0.5);
      shown::Keep(*hands_, lines.back());
      const auto [from, to] = shown::Way();
      from == to ? hands_->Tap(from) : hands_->Drag(from, to);
      StepUntil([&] { return shown::Line() != lines.back(); }, 1);
    }
    return lines;
  }
  bool IsFree() { return CanReach("CloseBtn") || Reaches<ProcedureMergeScene>(); }
};

class EventGuidesTest : public EventPupil, public testing::WithParamInterface<Lesson> {
 protected:
  void SetUp() override {
    EventPupil::SetUp();
    Meet(GetParam());
    for (const int line : GetParam().lines) lines_.push_back(LocalText(line));
  }

  Lines lines_;
};
INSTANTIATE_TEST_SUITE_P(Events, EventGuidesTest, testing::Values(kCats, kSnow, kSpring, kRace),
                         [](const auto& info) { return std::string(info.param.activity); });

TEST_P(EventGuidesTest, IsShownCompletelyAndOnlyOnce) {
  Visit(GetParam());
  EXPECT_EQ(Follow(), lines_);
  EXPECT_TRUE(IsFree());
  ComeHome(kFriday);
  Visit(GetParam());
  EXPECT_EQ(Follow(), Lines());
}

TEST_P(EventGuidesTest, CompletesAfterAKillBetweenSteps) {
  for (size_t done = 0; done < lines_.size(); ++done) {
    SCOPED_TRACE(done);
    Visit(GetParam());
    EXPECT_EQ(Follow(static_cast<int>(done)).size(), done);
    ASSERT_TRUE(StepUntil(IsTold));
    ComeHome(kFriday);
  }
  Visit(GetParam());
  const Lines rest = Follow();
  ASSERT_FALSE(rest.empty());
  EXPECT_EQ(rest, Lines(lines_.end() - std::min(std::ssize(rest), std::ssize(lines_)), lines_.end()));
  EXPECT_TRUE(IsFree());
}

TEST_P(EventGuidesTest, NeverTrapsThePlayerWithoutEnergyOrRoom) {
  Power().CostPower({}, Energy(), false);
  for (BoardEvent* event : BoardEvent::All()) {
    for (MergeItemModel& cell : event->Model().items) {
      const int level = 1 + cell.x;
      cell.itemStatus = MakeItem(event->Kind().itemType, level, MergeItemSource::Other, TDGetSourceKey::Other);
    }
    event->Save();
  }
  size_ = {768, 1024};
  ComeHome(kFriday);
  Visit(GetParam());
  EXPECT_EQ(Follow(), lines_);
  EXPECT_TRUE(IsFree());
}

TEST_P(EventGuidesTest, SkippingEndsTheGuide) {
  Visit(GetParam());
  ASSERT_TRUE(StepUntil(IsTold));
  EXPECT_FALSE(CanReach("CloseBtn"));
  hands_->Await("SkipButton");
  hands_->Tap("SkipButton");
  EXPECT_EQ(Follow(), Lines());
  EXPECT_TRUE(CanReach("CloseBtn"));
}

TEST_F(EventPupil, HighlightFollowsAnItemDraggedElsewhere) {
  Meet(kSnow);
  Visit(kSnow);
  ASSERT_TRUE(StepUntil(IsTold));
  hands_->Drag("Cell0_0", "Cell3_3");
  Follow();
  EXPECT_TRUE(CanReach("CloseBtn"));
}

// The rivals have continued in the meantime.
TEST_F(EventPupil, RaceGuideShownLaterRevealsAllRacers) {
  Meet(kRace);
  Visit(kRace);
  ASSERT_TRUE(StepUntil(IsTold));
  ComeHome(kSunday);
  Visit(kRace);
  ASSERT_TRUE(StepUntil(IsTold));
  hands_->Wait(3);
  const auto& guide = *UIExtension::GetUIForm<MergeGameGuideUI>();
  const auto& dark = *guide.Object().GetFirstBelow<UIHollowOutImage>();
  const engine::Rect seen = guide.Object().GetFirstBelow<engine::Block>()->Hole()->box;
  for (const char* shop : {"Me", "Rival1", "Rival2", "Rival3", "Rival4"}) {
    const auto pins = engine::FindVisible("Racers/" + std::string(shop));
    ASSERT_FALSE(pins.empty());
    EXPECT_TRUE(seen.Contains(dark.AreaOf(*pins.front().object).Centre())) << shop;
  }
}

TEST_F(EventPupil, DoubleTapDoesNotSkipALine) {
  Meet(kRace);
  Visit(kRace);
  ASSERT_TRUE(StepUntil(IsTold));
  hands_->Wait(1);
  hands_->Tap("187,300");
  hands_->Wait(0.15);
  hands_->Tap("187,300");
  hands_->Wait(1);
  EXPECT_EQ(shown::Line(), LocalText(kRace.lines[1]));
}

// Otherwise a player could merge them, come back for more, and feed all cats without playing.
TEST_F(EventPupil, FirstCatFoodIsGivenOnce) {
  Meet(kCats);
  const auto itemCount = [] {
    const std::vector<MergeItemModel>& cells = ProxyManager::Get<CatFeedProxy>()->Model().items;
    return std::count_if(cells.begin(), cells.end(), [](const auto& cell) { return cell.itemStatus->itemType != 0; });
  };
  Visit(kCats);
  EXPECT_EQ(itemCount(), 2);
  ASSERT_TRUE(StepUntil(IsTold));
  hands_->Drag("Cell0_0", "Cell1_0");
  EXPECT_EQ(itemCount(), 1);
  ComeHome(kFriday);
  Visit(kCats);
  EXPECT_EQ(itemCount(), 1);
}

}  // namespace
}  // namespace game
