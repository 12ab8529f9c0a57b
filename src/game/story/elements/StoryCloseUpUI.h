#pragma once

#include <functional>
#include <string>

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Image.h"
#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryPart.h"

namespace game {

/// Somebody very close; one of these for each.
class StoryCloseUpUI : public StoryUI {
  PARTS((engine::SceneObject, image))

 public:
  /// `picture` is the close-up, or the person as dressed.
  void Show(const StoryForeground& foreground, const std::string& picture, bool animation);
  /// Among its sisters: the higher lies in front, and the one that speaks is in the light.
  void SetOrder(int order, const engine::Colour& light);
  /// `endAction` is called when nothing is left to be seen.
  void Hide(std::function<void()> endAction);
  void SetTalking(bool talking);

 private:
  engine::Graphic& Picture() const { return *image->Get<engine::Graphic>(); }

  StoryForeground foreground_;
  int order_ = 0;
};

}  // namespace game
