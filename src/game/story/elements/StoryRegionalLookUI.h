#pragma once

#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryPart.h"

namespace game {

/// Two bars that leave only a strip of the picture visible.
class StoryRegionalLookUI : public StoryUI {
  PARTS((engine::SceneObject, topMask), (engine::SceneObject, bottomMask))

 public:
  void OnCreated() override;
  /// Shows the bars if the talk has them. Bars that are there already stay. `nextTalk` may be nullptr.
  void Show(const StoryTalk& currentTalk, const StoryTalk* nextTalk);
  /// Called when the talk has ended. Unless the next talk has bars too, hides them after `fade` seconds, when the fade
  /// to another scene covers them.
  void OnEndAction(const StoryTalk* nextTalk, float fade);

 private:
  void SetBars(engine::Vec2 heights, float seconds);
  engine::Routine Shrink(float autoEndTime);
  engine::Routine HideAfter(float seconds);
};

}  // namespace game
