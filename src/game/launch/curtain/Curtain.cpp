#include "game/launch/curtain/Curtain.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/core/services/SoundExtension.h"

namespace game {

void Curtain::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  engine::Tweens::KillAll(*Content);
  Content->Place().SetAnchored({0, 0});
  auto& group = Content->GetOrAdd<engine::Group>();
  group.SetAlpha(0);
  engine::Tween(group).Alpha(1, 0.2f);
}

void Curtain::RaiseCurtain() {
  constexpr int kRisingSound = 2019;
  engine::Tween(*Content).Anchored({0, 812}, kRiseSeconds).Ease(engine::Ease::InOutCubic);
  SoundExtension::PlaySound(kRisingSound);
}

}  // namespace game
