#pragma once

#include <functional>

#include "engine/anim/Tween.h"
#include "engine/base/values/Geometry.h"
#include "engine/ui/layout/Binding.h"
#include "game/dressup/DressUpStage.h"
#include "game/dressup/HomeBg.h"

namespace game {

/// What the camera looks at.
enum class CameraViewPortType {
  DressUp,
  MakeUp,
  LegHair,
  ArmHair,
  DryHair,
  Bracelet,
  LipMask,
  NoseHair,
  Room,
  FaceCloseUp,
  Sunblock,
  Wardrobe,
  WardrobeDressUp,
  WardrobeMakeUp
};

/// The camera on the stage. It shows the whole character or a close-up, with the room behind. Positions are those of a
/// camera in front of a character at the origin: to the right, up, and the distance as a negative number.
class CameraManager : public engine::Component {
  PARTS((game::HomeBg, HomeBg), (DressUpStage, Stage))

 public:
  /// Returns the camera of the current scene, or nullptr if nobody is dressed there.
  static CameraManager* Find();

  /// Moves to a view. A `RealPosition` other than 0 replaces the view's default position. `completion` runs on arrival,
  /// but not if another view is requested on the way.
  void ChangeViewPortType(CameraViewPortType type, const engine::Vec3& RealPosition = {}, float duration = 0,
                          std::function<void()> completion = {});
  /// Returns to the view of the whole character or room.
  void ResetView(float duration = 0.3f);
  /// Moves to where the table "InitPos" wants the camera in this chapter. Without such a place, looks at the whole
  /// character or room, or at the character's face.
  void ShowChapter(bool face = false, float duration = 0.3f);
  /// Converts a point from camera coordinates to world coordinates of the page.
  engine::Vec2 ToWorld(const engine::Vec3& point) const;

  void OnEnabled() override;

 private:
  struct View {
    engine::Vec3 at;
    float background = 1;
  };
  void Move(const View& view, float seconds, std::function<void()> completion);
  void Show(const View& view);

  inline static engine::Ref<CameraManager> shown_;
  View view_;
  engine::TweenHandle moving_;
};

}  // namespace game
