#pragma once

#include <string>

#include "engine/anim/scenery/Scenery.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/scenes/curtain/Curtain.h"

namespace game {

/// The curtain between two scenes. It shows the current chapter's picture and, except on the way home from the counter,
/// a tip that changes with every visit there. When a chapter begins, it also shows its title.
class MergeTransitionUI : public Curtain {
  PARTS((engine::Scenery, ChapterImage), (engine::SceneObject, ToGame), (engine::SceneObject, ToHome),
        (engine::Label, Heading), (engine::Image, TipImage), (engine::Label, TipText))

 private:
  void ShowTarget(const engine::Value& userData) override;
  void ShowChapter(bool begins);
  void showTip();
};

}  // namespace game
