#pragma once

#include <string>
#include <utility>
#include <vector>

#include "forms/FormsTest.h"
#include "framework/resources/Asset.h"
#include "framework/resources/scenes/SceneClasses.h"
#include "game/chapter/StoryRecorder.h"
#include "game/story/StoryManager.h"
#include "game/story/elements/StoryImageSelectionsUI.h"
#include "support/ContentFiles.h"

namespace game {

/// The story scene, with a reader who taps or lets the dialogue advance on its own.
class StoryTest : public FormsTest {
 protected:
  StoryTest() {
    engine::World& world = engine::World::Instance();
    world.RemoveScene("Gallery");
    world.Root().Adopt(framework::SceneClasses::Instance().Make("StoryScene"));
    complaints_.clear();
  }

  void Play(const std::string& asset) {
    ended_ = 0;
    StoryManager::Find()->Play(framework::Assets::Instance().Find(asset), testMode_, [this] { ++ended_; });
  }
  /// Plays a story part with one scene and these lines, given as JSON. Characters 1 and 2 have a picture for "calm".
  void PlayTalks(const std::string& talks) {
    const std::string name = "Story/Test" + std::to_string(++made_) + ".json";
    PutContent(
        {{name,
          R"({"characters":[)"
          R"({"characterID":1,"characterName":"Mila","statusList":[{"statusName":"calm","statusSprite":"person/mila"}]},)"
          R"({"characterID":2,"characterName":"Bram","statusList":[{"statusName":"calm","statusSprite":"person/bram"}]}],)"
          R"("scenes":[{"id":1,"background":"room/shop","talks":[)" +
              talks + "]}]}"}});
    Play(name);
  }

  /// Returns the visible text of an object, found by the end of its path: "dialogUI/bgImg/content".
  static std::string Text(const std::string& object) {
    const engine::SceneObject* found = engine::World::Instance().FindByName(object);
    const auto* label = found ? found->Get<engine::Label>() : nullptr;
    return label ? label->Text() : "";
  }
  static std::vector<StorySelectionUI*> Answers() {
    return engine::World::Instance().FindByName("selections")->GetBelow<StorySelectionUI>();
  }
  void Tap() { hands_.Tap("187,300"); }
  template <class F>
  bool StepUntil(F&& test, double seconds = 60) {
    for (int steps = static_cast<int>(seconds * 55); steps > 0 && !test(); --steps) hands_.Step();
    return test();
  }
  static int Talk() { return StoryManager::Find()->CurrentTalk; }

  bool testMode_ = false;
  int ended_ = 0;

 private:
  int made_ = 0;
};

}  // namespace game
