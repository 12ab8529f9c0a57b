#pragma once

#include "game/scenes/curtain/Curtain.h"

namespace game {

/// The curtain before the first chapter of the next story: the picture of the old one gives way to the new one.
class NewStoryTransitionUI : public Curtain {
  PARTS((engine::SceneObject, OldImage), (engine::SceneObject, NewImage), (engine::SceneObject, OldText),
        (engine::SceneObject, NewText))

 private:
  void Tell(const engine::Value& userData) override;
};

}  // namespace game
