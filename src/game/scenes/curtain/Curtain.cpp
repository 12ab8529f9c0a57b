/*
 * Fades a curtain in and later slides it away, reusing a form that is already open. Opening a form
 * leads through OnOpen() to FadeIn() and ShowTarget(); for an open form, Lower() calls these two
 * itself. The rise ends by closing the form.
 */
#include "game/scenes/curtain/Curtain.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/data/SoundExtension.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

constexpr engine::Vec2 kRaised{0, 800};

}  // namespace

void Curtain::Lower(int formId, const engine::Value& userData) {
  auto* open = UIExtension::GetUIForm<Curtain>(formId);
  if (!open) {
    UIExtension::OpenUIForm(formId, userData, true);
    return;
  }
  open->FadeIn();
  open->ShowTarget(userData);
}

void Curtain::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  FadeIn();
  ShowTarget(userData);
}

void Curtain::FadeIn() {
  // A rise may still be running. If it went on, it would carry the content away again and close
  // the form at its end.
  engine::Tweens::KillAll(*Content);
  Content->Place().SetAnchored({0, 0});
  engine::Tweens::KillAll(*Background);
  auto& background = Background->GetOrAdd<engine::Group>();
  background.SetAlpha(0);
  engine::Tween(background).Alpha(1, kFadeSeconds);
}

void Curtain::RaiseCurtain() {
  constexpr int kRisingSound = 2019;
  engine::Tweens::Kill(*Content);
  engine::Tween(*Content).Anchored(kRaised, kRiseSeconds).Ease(engine::Ease::InQuad).OnDone([this] { Close(); });
  SoundExtension::PlaySound(kRisingSound);
}

}  // namespace game
