#include "game/story/catalog/PopIn.h"

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "game/data/SoundExtension.h"
#include "game/ui/UiSounds.h"

namespace game {

void PopIn(engine::SceneObject& page) {
  constexpr float kLarger = 1.08f, kGrow = 0.2f, kSettle = 0.1f;
  engine::Tweens::Kill(page);
  page.Place().SetScale(0);
  engine::Sequence(page)
      .Append(engine::Tween(page).Scale(kLarger, kGrow))
      .Append(engine::Tween(page).Scale(1, kSettle));
  SoundExtension::PlaySound(UiSounds::DialogOpen);
}

}  // namespace game
