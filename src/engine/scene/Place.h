#pragma once

#include <array>

#include "engine/base/values/Geometry.h"

namespace engine {

class SceneObject;

/// Where an object is: a rectangle held to its parent's by anchors, with a pivot about which it turns and stretches.
/// An object without a size is a point. World units: the screen's centre is (0, 0), half its width is 5.
class Place {
 public:
  // What is set. `Size` is the size itself while both anchors are one point; else what is added to the parent's span.
  Vec2 AnchorMin() const { return anchorMin_; }
  Vec2 AnchorMax() const { return anchorMax_; }
  Vec2 Pivot() const { return pivot_; }
  /// From the anchors' point to the pivot.
  Vec2 Anchored() const { return anchored_; }
  Vec2 Scale() const { return scale_; }
  /// Degrees against the clock; any number of full turns.
  float Turn() const { return turn_; }
  /// Degrees about the upright axis: squashes the width by its cosine, mirrored on the far side.
  float TurnY() const { return turnY_; }
  void SetAnchors(Vec2 min, Vec2 max);
  void SetPivot(Vec2 pivot);
  void SetAnchored(Vec2 position);
  void SetSizeDelta(Vec2 size);
  void SetScale(Vec2 scale);
  void SetScale(float scale) { SetScale({scale, scale}); }
  void SetTurn(float degrees);
  void SetTurnY(float degrees);

  /// The size that comes out of anchors and parent.
  Vec2 Size() const;
  float Width() const { return Size().x; }
  float Height() const { return Size().y; }
  /// Sets the size that comes out, whatever the anchors are.
  void SetSize(Vec2 size);
  void SetWidth(float width) { SetSize({width, Height()}); }
  void SetHeight(float height) { SetSize({Width(), height}); }
  /// Distance of the lower left and upper right corner from their anchors.
  Vec2 OffsetMin() const { return anchored_ - pivot_ * sizeDelta_; }
  Vec2 OffsetMax() const { return anchored_ + (Vec2{1, 1} - pivot_) * sizeDelta_; }
  void SetOffsets(Vec2 min, Vec2 max);

  /// The pivot as seen from the parent's pivot.
  Vec2 Local() const;
  void SetLocal(Vec2 position);
  Vec2 World() const;
  void SetWorld(Vec2 position);
  Vec2 WorldScale() const;

  /// Its rectangle as seen from its pivot.
  Rect Box() const;
  const Matrix& ToWorld() const;
  Matrix FromWorld() const { return ToWorld().Inverse(); }
  /// Lower left, upper left, upper right, lower right.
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
