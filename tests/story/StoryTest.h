#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/ui/controls/Button.h"
#include "forms/FormsTest.h"
#include "framework/resources/Asset.h"
#include "framework/resources/scenes/SceneClasses.h"
#include "game/chapter/StoryRecorder.h"
#include "game/story/StoryManager.h"
#include "game/story/elements/StoryImageSelectionsUI.h"
#include "support/ContentFiles.h"

namespace game {

/// The scene of the stories, with a reader who taps for himself or lets the talks go on.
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
    StoryManager::Find()->Play(framework::Assets::Instance().Find(asset), [this] { ++ended_; });
  }
  /// A part of one scene, with these talks as JSON.
  void PlayTalks(const std::string& talks) {
    const std::string name = "Story/Test" + std::to_string(++made_) + ".json";
    PutContent(
        {{name,
          R"({"characters":[{"characterID":1,"characterName":"Mila"}],"scenes":[{"id":1,"background":"room/shop","talks":[)" +
              talks + "]}]}"}});
    Play(name);
  }

  /// The end of a path of all that can be seen: "dialogUI/bgImg/content".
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

  int ended_ = 0;

 private:
  int made_ = 0;
};

}  // namespace game
