#pragma once

#include <functional>
#include <utility>

#include "engine/anim/Tween.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// Base class of dialogs. They pop up and shrink away, unless they have an animation of their own. The "Scrim" of the
/// layout only fades; the rest moves as one piece around the centre of the "Panel". Counters stay where they are.
class BaseDialog : public UGuiForm {
 public:
  /// Length of the opening animation.
  static constexpr float kOpenSeconds = 0.3f;

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  /// Takes the counters along that the dialog has lifted above itself.
  void OnDepthChanged(int groupDepth, int depthInGroup) override;
  /// Always closes with the animation. The dialog ignores taps from now on.
  void Close(bool ignoreCloseAnima = false) override;

  /// Sets a function that is called whenever the opening animation has finished.
  void SetOpenAnimationCall(std::function<void()> call) { openAnimationCall_ = std::move(call); }
  /// Whether the opening animation has finished.
  bool Opened() const { return opened_; }

 protected:
  /// Without animation, the dialog appears and disappears at once and in silence. `Appear` and `Vanish` may still move
  /// it.
  virtual bool NeedAnimation() const { return true; }
  /// Called on every opening, before the animation. Fill the view here.
  virtual void BeforeScaleAnimation(const engine::Value& /*userData*/) {}
  /// The opening animation.
  virtual engine::Routine Appear();
  /// The closing animation. It may start before the opening one has finished.
  virtual engine::Routine Vanish();
  /// Lets the dialog ignore taps for a while. One that closes ignores them in any case.
  void SetReacting(bool reacting);

 private:
  engine::TweenHandle MoveBody(const char* motion);
  void FadeScrim(float to, float seconds);
  void NotifyOpened();
  engine::Routine PlayOpening();
  engine::Routine PlayClosing();

  engine::Ref<engine::SceneObject> body_;
  std::function<void()> openAnimationCall_;
  engine::RoutineHandle moving_;
  bool opened_ = false, closing_ = false;
};

/// Dialogs over a running match-three level. The level itself pauses under any dialog.
class PauseGameBaseDialog : public BaseDialog {};

}  // namespace game
