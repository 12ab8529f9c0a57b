#include <gmock/gmock.h>

#include <stdexcept>

#include "AppTest.h"
#include "engine/anim/Tween.h"
#include "engine/app/Pace.h"
#include "engine/app/Window.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/scene/Timers.h"

namespace engine {
namespace {

using testing::ElementsAre;

std::vector<std::string> calls;

// Records every callback it receives.
class Recorder : public Component {
 public:
  void OnFirstFrame() override { calls.push_back("first frame"); }
  void OnFrame(float) override { calls.push_back("frame"); }
  void OnLateFrame() override { calls.push_back("late frame"); }
  void OnDestroyed() override { calls.push_back("destroyed"); }
  void OnPaused(bool paused) override { calls.push_back(paused ? "pause" : "resume"); }
  void OnFocused(bool focused) override { calls.push_back(focused ? "focus" : "no focus"); }
  void OnQuitting() override { calls.push_back("quit"); }

  Routine WaitFor(Wait wait, const char* word) {
    co_await wait;
    calls.push_back(word);
  }
};

class StepTest : public AppTest {
 protected:
  StepTest() { calls.clear(); }
  Recorder& AddRecorder() { return screen_.AddChild("Recorder").Add<Recorder>(); }
  std::vector<std::string> Take() { return std::exchange(calls, {}); }
};

TEST_F(StepTest, RunsItsStagesInOrder) {
  const std::pair<Stage, const char*> stages[] = {{Stage::Free, "free"},     {Stage::Draw, "draw"},
                                                  {Stage::Layout, "layout"}, {Stage::Framework, "framework"},
                                                  {Stage::Web, "web"},       {Stage::Input, "input"}};
  for (const auto& [stage, word] : stages) app_.AddToStage(stage, word, [word = word] { calls.push_back(word); });
  hands_.Step();
  Take();
  Recorder& recorder = AddRecorder();
  recorder.Start(recorder.WaitFor(EndOfFrame(), "end of frame"));
  recorder.Start(recorder.WaitFor(NextFrame(), "routine"));
  recorder.Start(recorder.WaitFor(FixedStep(), "fixed step"));
  Timers::Instance().After(recorder.Object(), 0, [] { calls.push_back("timer"); });
  Tween(recorder.Object()).AnchoredX(1, 0.001f).OnDone([] { calls.push_back("tween"); });
  app_.AddToStage(Stage::EndOfFrame, "the end of the recorder", [&recorder] { recorder.Object().Destroy(); });
  hands_.Step();
  EXPECT_THAT(Take(), ElementsAre("input", "web", "framework", "first frame", "frame", "timer", "fixed step", "routine",
                                  "tween", "late frame", "layout", "draw", "end of frame", "destroyed", "free"));
}

TEST_F(StepTest, ContinuesAfterAnException) {
  std::string logged;
  Log::Instance().Listeners.Add([&](const std::string& text, const std::string& place, LogType type) {
    if (type == LogType::Exception) logged = text + " in " + place;
  });
  AddRecorder();
  app_.AddToStage(Stage::Framework, "the procedure", [] { throw std::runtime_error("on purpose"); });
  app_.AddToStage(Stage::Framework, "the next one", [] { calls.push_back("next"); });
  hands_.Step();
  EXPECT_THAT(Take(), ElementsAre("next", "first frame", "frame", "late frame"));
  EXPECT_EQ(logged, "on purpose in the procedure");
}

TEST_F(StepTest, ReportsPauseAndFocusInOrder) {
  AddRecorder();
  app_.Paused.Add([](bool) { calls.push_back("(app)"); });
  app_.SetWindowState(false, true);
  EXPECT_THAT(Take(), ElementsAre()) << "nothing at the start";
  app_.SetWindowState(true, false);
  EXPECT_THAT(Take(), ElementsAre("no focus", "pause", "(app)"));
  EXPECT_FALSE(app_.Step());
  EXPECT_THAT(Take(), ElementsAre()) << "no step runs while the game is paused";
  EXPECT_THROW(hands_.Step(), PlayError);
  app_.SetWindowState(false, true);
  EXPECT_THAT(Take(), ElementsAre("resume", "(app)", "focus"));
  app_.SetWindowState(false, false);
  hands_.Step();
  EXPECT_THAT(Take(), ElementsAre("no focus", "first frame", "frame", "late frame"));
}

TEST_F(StepTest, OpensOnlySafeAddresses) {
  for (const char* address : {"https://example.org/help", "http://example.org", "file:///etc/passwd"}) {
    app_.OpenUrl(address);
  }
  EXPECT_THAT(app_.OpenedUrls(), ElementsAre("https://example.org/help"));
}

TEST(AppRuns, ShutDownInOrderAndLeaveNoState) {
  for (int run = 0; run < 2; ++run) {
    calls.clear();
    {
      App app(TestOptions());
      EXPECT_EQ(Clock::Instance().Frame(), 0);
      EXPECT_EQ(World::Instance().FindByName("Recorder"), nullptr);
      EXPECT_EQ(DateTime::Now().ToIso(), "2024-05-01T20:30:00");
      World::Instance().AddScene("Recorder").Add<Recorder>();
      app.Quitting.Add([] { calls.push_back("(app)"); });
      app.Step();
      calls.clear();
    }
    EXPECT_THAT(calls, ElementsAre("no focus", "pause", "quit", "(app)", "destroyed"));
  }
}

TEST(AppRuns, EndAfterTheRequestedSeconds) {
  Options options = TestOptions();
  options.seconds = 0.2;
  App app(options);
  app.Run();
  EXPECT_EQ(Clock::Instance().Frame(), 11);
  EXPECT_THROW(Hands(app).Step(), PlayError);
}

TEST(PaceTest, StepsLastWholeScreenRefreshes) {
  const struct {
    double refreshRate, period, passed, step;
  } cases[] = {
      {60, 1 / 60., 0.0171, 1 / 60.},   {60, 1 / 60., 0.001, 1 / 60.},    {60, 1 / 60., 0.034, 2 / 60.},
      {60, 1 / 60., 3, 1 / 20.},        {75, 1 / 75., 0.013, 1 / 75.},    {120, 2 / 120., 0.016, 2 / 120.},
      {144, 2 / 144., 0.014, 2 / 144.}, {165, 3 / 165., 0.018, 3 / 165.}, {30, 1 / 30., 0.04, 1 / 30.},
  };
  for (const auto& one : cases) {
    const Pace pace(one.refreshRate);
    EXPECT_NEAR(pace.period, one.period, 1e-9) << one.refreshRate;
    EXPECT_NEAR(pace.StepAfter(one.passed), one.step, 1e-9) << one.refreshRate << " after " << one.passed;
  }
}

// The system gives the display's rate as a whole number.
TEST(PaceTest, KeepsStepWithADisplayWhoseClockDiffers) {
  using namespace std::chrono;
  using Time = StepTimer::Time;
  for (const double rate : {59.94, 60.3, 74.8, 119.88, 143.98, 165.2, 239.76}) {
    const Pace pace(std::round(rate));
    const auto period = duration_cast<Time::duration>(duration<double>(pace.period));
    const auto momentOf = [&](int refresh) {
      return Time(duration_cast<Time::duration>(duration<double>(refresh / rate)));
    };
    StepTimer timer{Time()};
    Time presented(3ms);  // anywhere between two refreshes
    int shown = 0, late = 0;
    for (int i = 0; i < 20'000; ++i) {
      const Time begins = std::max(presented, timer.Due(presented, period));
      timer.Begin(begins, period);
      int next = shown + pace.refreshes;  // the driver waits that long, or longer if the frame is not ready
      while (momentOf(next) < begins + 1ms) ++next;
      if (i > 10) late += next != shown + pace.refreshes;
      shown = next;
      presented = momentOf(shown);
    }
    EXPECT_EQ(late, 0) << rate;
  }
}

TEST(AppRuns, FillTheWindowToItsLastPixel) {
  for (const Vec2 size : {Vec2{430, 932}, Vec2{376, 812}}) {
    Options options = TestOptions();
    options.size = size;
    App app(options);
    SceneObject& screen = World::Instance().AddScene("Screen");
    screen.Add<Canvas>().FitScreen({375, 812});
    SceneObject& ground = screen.AddChild("Ground");
    ground.Place().SetAnchors({0, 0}, {1, 1});
    ground.Place().SetOffsets({0, 0}, {0, 0});
    ground.Add<Block>();
    app.Step();
    const Bitmap seen = app.Picture();
    EXPECT_EQ(seen.At(0, 0), seen.At(seen.w - 1, seen.h - 1)) << size.x << " x " << size.y;
  }
}

TEST(ScreenWithinTest, AddsBarsToKeepTheAspectRatio) {
  EXPECT_EQ(ScreenWithin({375, 812}), (Rect{0, 0, 375, 812}));
  EXPECT_EQ(ScreenWithin({1000, 812}), (Rect{312, 0, 375, 812}));
  EXPECT_EQ(ScreenWithin({750, 1700}), (Rect{0, 38, 750, 1624}));
  EXPECT_EQ(ScreenWithin({1, 1}), (Rect{0, 0, 1, 1}));
}

}  // namespace
}  // namespace engine
