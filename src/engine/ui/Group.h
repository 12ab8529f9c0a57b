#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// Settings that apply to an object and everything below it.
class Group : public Component {
 public:
  /// Multiplied by the alpha of the groups above.
  float Alpha() const { return alpha_; }
  void SetAlpha(float alpha) { alpha_ = alpha; }
  /// If false, the pointer falls through to whatever lies behind.
  bool CatchesPointer() const { return catchesPointer_; }
  void SetCatchesPointer(bool catches) { catchesPointer_ = catches; }
  /// If false, the pointer is caught but nothing happens.
  bool Interactable() const { return interactable_; }
  void SetInteractable(bool interactable) { interactable_ = interactable; }

  /// Returns whether the object can be used: every group on it and above it must be interactable.
  static bool AllowsUse(const SceneObject& object);

 private:
  float alpha_ = 1;
  bool catchesPointer_ = true, interactable_ = true;
};

}  // namespace engine
