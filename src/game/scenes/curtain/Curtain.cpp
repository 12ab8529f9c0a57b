#include "game/scenes/curtain/Curtain.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "game/data/SoundExtension.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

constexpr engine::Vec2 kRaised{0, 812};

}  // namespace

void Curtain::Lower(int formId, const engine::Value& userData) {
  auto* open = UIExtension::GetUIForm<Curtain>(formId);
  if (!open) {
    UIExtension::OpenUIForm(formId, userData, true);
    return;
  }
  open->Fall();
  open->ShowTarget(userData);
}

void Curtain::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  Content->Place().SetAnchored(kRaised);
  Fall();
  ShowTarget(userData);
}

void Curtain::Fall() {
  engine::Tweens::Kill(*Content);
  engine::Tween(*Content).Anchored({0, 0}, kFallSeconds).Ease(engine::Ease::OutCubic);
}

void Curtain::RaiseCurtain() {
  constexpr int kRisingSound = 2019;
  engine::Tweens::Kill(*Content);
  engine::Tween(*Content).Anchored(kRaised, kRiseSeconds).Ease(engine::Ease::InOutCubic).OnDone([this] { Close(); });
  SoundExtension::PlaySound(kRisingSound);
}

}  // namespace game
