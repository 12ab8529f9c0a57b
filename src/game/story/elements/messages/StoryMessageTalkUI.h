#pragma once

#include <functional>
#include <vector>

#include "engine/ui/controls/Button.h"
#include "game/story/elements/StoryPrefabUI.h"

namespace game {

/// A page of messages that appear one by one. Each such page has its own layout, which contains the messages.
class StoryMessageTalkUI : public StoryPrefabUI {
  PARTS((engine::Button, NextTalkButton), (engine::Several<engine::SceneObject>, MsgList),
        (engine::Optional<engine::SceneObject>, ScrollContent))

 public:
  /// `delayList` has the seconds before each message and before the button, `scrollDownList` the position of the list
  /// after each message.
  FIELDS((std::vector<float>, delayList), (std::vector<float>, scrollDownList))

  void OnFirstFrame() override;
  void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) override;

 private:
  engine::Routine Play();

  std::function<void()> endAction_;
};

}  // namespace game
