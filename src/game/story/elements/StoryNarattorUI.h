#pragma once

#include "game/story/elements/StoryPrefabUI.h"
#include "game/story/elements/Typewriter.h"

namespace game {

/// A narrator's text over the whole page. The first tap completes it, the next one ends the talk.
class StoryNarattorUI : public StoryPrefabUI {
  PARTS((Typewriter, typewriter))

 public:
  void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) override;
  void EndPrefab(std::function<void()> endCompletedAction) override { FadeOut(std::move(endCompletedAction)); }

 protected:
  bool OnClick() override;

 private:
  std::function<void()> endAction_;
  bool autoEnds_ = false;
};

}  // namespace game
