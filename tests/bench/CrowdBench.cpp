/*
 * Measures how the engine copes with large numbers of objects, waiting routines and running
 * tweens. Each helper builds its crowd in a scene of its own, times just the work under test, and
 * then ends the world and the run so that the next measurement starts without that crowd.
 */
#include "bench/Bench.h"
#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/Clock.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

class Waiter : public Component {
 public:
  Routine Wait() {
    // A million seconds is far longer than the measured steps, so each routine is still waiting in
    // all of them.
    for (;;) co_await Seconds(1e6);
  }
};

void CreateAndDestroy() {
  SceneObject& scene = World::Instance().AddScene("Scene");
  for (int i = 0; i < 100'000; ++i) scene.AddChild("Thing");
  scene.Destroy();
  World::Instance().FreeDestroyed();
}

double StepOfRoutines(int count) {
  Waiter& waiter = World::Instance().AddScene("Scene").Add<Waiter>();
  for (int i = 0; i < count; ++i) waiter.Start(waiter.Wait());
  const double step = BestOfNine([] {
    Clock::Instance().BeginStep(Clock::kHeadlessStep, Clock::kHeadlessStep);
    Routines::Instance().RunWaiting();
  });
  World::Instance().End();
  EndRun();
  return step;
}

double StepOfTweens(int count) {
  SceneObject& scene = World::Instance().AddScene("Scene");
  // The long duration keeps every tween running, so none finishes and makes later runs cheaper.
  for (int i = 0; i < count; ++i) Tween(scene.AddChild("Thing")).Anchored({5, 5}, 1e6f);
  const double step = BestOfNine([] { Tweens::Instance().Run(Clock::kHeadlessStep); });
  World::Instance().End();
  EndRun();
  return step;
}

const BenchGroup crowds("crowds", [] {
  Print({"100,000 objects made and destroyed", BestOfNine(CreateAndDestroy), "ms"});
  EndRun();
  for (const int count : {1000, 10'000}) {
    const std::string many = std::to_string(count);
    Print({"a step of " + many + " waiting routines", StepOfRoutines(count), "ms"});
    Print({"a step of " + many + " running tweens", StepOfTweens(count), "ms"});
  }
});

}  // namespace
}  // namespace engine
