#pragma once

#include <string>

#include "engine/anim/scenery/Scenery.h"
#include "engine/ui/graphics/Label.h"
#include "game/scenes/curtain/Curtain.h"

namespace game {

/// The curtain between two scenes. It shows the current chapter's picture and a tip that changes with every visit. When
/// a chapter begins, it shows its title and summary instead.
class MergeTransitionUI : public Curtain {
  PARTS((engine::Scenery, ChapterImage), (engine::SceneObject, ToGame), (engine::SceneObject, ToHome),
        (engine::SceneObject, Elsewhere), (engine::Label, ChapterTitle), (engine::Label, TipText))

 private:
  void ShowTarget(const engine::Value& userData) override;
  void ShowChapter(bool begins);
  void ShowTip(const std::string& sceneKey);
};

}  // namespace game
