#include "game/home/pagebar/PageSwitchButton.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "game/core/LocalText.h"

namespace game {

void PageSwitchButton::OnEnabled() {
  if (!TextID.empty()) SelectedText->SetText(LocalText(TextID));
}

void PageSwitchButton::DoSelectedEffect(bool isShow) {
  constexpr float kSeconds = 0.15f;
  SelectedImage->SetAlpha(isShow ? 1 : 0);
  SelectedText->Object().SetActive(isShow);
  const engine::SceneObject& place = isShow ? *SelectedImagePosition : *DefaultImagePosition;
  engine::Tweens::Kill(*Icon);
  engine::Tween(*Icon).Anchored(place.Place().Anchored(), kSeconds).Ease(engine::Ease::OutBack);
}

}  // namespace game
