#pragma once

#include <functional>
#include <memory>
#include <string>

#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryTalk.h"

namespace game {

class StoryTalkUI;

/// A screen that takes the place of a spoken line, such as a chat on a phone, and decides when the talk may end.
class StoryPrefabUI : public StoryUI {
 public:
  /// Creates a screen by the name of its layout, outside the world. Throws if there is no such layout.
  static std::unique_ptr<engine::SceneObject> Make(const std::string& name);

  void SetTalkUI(StoryTalkUI& talkUI);
  /// Starts the screen. Throws if the talk has no data for it.
  virtual void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) = 0;
  /// Called when the talk ends. `endCompletedAction` is called at once, or when the screen has faded out.
  virtual void EndPrefab(std::function<void()> endCompletedAction) { endCompletedAction(); }

 protected:
  void FadeOut(std::function<void()> endCompletedAction);

  engine::Ref<StoryTalkUI> TalkUI;
};

}  // namespace game
