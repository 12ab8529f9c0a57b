#include <gtest/gtest.h>

#include <stdexcept>
#include <string>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/scene/Every.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Timers.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

class Talker : public Component {
 public:
  Routine Say(std::string word, double seconds) {
    said += word + "(";
    co_await Seconds(seconds);
    said += ")";
  }
  Routine Nest() {
    said += "[";
    co_await Say("a", 0.1);
    co_await Start(Say("b", 0));
    said += "]";
  }
  Routine StopsItself() {
    said += "1";
    handle.Stop();
    StopAll();
    said += "2";
    co_await NextFrame();
    said += "never";
  }
  Routine StopsItselfBeforeAnother() {
    StopAll();
    co_await Say("a", 0);
    said += "never";
  }
  Routine HidesItself() {
    Object().SetActive(false);
    said += "hidden";
    co_await Say("refused", 0);
    said += "never";
  }
  Routine WaitsFor(RoutineHandle other) {
    co_await other;
    said += "!";
  }
  Routine Throws() {
    co_await NextFrame();
    throw std::runtime_error("on purpose");
  }
  Routine WaitsUntil() {
    co_await Until([this] { return open; });
    said += "open";
  }
  Routine CountsFixed() {
    for (;;) {
      co_await FixedStep();
      ++fixed;
    }
  }

  std::string said;
  RoutineHandle handle;
  bool open = false;
  int fixed = 0;
};

class RoutineTest : public testing::Test {
 protected:
  RoutineTest() { Clock::Instance().AdvanceOnlyInSteps(); }
  ~RoutineTest() override {
    World::Instance().End();
    EndRun();
  }
  static void Step(int count = 1) {
    for (; count > 0; --count) {
      Clock::Instance().BeginStep(Clock::kHeadlessStep, Clock::kHeadlessStep);
      World::Instance().RunFrames(static_cast<float>(Clock::kHeadlessStep));
      Timers::Instance().Run();
      Routines::Instance().RunFixedSteps();
      Routines::Instance().RunWaiting();
      Routines::Instance().RunEndOfFrame();
      World::Instance().FreeDestroyed();
    }
  }

  SceneObject& object_ = World::Instance().AddScene("Scene").AddChild("Talker");
  Talker& talker_ = object_.Add<Talker>();
};

TEST_F(RoutineTest, RunsAtOnceUntilItsFirstWait) {
  talker_.Start(talker_.Say("a", 0.2));
  EXPECT_EQ(talker_.said, "a(");
  Step(10);
  EXPECT_EQ(talker_.said, "a(");
  Step();
  EXPECT_EQ(talker_.said, "a()");
}

TEST_F(RoutineTest, WaitsForNestedRoutines) {
  const RoutineHandle handle = talker_.Start(talker_.Nest());
  Step(6);
  EXPECT_EQ(talker_.said, "[a()b(");
  Step();
  EXPECT_EQ(talker_.said, "[a()b()]");
  EXPECT_TRUE(handle);
  EXPECT_FALSE(handle.Running());
}

TEST_F(RoutineTest, RunsToTheNextWaitAfterStoppingItself) {
  talker_.handle = talker_.Start(talker_.StopsItself());
  Step(3);
  EXPECT_EQ(talker_.said, "12");
  talker_.said.clear();
  talker_.Start(talker_.StopsItselfBeforeAnother());
  Step(3);
  EXPECT_EQ(talker_.said, "a(") << "the routine that it waits for stops with it";
  talker_.said.clear();
  talker_.Start(talker_.HidesItself());
  EXPECT_EQ(talker_.said, "hidden") << "waiting for a routine that can't start counts as waiting";
}

TEST_F(RoutineTest, ContinuesWhenAnAwaitedRoutineStopsOrFails) {
  RoutineHandle stopped = talker_.Start(talker_.Say("x", 9));
  talker_.Start(talker_.WaitsFor(stopped));
  talker_.Start(talker_.WaitsFor(talker_.Start(talker_.Throws())));
  stopped.Stop();
  Step();
  EXPECT_EQ(talker_.said, "x(!!");
}

TEST_F(RoutineTest, StoppingARoutineStopsNestedOnes) {
  RoutineHandle outer = talker_.Start(talker_.Nest());
  outer.Stop();
  Step(20);
  EXPECT_EQ(talker_.said, "[a(");
}

TEST_F(RoutineTest, HidingStopsRoutinesButDisablingDoesNot) {
  talker_.Start(talker_.Say("a", 0.1));
  talker_.SetEnabled(false);
  Step(6);
  EXPECT_EQ(talker_.said, "a()");
  talker_.Start(talker_.Say("b", 0.1));
  object_.Parent()->SetActive(false);
  EXPECT_FALSE(talker_.Start(talker_.Say("c", 0.1)));
  object_.Parent()->SetActive(true);
  Step(20);
  EXPECT_EQ(talker_.said, "a()b(");
}

TEST_F(RoutineTest, WaitsForConditionsAndFixedSteps) {
  talker_.Start(talker_.WaitsUntil());
  talker_.Start(talker_.CountsFixed());
  Step(55);
  EXPECT_EQ(talker_.fixed, 50);
  talker_.open = true;
  Step();
  EXPECT_EQ(talker_.said, "open");
}

TEST_F(RoutineTest, RepeatedCallsContinueAfterAFailure) {
  int calls = 0;
  std::string place;
  Log::Instance().Listeners.Add([&](const std::string&, const std::string& where, LogType) { place = where; });
  talker_.Start(Every(0.1, [&] {
    if (++calls == 1) throw std::runtime_error("on purpose");
  }));
  EXPECT_EQ(place, "a routine of " + object_.Path());
  Step(18);
  EXPECT_EQ(calls, 4);
}

TEST_F(RoutineTest, TimersSurviveHidingButNotDestruction) {
  int calls = 0;
  Timers::Instance().Every(object_, 0.1, [&] { ++calls; });
  object_.SetActive(false);
  Step(55);
  EXPECT_EQ(calls, 10);
  object_.Destroy();
  Step(55);
  EXPECT_EQ(calls, 10);
}

TEST_F(RoutineTest, TimersDoNotCatchUpAfterAPause) {
  int real = 0, always = 0;
  Timers::Instance().Every(
      object_, 1, [&] { ++real; }, TimeKind::Real);
  Timers::Instance().Every(object_, 0, [&] { ++always; });
  Clock::Instance().BeginStep(Clock::kHeadlessStep, 3600);
  Timers::Instance().Run();
  Step(20);
  EXPECT_EQ(real, 1);
  EXPECT_EQ(always, 21);
}

}  // namespace
}  // namespace engine
