#pragma once

#include <gtest/gtest.h>

#include "engine/anim/Tweens.h"
#include "engine/base/run/Clock.h"
#include "engine/scene/Routine.h"
#include "engine/scene/World.h"

namespace engine {

/// A world that only moves with `Step`. Whatever a test does between two steps takes effect early in the next.
class AnimTest : public testing::Test {
 protected:
  AnimTest() {
    Clock::Instance().AdvanceOnlyInSteps();
    BeginStep();
  }
  void TearDown() override {
    World::Instance().End();
    EndRun();
  }
  static void Step(int count = 1) {
    for (; count > 0; --count) {
      World::Instance().RunFrames(static_cast<float>(Clock::kHeadlessStep));
      Routines::Instance().RunWaiting();
      Tweens::Instance().Run(Clock::kHeadlessStep);
      World::Instance().FreeDestroyed();
      BeginStep();
    }
  }
  static void BeginStep() { Clock::Instance().BeginStep(Clock::kHeadlessStep, Clock::kHeadlessStep); }

  SceneObject& scene_ = World::Instance().AddScene("Scene");
  SceneObject& object_ = scene_.AddChild("Thing");
  Place& place_ = object_.Place();
};

}  // namespace engine
