#include <stdexcept>
#include <string>

#include "anim/AnimTest.h"
#include "engine/anim/Tween.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/ui/Graphic.h"
#include "support/Allocations.h"

namespace engine {
namespace {

class Picture : public Graphic {
 public:
  void Draw(Painter&, float) override {}
  float Fill() const { return fill_; }
  void SetFill(float fill) { fill_ = fill; }

 private:
  float fill_ = 0;
};

class Waiter : public Component {
 public:
  Routine Wait(double seconds, std::function<void()> then) {
    co_await Seconds(seconds);
    then();
  }
};

class TweenTest : public AnimTest {
 protected:
  std::function<void()> Say(std::string word) {
    return [this, word] { said_ += word; };
  }

  Picture& picture_ = object_.Add<Picture>();
  Waiter& waiter_ = object_.Add<Waiter>();
  std::string said_;
};

TEST(EaseTest, EveryEaseFollowsItsCurve) {
  const struct {
    std::string_view name;
    float atQuarter, atHalf;
  } cases[] = {
      {"linear", 0.25f, 0.5f},
      {"inQuad", 0.0625f, 0.25f},
      {"outQuad", 0.4375f, 0.75f},
      {"inOutQuad", 0.125f, 0.5f},
      {"inOutCubic", 0.0625f, 0.5f},
      {"outCubic", 0.578125f, 0.875f},
      {"inOutSine", 0.146447f, 0.5f},
      {"outBack", 0.817410f, 1.087698f},
      {"inBack", -0.064137f, -0.087698f},
      {"inOutBack", -0.099682f, 0.5f},
      {"smooth", 0.15625f, 0.5f},
      {"inOutCircular", 0.066987f, 0.5f},
      {"outElastic", 0.911612f, 1.015625f},
  };
  for (const auto& one : cases) {
    const std::optional<Ease> ease = FindEase(one.name);
    ASSERT_TRUE(ease) << one.name;
    EXPECT_EQ(Eased(*ease, 0), 0) << one.name;
    EXPECT_NEAR(Eased(*ease, 0.25f), one.atQuarter, 1e-5) << one.name;
    EXPECT_NEAR(Eased(*ease, 0.5f), one.atHalf, 1e-5) << one.name;
    EXPECT_EQ(Eased(*ease, 1), 1) << one.name;
  }
  EXPECT_FALSE(FindEase("sideways"));
  const EaseCurve curve({{0, 0}, {0.5f, 1.2f}, {1, 1}});
  EXPECT_EQ(curve.At(0.5f), 1.2f);
  EXPECT_EQ(curve.At(1), 1);
  EXPECT_GT(curve.At(0.3f), curve.At(0.2f));
}

TEST_F(TweenTest, FinishesBeforeAWaitOfTheSameLength) {
  const auto startBoth = [this] {
    picture_.SetAlpha(1);
    Tween(picture_).Alpha(0, 0.2f);
    waiter_.Start(waiter_.Wait(0.2, [this] { said_ += picture_.Alpha() == 0 ? "gone " : "late "; }));
  };
  startBoth();
  Step(12);
  Tween(object_).Turn(90, 0.1f).OnDone(startBoth);
  Step(20);
  EXPECT_EQ(said_, "gone gone ");
}

TEST_F(TweenTest, ReadsItsStartValueAfterTheDelay) {
  Tween(object_).Local({10, 0}, 0.2f).Delay(0.2f).Ease(Ease::Linear);
  Tween(object_).Scale(2, 0.2f).Relative();
  Step(5);
  place_.SetLocal({20, 0});
  Step(6);
  EXPECT_EQ(place_.Local(), (Vec2{20, 0}));
  EXPECT_EQ(place_.Scale(), (Vec2{3, 3}));
  Step(11);
  EXPECT_EQ(place_.Local(), (Vec2{10, 0}));
}

TEST_F(TweenTest, ChangesOnlyItsOwnAxis) {
  Tween(object_).WorldX(5, 0.2f);
  Tween(object_).WorldY(-5, 0.1f);
  Tween(object_).Height(30, 0.1f);
  place_.SetSize({10, 10});
  Step(11);
  EXPECT_EQ(place_.World(), (Vec2{5, -5}));
  EXPECT_EQ(place_.Width(), 10);
  EXPECT_NEAR(place_.Height(), 30, 1e-4);
}

TEST_F(TweenTest, CountsEachDirectionAsOneLoop) {
  const struct {
    int legs;
    Loop loop;
    float end;
  } cases[] = {{6, Loop::ThereAndBack, 0}, {3, Loop::ThereAndBack, 9}, {2, Loop::Restart, 9}};
  for (const auto& one : cases) {
    place_.SetTurn(0);
    said_.clear();
    const TweenHandle tween = Tween(object_).Turn(9, 0.6f).Loops(one.legs, one.loop).OnDone(Say("done"));
    Step(33 * one.legs - 1);
    EXPECT_TRUE(tween.Running());
    Step();
    EXPECT_FALSE(tween.Running());
    EXPECT_EQ(said_, "done");
    EXPECT_EQ(place_.Turn(), one.end) << one.legs;
  }
  Tween(object_).Turn(90, 0.1f).Loops(-1);
  Step(5000);
  EXPECT_EQ(Tweens::Instance().Count(), 1);
}

TEST_F(TweenTest, CallsOnKillLastAndOnlyOnce) {
  const auto start = [this] {
    said_.clear();
    picture_.SetAlpha(1);
    return Tween(picture_).Alpha(0, 0.2f).OnDone(Say("done ")).OnKill(Say("killed "));
  };
  start();
  Step(12);
  EXPECT_EQ(said_, "done killed ");

  TweenHandle tween = start();
  Step();
  tween.Kill();
  tween.Kill();
  EXPECT_EQ(said_, "killed ");
  EXPECT_NE(picture_.Alpha(), 0);

  start().Complete();
  EXPECT_EQ(said_, "done killed ");
  EXPECT_EQ(picture_.Alpha(), 0);

  TweenHandle suicidal = start();
  suicidal.OnDone([&] {
    suicidal.Kill();
    said_ += "done ";
  });
  Step(12);
  EXPECT_EQ(said_, "done killed ");

  start();
  object_.SetActive(false);
  Step(5);
  EXPECT_EQ(said_, "");
  object_.Destroy();
  EXPECT_EQ(said_, "killed ");
  Step(12);
  EXPECT_EQ(said_, "killed ");
}

TEST_F(TweenTest, KillsTweensByTheirTarget) {
  const auto startAll = [this] {
    Tweens::KillAll(object_);
    said_.clear();
    Tween(picture_).Scale(2, 1).OnKill(Say("scale "));
    Tween(picture_).Alpha(0, 1).OnKill(Say("alpha "));
    Tween(waiter_).Value(0, 1, 1, [](float) {}).OnKill(Say("value "));
  };
  startAll();
  Tweens::Kill(object_);
  EXPECT_EQ(said_, "scale ");
  Tweens::Kill(picture_);
  EXPECT_EQ(said_, "scale alpha ");
  startAll();
  Tweens::KillAll(object_);
  EXPECT_EQ(said_, "scale alpha value ");
  startAll();
  picture_.Remove();
  Step(2);
  EXPECT_EQ(said_, "alpha ");
}

TEST_F(TweenTest, LogsCallbackExceptionsAndContinues) {
  std::string logged;
  Log::Instance().Listeners.Add([&](const std::string& text, const std::string&, LogType) { logged += text; });
  Tween(picture_).Fill(1, 0.1f).OnDone([] { throw std::runtime_error("on purpose"); }).OnKill(Say("killed"));
  Tween(waiter_).Value(0, 100, 0.1f, [this](float value) { place_.SetTurn(value); });
  Step(6);
  EXPECT_EQ(logged, "on purpose");
  EXPECT_EQ(said_, "killed");
  EXPECT_EQ(picture_.Fill(), 1);
  EXPECT_EQ(place_.Turn(), 100);
}

TEST_F(TweenTest, OverlappingShakesReturnToTheStart) {
  Random::Instance().Seed(7);
  place_.SetAnchored({40, -30});
  Tween(object_).Shake(0.5f, 5);
  Step(3);
  EXPECT_GT((place_.Anchored() - Vec2{40, -30}).Length(), 0.1f);
  Tween(object_).Shake(0.4f, 5);
  float farthest = 0;
  for (int i = 0; i < 28; ++i, Step()) farthest = std::max(farthest, (place_.Anchored() - Vec2{40, -30}).Length());
  EXPECT_LE(farthest, 10);
  EXPECT_NEAR(place_.Anchored().x, 40, 1e-4);
  EXPECT_NEAR(place_.Anchored().y, -30, 1e-4);
}

TEST_F(TweenTest, FollowsPathsEvenlyAndJumpsInAnArc) {
  Tween(object_).WorldPath({{3, 0}, {3, 1}}, 0.4f, PathLine::Straight).Ease(Ease::Linear);
  Step(11);
  EXPECT_NEAR(place_.World().x, 2, 1e-4);
  Step(11);
  EXPECT_EQ(place_.World(), (Vec2{3, 1}));

  Tween(object_).WorldPath({{4, 2}, {5, 1}}, 0.4f);
  float highest = 0;
  for (int i = 0; i < 22; ++i, Step()) highest = std::max(highest, place_.World().y);
  EXPECT_NEAR(highest, 2, 0.05);
  EXPECT_EQ(place_.World(), (Vec2{5, 1}));

  Tween(object_).Jump({0, 1}, 2, 0.4f);
  Step(11);
  EXPECT_NEAR(place_.World().x, 2.5f, 1e-4);
  EXPECT_NEAR(place_.World().y, 3, 1e-4);
  Step(11);
  EXPECT_EQ(place_.World(), (Vec2{0, 1}));
}

TEST_F(TweenTest, RunningTweensAllocateNoMemory) {
  for (int i = 0; i < 100; ++i) {
    Tween(object_).Turn(360, 10).Loops(-1);
    Tween(picture_).Alpha(0, 10).OnStep([] {});
  }
  Step(2);
  const int before = Allocations();
  Tweens::Instance().Run(Clock::kHeadlessStep);
  EXPECT_EQ(Allocations(), before);
}

}  // namespace
}  // namespace engine
