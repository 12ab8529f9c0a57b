#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "game/story/elements/StoryPrefabUI.h"

namespace game {

/// A phone that shakes, lights up and shows a message.
class StoryPhoneShakeUI : public StoryPrefabUI {
  PARTS((engine::SceneObject, Phone), (engine::SceneObject, screen), (engine::SceneObject, msgBubble),
        (engine::Label, dateText), (engine::Label, timeText))

 public:
  void OnFirstFrame() override;
  void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) override;

 private:
  engine::Routine Play();
  float ShowBubble();

  std::function<void()> endAction_;
};

}  // namespace game
