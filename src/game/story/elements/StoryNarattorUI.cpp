#include "game/story/elements/StoryNarattorUI.h"

#include <stdexcept>
#include <utility>

#include "game/chapter/StoryRecorder.h"
#include "game/story/elements/FadeAll.h"

namespace game {

void StoryNarattorUI::StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) {
  const auto& narrator = storyTalk.foreground->prefabData.narrator;
  if (!narrator) throw std::invalid_argument("prefabData必须是Narattor");
  for (auto* graphic : Object().GetBelow<engine::Graphic>(engine::SceneObject::Hidden::Include)) {
    graphic->SetCatchesPointer(false);
  }
  content_ = narrator->LocalizationContent();
  endAction_ = std::move(endAction);
  autoEnds_ = storyTalk.isAutoEnd;
  FadeIn(Object());
  typewriter->ShowText(content_, nullptr, true);
}

bool StoryNarattorUI::OnClick() {
  if (typewriter->Writing()) {
    typewriter->ShowText(content_, nullptr, false);
    return true;
  }
  if (autoEnds_) return false;
  if (const auto endAction = std::exchange(endAction_, nullptr)) endAction();
  return true;
}

void StoryNarattorUI::OnAutoPlay(float seconds) {
  if (typewriter->Writing()) return;
  read_ += seconds;
  if (read_ > StoryConfig::ReadingSeconds(content_)) OnClick();
}

}  // namespace game
