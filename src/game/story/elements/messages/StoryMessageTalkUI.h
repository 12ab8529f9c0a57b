#pragma once

#include <functional>
#include <vector>

#include "engine/ui/controls/Button.h"
#include "game/story/elements/StoryPrefabUI.h"

namespace game {

/// A page whose lines stand in its layout and come one by one; each such page has a layout of its own.
class StoryMessageTalkUI : public StoryPrefabUI {
  PARTS((engine::Button, nextTalkButton), (engine::Several<engine::SceneObject>, msgList),
        (engine::Optional<engine::SceneObject>, ScrollContent))

 public:
  /// `delayList`: seconds before each line, then before the button. `scrollDownList`: where the list is after each.
  FIELDS((std::vector<float>, delayList), (std::vector<float>, scrollDownList))

  void OnFirstFrame() override;
  void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) override;
  void PlayOn(float seconds) override;

 private:
  engine::Routine Play();

  std::function<void()> endAction_;
  float read_ = 0;
};

}  // namespace game
