#pragma once

#include <string_view>

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The text that rises after a paid answer.
class StorySelectionResultUI : public engine::Component {
  PARTS((engine::Label, resultText))

 public:
  void ShowText(std::string_view content);

 private:
  engine::TweenHandle showing_;
};

}  // namespace game
