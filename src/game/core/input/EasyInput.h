#pragma once

#include <vector>

#include "game/core/services/MonoSingleton.h"

namespace game {

class InputListener {
 public:
  virtual ~InputListener() = default;
  virtual void OnMouseDown() = 0;
  virtual void OnMouseUp() = 0;
  virtual void OnMouseClick() = 0;
};

/// Touches beside the things on the screen. Some of these can be made to count as beside, as long as no more than one
/// page is open.
class EasyInput : public MonoSingleton<EasyInput> {
 public:
  /// Once each. They leave before they end.
  void Register(InputListener& listener);
  void UnRegister(InputListener& listener) { std::erase(listeners_, &listener); }
  /// For as long as the object lives; UIIgnoreRaycase does it for all that lies below one.
  void AddIgnoreUI(engine::SceneObject& object);

  void OnFrame(float seconds) override;

 private:
  bool Counts() const;
  void Tell(void (InputListener::*what)());

  std::vector<InputListener*> listeners_;
  std::vector<engine::Ref<engine::SceneObject>> ignored_;
  bool pressed_ = false;
};

}  // namespace game
