/*
 * Passes a tap down a tree of layers.
 */
#include "game/story/player/StoryUI.h"

namespace game {

void StoryUI::RemoveChildUI(const StoryUI& child) {
  std::erase_if(children_, [&](const engine::Ref<StoryUI>& one) { return !one || one == &child; });
}

bool StoryUI::HandleClickEvent() {
  // The loop runs over a copy, so a tap handler may add or remove children.
  const std::vector<engine::Ref<StoryUI>> children = children_;
  for (const engine::Ref<StoryUI>& child : children) {
    if (child && child->HandleClickEvent()) return true;
  }
  return OnClick();
}

}  // namespace game
