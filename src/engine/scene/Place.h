#pragma once

#include <array>

#include "engine/base/values/Geometry.h"

namespace engine {

class SceneObject;

/// Where an object is: a rectangle that is attached to its parent's rectangle by anchors, and that rotates and scales
/// around a pivot. An object without a size is a point.
/// World units: the screen's centre is (0, 0), and half its width is 5.
class Place {
 public:
  // The stored values. While both anchors are the same point, the size delta is the size; otherwise it is added to the
  // distance between the anchors.
  Vec2 AnchorMin() const { return anchorMin_; }
  Vec2 AnchorMax() const { return anchorMax_; }
  Vec2 Pivot() const { return pivot_; }
  /// Offset of the pivot from the anchors.
  Vec2 Anchored() const { return anchored_; }
  Vec2 Scale() const { return scale_; }
  /// Rotation in degrees, anticlockwise. It may be more than a full turn.
  float Turn() const { return turn_; }
  /// Rotation around the vertical axis in degrees. It scales the width by its cosine, so the back is mirrored.
  float TurnY() const { return turnY_; }
  void SetAnchors(Vec2 min, Vec2 max);
  /// Moves the rectangle too, because its distance from the pivot changes. MovePivot() leaves it in its place.
  void SetPivot(Vec2 pivot);
  void MovePivot(Vec2 pivot);
  void SetAnchored(Vec2 position);
  void SetSizeDelta(Vec2 size);
  void SetScale(Vec2 scale);
  void SetScale(float scale) { SetScale({scale, scale}); }
  void SetTurn(float degrees);
  void SetTurnY(float degrees);

  /// The actual size, as it results from the anchors and the parent.
  Vec2 Size() const;
  float Width() const { return Size().x; }
  float Height() const { return Size().y; }
  /// Sets the actual size, whatever the anchors are.
  void SetSize(Vec2 size);
  void SetWidth(float width) { SetSize({width, Height()}); }
  void SetHeight(float height) { SetSize({Width(), height}); }
  /// Offsets of the lower left and upper right corners from their anchors.
  Vec2 OffsetMin() const { return anchored_ - pivot_ * sizeDelta_; }
  Vec2 OffsetMax() const { return anchored_ + (Vec2{1, 1} - pivot_) * sizeDelta_; }
  void SetOffsets(Vec2 min, Vec2 max);

  /// Position of the pivot relative to the parent's pivot.
  Vec2 Local() const;
  void SetLocal(Vec2 position);
  Vec2 World() const;
  void SetWorld(Vec2 position);
  Vec2 WorldScale() const;

  /// This object's rectangle relative to its pivot.
  Rect Box() const;
  const Matrix& ToWorld() const;
  Matrix FromWorld() const { return ToWorld().Inverse(); }
  /// In this order: lower left, upper left, upper right, lower right.
  std::array<Vec2, 4> WorldCorners() const;

 private:
  friend class SceneObject;
  explicit Place(SceneObject& object) : object_(object) {}
  void CopyFrom(const Place& other);
  void Moved();
  void Resized();
  Vec2 AnchorPoint() const;
  const Place* Parent() const;

  SceneObject& object_;
  Vec2 anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
  Vec2 anchored_, sizeDelta_, scale_{1, 1};
  float turn_ = 0, turnY_ = 0;
  mutable Matrix toWorld_;
  mutable bool stale_ = true;
};

}  // namespace engine
