#pragma once

#include "engine/ui/Graphic.h"
#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryPart.h"

namespace game {

/// Two bars that leave a strip of the picture.
class StoryRegionalLookUI : public StoryUI {
  PARTS((engine::SceneObject, topMask), (engine::SceneObject, bottomMask))

 public:
  void OnCreated() override;
  /// Bars that stand already stay. `nextTalk` may be none.
  void Show(const StoryTalk& currentTalk, const StoryTalk* nextTalk);
  /// The talk has ended, perhaps before its time: unless the next one has bars, too, they go when the fade to another
  /// scene covers them.
  void OnEndAction(const StoryTalk* nextTalk, float fade);

 private:
  void SetBars(engine::Vec2 heights, float seconds);
  engine::Routine Shrink(float autoEndTime);
  engine::Routine GoAfter(float seconds);
};

}  // namespace game
