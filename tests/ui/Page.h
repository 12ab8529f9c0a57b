#pragma once

#include <gtest/gtest.h>

#include <string>

#include "engine/base/run/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Screen.h"
#include "engine/ui/arrange/Layout.h"
#include "engine/ui/graphics/Block.h"

namespace engine {

/// A page of 375 x 812 units that the test fills, and a pointer.
class Page : public testing::Test {
 protected:
  Page() {
    Clock::Instance().AdvanceOnlyInSteps();
    page_.Add<Canvas>().FitScreen({375, 812});
    heard.clear();
  }
  ~Page() override {
    World::Instance().End();
    EndRun();
  }

  /// Adds a box that receives taps. `box` counts from the lower left of the page.
  static SceneObject& AddBox(SceneObject& parent, const std::string& name, Rect box) {
    SceneObject& object = AddRoom(parent, name, box);
    object.Add<Block>();
    return object;
  }
  static SceneObject& AddRoom(SceneObject& parent, const std::string& name, Rect box) {
    SceneObject& object = parent.AddChild(name);
    object.Place().SetAnchors({0, 0}, {0, 0});
    object.Place().SetSize(box.Size());
    object.Place().SetAnchored(box.Centre());
    return object;
  }

  static void Step() {
    Clock::Instance().BeginStep(Clock::kHeadlessStep, Clock::kHeadlessStep);
    Input::Instance().Step();
    Pointer::Instance().Step();
    World::Instance().RunFrames(static_cast<float>(Clock::kHeadlessStep));
    Routines::Instance().RunWaiting();
    World::Instance().RunLateFrames();
    Layout::Instance().Run();
    World::Instance().FreeDestroyed();
  }
  // Takes page units from the lower left
  static void MoveTo(Vec2 at) {
    Input::Instance().PointerMoved(at * 3);
    Step();
  }
  static void Press(Vec2 at) {
    Input::Instance().PointerMoved(at * 3);
    Input::Instance().ButtonChanged(true);
    Step();
  }
  static void Release() {
    Input::Instance().ButtonChanged(false);
    Step();
  }
  static void Tap(Vec2 at) {
    Press(at);
    Release();
  }
  static std::string TopAt(Vec2 at) {
    const SceneObject* top = Pointer::TopAt(at * 3);
    return top ? top->Name() : "";
  }

  SceneObject& page_ = World::Instance().AddScene("Scene").AddChild("Page");
  inline static std::string heard;
};

}  // namespace engine
