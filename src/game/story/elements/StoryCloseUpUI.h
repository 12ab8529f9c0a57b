#pragma once

#include <functional>
#include <string>

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Image.h"
#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryPart.h"

namespace game {

/// The close-up of a character.
class StoryCloseUpUI : public StoryUI {
  PARTS((engine::SceneObject, image))

 public:
  /// `picture` is the drawn close-up, or the character as the player has dressed them.
  void Show(const StoryForeground& foreground, const std::string& picture, bool animation);
  /// Sorts the close-up among its siblings, with higher orders in front, and colours it with `light`.
  void SetOrder(int order, const engine::Colour& light);
  /// `endAction` is called when the close-up is no longer visible.
  void Hide(std::function<void()> endAction);
  void SetTalking(bool talking);

 private:
  engine::Graphic& Picture() const { return *image->Get<engine::Graphic>(); }

  StoryForeground foreground_;
  int order_ = 0;
};

}  // namespace game
