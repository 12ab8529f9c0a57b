#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// Cuts what is below the object to its rectangle, for the eye and for pointers. A canvas with its own order steps out
/// of the masks above it.
class Mask : public Component {
 public:
  explicit Mask(float radius = 0) : radius_(radius) {}

  /// Of the rounded corners.
  float Radius() const { return radius_; }
  void SetRadius(float radius) { radius_ = radius; }

 private:
  float radius_;
};

}  // namespace engine
