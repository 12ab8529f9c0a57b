#include "game/ui/BaseDialog.h"

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/core/services/SoundExtension.h"

namespace game {
namespace {

using engine::Motions;

constexpr int kOpenSound = 2018, kCloseSound = 2077;

}  // namespace

void BaseDialog::OnOpen(const engine::Value& userData) {
  opened_ = closing_ = false;
  SetReacting(true);
  UGuiForm::OnOpen(userData);
  BeforeScaleAnimation(userData);
  if (closing_ || !Group()) return;
  if (NeedAnimation()) SoundExtension::PlaySound(kOpenSound);
  moving_ = Start(Come());
}

void BaseDialog::Close(bool) {
  if (closing_ || !Group()) return;
  if (!Object().ActiveInTree()) return UGuiForm::Close();
  closing_ = true;
  SetReacting(false);
  if (NeedAnimation()) SoundExtension::PlaySound(kCloseSound);
  moving_.Stop();
  moving_ = Start(Go());
}

engine::SceneObject& BaseDialog::Panel() const {
  engine::SceneObject* panel = Object().Find("Panel");
  return panel ? *panel : Object();
}

void BaseDialog::FadeScrim(float to, float seconds) {
  engine::SceneObject* scrim = Object().Find("Scrim");
  if (!scrim) return;
  auto& group = scrim->GetOrAdd<engine::Group>();
  if (!closing_) group.SetAlpha(0);
  engine::Tweens::Kill(group);
  engine::Tween(group).Alpha(to, seconds);
}

void BaseDialog::SetReacting(bool reacting) {
  Object().GetOrAdd<engine::Group>().SetInteractable(reacting);
}

void BaseDialog::TellOpened() {
  opened_ = true;
  if (openAnimationCall_) openAnimationCall_();
}

engine::Routine BaseDialog::Come() {
  co_await Appear();
  TellOpened();
}

engine::Routine BaseDialog::Go() {
  co_await Vanish();
  UGuiForm::Close();
}

engine::Routine BaseDialog::Appear() {
  if (!NeedAnimation()) co_return;
  Panel().GetOrAdd<engine::Group>().SetAlpha(0);
  FadeScrim(1, Motions::Number("dialogOpen", "scrim"));
  const engine::TweenHandle movement = Motions::Play(Panel(), "dialogOpen");
  co_await engine::Until([&movement] { return !movement.Running(); });
}

engine::Routine BaseDialog::Vanish() {
  if (!NeedAnimation()) co_return;
  FadeScrim(0, Motions::PaceOf("dialogClose").seconds);
  const engine::TweenHandle movement = Motions::Play(Panel(), "dialogClose");
  co_await engine::Until([&movement] { return !movement.Running(); });
}

}  // namespace game
