#pragma once

#include <functional>
#include <utility>

#include "engine/anim/Tween.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// A screen that springs up and shrinks away, if it has no movement of its own. Its layout has a "Scrim", which only
/// fades; the rest moves as one body about the middle of the "Panel". Counters stay where they are.
class BaseDialog : public UGuiForm {
 public:
  /// The time in which it springs up.
  static constexpr float kOpenSeconds = 0.2f;

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  /// Always with its movement. Nothing in it reacts any more.
  void Close(bool ignoreCloseAnima = false) override;

  /// Called whenever it has sprung up.
  void SetOpenAnimationCall(std::function<void()> call) { openAnimationCall_ = std::move(call); }
  /// Whether it has sprung up.
  bool Opened() const { return opened_; }

 protected:
  /// Off: it is there and gone at once, without the sound of dialogs. It may still move by `Appear` and `Vanish`.
  virtual bool NeedAnimation() const { return true; }
  /// Fill the view here, on every opening.
  virtual void BeforeScaleAnimation(const engine::Value& /*userData*/) {}
  /// How it comes.
  virtual engine::Routine Appear();
  /// How it goes, also when it has not quite come yet.
  virtual engine::Routine Vanish();

 private:
  engine::TweenHandle MoveBody(const char* motion);
  void FadeScrim(float to, float seconds);
  void SetReacting(bool reacting);
  void TellOpened();
  engine::Routine Come();
  engine::Routine Go();

  engine::Ref<engine::SceneObject> body_;
  std::function<void()> openAnimationCall_;
  engine::RoutineHandle moving_;
  bool opened_ = false, closing_ = false;
};

/// Dialogs over a running three-match level; the level stands still by itself under any dialog.
class PauseGameBaseDialog : public BaseDialog {};

}  // namespace game
