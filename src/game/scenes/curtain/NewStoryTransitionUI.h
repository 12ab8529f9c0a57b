#pragma once

#include "game/scenes/curtain/Curtain.h"

namespace game {

/// The curtain before the first chapter of the next story. The old story's picture gives way to the new one's.
class NewStoryTransitionUI : public Curtain {
  PARTS((engine::SceneObject, OldImage), (engine::SceneObject, NewImage), (engine::SceneObject, OldText),
        (engine::SceneObject, NewText))

 private:
  void ShowTarget(const engine::Value& userData) override;
};

}  // namespace game
