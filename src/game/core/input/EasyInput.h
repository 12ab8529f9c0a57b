#pragma once

// Nothing in the game uses this yet.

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

/// Reports touches that hit no UI element, and the end of every touch. Elements can be marked as not blocking touches;
/// this applies as long as no more than one page is open.
class EasyInput : public MonoSingleton<EasyInput> {
 public:
  /// Does nothing for a listener that is registered already. Listeners must unregister before they are destroyed.
  void Register(InputListener& listener);
  void UnRegister(InputListener& listener) { std::erase(listeners_, &listener); }
  /// Lets touches on this object count as hitting nothing. UIIgnoreRaycase does this for a whole subtree.
  void AddIgnoreUI(engine::SceneObject& object);
  void RemoveIgnoreUI(const engine::SceneObject& object);

  void OnFrame(float seconds) override;

 private:
  bool Counts() const;
  void Notify(void (InputListener::*what)());

  std::vector<InputListener*> listeners_;
  std::vector<engine::Ref<engine::SceneObject>> ignored_;
  bool pressed_ = false;
};

}  // namespace game
