/*
 * Checks when events reach their listeners, when procedures change, and what the values and the
 * game speed fall back to. A listener and two procedures note what happens to them, and the tests
 * compare these notes with the expected order after a number of steps. Events wait for the next
 * step, whereas a change of procedure happens inside the call. The procedures share one diary,
 * which has to be cleared before it is used.
 */
#include <gmock/gmock.h>

#include "FrameworkFixture.h"
#include "engine/base/run/Clock.h"
#include "engine/base/text/TypeName.h"
#include "framework/flow/BaseComponent.h"
#include "framework/flow/EventComponent.h"
#include "framework/flow/ProcedureComponent.h"

using framework::EventKind;
using framework::State;
using framework::StateMachine;
using testing::ElementsAre;

namespace {

class FlowTest : public FrameworkTest {};

struct Listener {
  explicit Listener(framework::EventComponent& events) : events(events) {}
  void Hear(const framework::Event& event) {
    heard.push_back(event.name);
    // Fires while an event is being delivered. The answer must not join the running delivery, so
    // it is heard one step later.
    if (event.name == "first") events.Fire(EventKind::TableLoaded, {.name = "answer"});
    // HearToo subscribed after Hear, so it is still due for this very event when it is removed,
    // and "leave!" must not appear.
    if (event.name == "leave") events.Unsubscribe(EventKind::TableLoaded, engine::On<&Listener::HearToo>(this));
  }
  void HearToo(const framework::Event& event) { heard.push_back(event.name + "!"); }

  framework::EventComponent& events;
  std::vector<std::string> heard;
};

// Lies outside the procedures because it is still read after the app has been reset.
std::vector<std::string> diary;

struct Procedure : State {
  void OnInit(StateMachine&) override { Note("init"); }
  void OnEnter(StateMachine&) override { Note("enter"); }
  void OnLeave(StateMachine&, bool isShutdown) override { Note(isShutdown ? "end" : "leave"); }
  void Note(const std::string& what) { diary.push_back(engine::TypeName(*this) + " " + what); }
};
struct Second : Procedure {
  void OnUpdate(StateMachine&, float, float) override { Note("update"); }
};
struct First : Procedure {
  void OnUpdate(StateMachine& machine, float, float) override {
    Note("update");
    machine.SetValue("LastSceneId", 5);
    machine.ChangeState<Second>();
    // ChangeState has already run First's OnLeave and Second's OnEnter by now, so this note comes
    // last.
    Note("goes on");
  }
};

}  // namespace

TEST_F(FlowTest, EventsAreDeliveredInTheNextStep) {
  auto& events = Part<framework::EventComponent>();
  Listener listener(events);
  events.Subscribe(EventKind::TableLoaded, engine::On<&Listener::Hear>(&listener));
  events.Subscribe(EventKind::TableLoaded, engine::On<&Listener::HearToo>(&listener));
  // Repeats the first subscription, which is refused with a complaint. Otherwise Hear would note
  // the names twice.
  events.Subscribe(EventKind::TableLoaded, engine::On<&Listener::Hear>(&listener));
  EXPECT_THAT(complaints_, ElementsAre(testing::HasSubstr("already subscribed")));

  events.Fire(EventKind::TableLoaded, {.name = "first"});
  events.Fire(EventKind::TableFailed, {.name = "nobody hears this"});
  events.Fire(EventKind::TableLoaded, {.name = "second"});
  EXPECT_THAT(listener.heard, ElementsAre());
  Step();
  EXPECT_THAT(listener.heard, ElementsAre("first", "first!", "second", "second!"));
  Step();
  // Four notes from the first step plus "answer" and "answer!" make six.
  EXPECT_EQ(listener.heard.size(), 6u) << "what was fired meanwhile waited for this step";

  listener.heard.clear();
  events.Fire(EventKind::TableLoaded, {.name = "leave"});
  Step();
  EXPECT_THAT(listener.heard, ElementsAre("leave")) << "no more events after it has left";
}

TEST_F(FlowTest, ProcedureChangesTakeEffectImmediately) {
  diary.clear();
  auto& procedures = Part<framework::ProcedureComponent>();
  // The states are initialised in the order of the list, while First is only the one to start
  // with.
  procedures.Begin<First>({std::make_shared<Second>(), std::make_shared<First>()});
  EXPECT_THAT(diary, ElementsAre("Second init", "First init"));
  Step();
  EXPECT_EQ(procedures.Current(), nullptr) << "the first scene's first frame comes first";
  Step();
  EXPECT_THAT(diary, ElementsAre("Second init", "First init", "First enter", "First update", "First leave",
                                 "Second enter", "First goes on"));
  EXPECT_EQ(procedures.CurrentName(), "Second");
  EXPECT_TRUE(procedures.Current<Procedure>()) << "a relative counts";
  EXPECT_FALSE(procedures.Current<First>());
  EXPECT_TRUE(procedures.Get<First>());

  diary.clear();
  Step();
  // Only the current state is told of the end. First was left earlier and notes nothing.
  app_.reset();
  EXPECT_THAT(diary, ElementsAre("Second update", "Second end"));
}

TEST(StateMachine, MissingValuesReadAsDefaults) {
  StateMachine machine({});
  machine.SetValue("Skip", 1);
  machine.SetValue("IsHomePage", true);
  EXPECT_EQ(machine.GetInt("Skip"), 1);
  EXPECT_TRUE(machine.GetBool("IsHomePage"));
  machine.RemoveValue("Skip");
  EXPECT_EQ(machine.GetInt("Skip"), 0);
  EXPECT_FALSE(machine.GetBool("Skip"));
  EXPECT_EQ(machine.GetObject<int>("LaunchPage"), nullptr);
}

TEST_F(FlowTest, ResettingSpeedKeepsATimeScaleSetElsewhere) {
  auto& base = Part<framework::BaseComponent>();
  engine::Clock::Instance().SetTimeScale(20);
  // The component has not set a speed itself yet, so the 20 stays. After SetGameSpeed(2) the reset
  // goes back to 1.
  base.ResetNormalGameSpeed();
  EXPECT_EQ(engine::Clock::Instance().TimeScale(), 20);
  base.SetGameSpeed(2);
  base.ResetNormalGameSpeed();
  EXPECT_EQ(engine::Clock::Instance().TimeScale(), 1);
}
