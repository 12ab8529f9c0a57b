#pragma once

#include <functional>
#include <memory>
#include <string>

#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryTalk.h"

namespace game {

class StoryTalkUI;

/// A screen that runs by itself in the place of a line, and tells when the talk may end.
class StoryPrefabUI : public StoryUI {
 public:
  /// By the name of its layout; not in the world yet. Throws for one that does not exist.
  static std::unique_ptr<engine::SceneObject> Make(const std::string& name);

  void SetTalkUI(StoryTalkUI& talkUI);
  /// Throws when the talk has no data for it.
  virtual void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) = 0;
  /// The talk ends: the screen fades, then calls.
  void EndPrefab(std::function<void()> endCompletedAction);
  /// What a patient reader does when talks go on by themselves; asked once a step.
  virtual void PlayOn(float /*seconds*/) {}

 protected:
  engine::Ref<StoryTalkUI> TalkUI;
};

}  // namespace game
