#pragma once

#include <functional>

#include "engine/anim/Tween.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryTalk.h"

namespace game {

/// The button of a talk. It fades in, can be pressed once, and fades out.
class StoryButtonUI : public StoryUI {
  PARTS((engine::Button, button), (engine::Label, text))
  CLICKS(HandleClick)

 public:
  void Show(const StoryButton& storyButton, std::function<void()> clickAction);
  void Hide();
  void HandleClick();

 private:
  void Fade(float to, std::function<void()> done);

  std::function<void()> clickAction_;
  engine::TweenHandle fading_;
};

}  // namespace game
