#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// What holds for an object and all below it.
class Group : public Component {
 public:
  /// Multiplies with that of the groups above.
  float Alpha() const { return alpha_; }
  void SetAlpha(float alpha) { alpha_ = alpha; }
  /// Off: pointers fall through to what lies below.
  bool TakesHits() const { return takesHits_; }
  void SetTakesHits(bool takes) { takesHits_ = takes; }
  /// Off: pointers are caught and nothing happens.
  bool Interactable() const { return interactable_; }
  void SetInteractable(bool interactable) { interactable_ = interactable; }

  /// Whether all groups above an object, and its own, let it be used.
  static bool LetsUse(const SceneObject& object);

 private:
  float alpha_ = 1;
  bool takesHits_ = true, interactable_ = true;
};

}  // namespace engine
