#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// Clips everything below its object to the object's rectangle, both for drawing and for the pointer. A canvas with its
/// own order is not clipped by the masks above it.
class Mask : public Component {
 public:
  explicit Mask(float radius = 0) : radius_(radius) {}

  /// The radius of the rounded corners.
  float Radius() const { return radius_; }
  void SetRadius(float radius) { radius_ = radius; }

 private:
  float radius_;
};

}  // namespace engine
