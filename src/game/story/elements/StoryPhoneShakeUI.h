#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "game/story/elements/StoryPrefabUI.h"

namespace game {

/// A phone that shakes, lights up and shows a message.
class StoryPhoneShakeUI : public StoryPrefabUI {
  PARTS((engine::SceneObject, Phone), (engine::SceneObject, Screen), (engine::SceneObject, MsgBubble),
        (engine::Label, DateText), (engine::Label, TimeText))

 public:
  void OnFirstFrame() override;
  void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) override;

 private:
  engine::Routine Play();
  float ShowBubble();

  std::function<void()> endAction_;
};

}  // namespace game
