#pragma once

#include "engine/ui/Graphic.h"
#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryPart.h"

namespace game {

/// Two bars that leave a strip of the picture.
class StoryRegionalLookUI : public StoryUI {
  PARTS((engine::SceneObject, topMask), (engine::SceneObject, bottomMask))

 public:
  /// `nextTalk` and `nextScene` may be none.
  void Show(const StoryTalk& currentTalk, const StoryTalk* nextTalk, const StoryScene* nextScene);
  void OnEndAction() { talkEnded_ = true; }

 private:
  void SetBars(engine::Vec2 heights, float seconds);
  engine::Routine Shrink(float autoEndTime);
  engine::Routine GoWithTalk(float afterwards);

  bool talkEnded_ = false;
};

}  // namespace game
