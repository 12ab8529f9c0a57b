#include "game/story/elements/StoryNarattorUI.h"

#include <stdexcept>
#include <utility>

#include "game/story/elements/FadeAll.h"

namespace game {

void StoryNarattorUI::StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) {
  const auto& narrator = storyTalk.foreground->prefabData.narrator;
  if (!narrator) throw std::invalid_argument("prefabData必须是Narattor");
  for (auto* graphic : Object().GetBelow<engine::Graphic>(engine::SceneObject::Hidden::Include)) {
    graphic->SetCatchesPointer(false);
  }
  endAction_ = std::move(endAction);
  autoEnds_ = storyTalk.isAutoEnd;
  FadeIn(Object());
  typewriter->ShowText(narrator->LocalizationContent(), nullptr, true);
}

bool StoryNarattorUI::OnClick() {
  if (typewriter->Writing()) {
    typewriter->StopTextAnim();
    return true;
  }
  if (autoEnds_) return false;
  if (const auto endAction = std::exchange(endAction_, nullptr)) endAction();
  return true;
}

}  // namespace game
