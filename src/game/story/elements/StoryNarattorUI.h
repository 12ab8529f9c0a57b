#pragma once

#include "game/story/elements/StoryPrefabUI.h"
#include "game/story/elements/Typewriter.h"

namespace game {

/// A narrator's text over the whole page. The first tap completes it, the next one ends the talk.
class StoryNarattorUI : public StoryPrefabUI {
  PARTS((Typewriter, typewriter))

 public:
  void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) override;
  void OnAutoPlay(float seconds) override;

 protected:
  bool OnClick() override;

 private:
  std::string content_;
  std::function<void()> endAction_;
  bool autoEnds_ = false;
  float read_ = 0;
};

}  // namespace game
