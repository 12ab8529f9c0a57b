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
  void AddIgnoreUI(engine::SceneObject& object);
  void RemoveIgnoreUI(engine::SceneObject& object) { std::erase(ignored_, &object); }

  void OnFrame(float seconds) override;

 private:
  bool Counts() const;
  void Tell(void (InputListener::*what)());

  std::vector<InputListener*> listeners_;
  std::vector<engine::SceneObject*> ignored_;
  bool pressed_ = false;
};

}  // namespace game
