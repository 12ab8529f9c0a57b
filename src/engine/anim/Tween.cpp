#include "engine/anim/Tween.h"

#include "engine/anim/Tweens.h"

namespace engine {

TweenHandle::TweenHandle(std::shared_ptr<TweenRun> run) : run_(std::move(run)) {
  Tweens::Instance().Add(run_);
}

TweenHandle& TweenHandle::Ease(engine::Ease ease) {
  run_->ease = ease;
  return *this;
}

TweenHandle& TweenHandle::Ease(EaseCurve curve) {
  run_->curve = std::make_unique<EaseCurve>(std::move(curve));
  return *this;
}

TweenHandle& TweenHandle::Delay(float seconds) {
  run_->delay = seconds;
  return *this;
}

TweenHandle& TweenHandle::Loops(int legs, Loop loop) {
  run_->loops = legs == 0 ? 1 : legs;
  run_->loop = loop;
  return *this;
}

TweenHandle& TweenHandle::Relative() {
  run_->relative = true;
  return *this;
}

TweenHandle& TweenHandle::OnStep(std::function<void()> callback) {
  run_->onStep = std::move(callback);
  return *this;
}

TweenHandle& TweenHandle::OnDone(std::function<void()> callback) {
  run_->onDone = std::move(callback);
  return *this;
}

TweenHandle& TweenHandle::OnKill(std::function<void()> callback) {
  run_->onKill = std::move(callback);
  return *this;
}

void TweenHandle::Kill() {
  if (run_) run_->End();
}

void TweenHandle::Complete() {
  if (run_) run_->Complete();
}

}  // namespace engine
