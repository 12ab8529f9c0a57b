#pragma once

#include <string>

#include "engine/anim/Tween.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A picture that is shown to the reader while the characters talk about it.
class StoryPictureUI : public engine::Component {
  PARTS((engine::SceneObject, frame), (engine::SceneObject, picture))

 public:
  /// Shows a picture, or hides the present one if `name` is empty.
  void Show(const std::string& name);

 private:
  std::string name_;
  engine::TweenHandle moving_;
};

}  // namespace game
