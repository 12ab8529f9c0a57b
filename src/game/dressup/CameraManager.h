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

/// Looks at the person on the stage, whole or near, with the room behind. Places are those of a camera before somebody
/// who stands at 0: to the right, up, and how far away, which is below 0.
class CameraManager : public engine::Component {
  PARTS((game::HomeBg, HomeBg), (DressUpStage, Stage))

 public:
  /// Of the scene that is shown; none where nobody is dressed.
  static CameraManager* Find();

  /// `completion` runs when it has got there; not when another view is asked for on the way. A `RealPosition` other
  /// than 0 takes the place of the view's usual one.
  void ChangeViewPortType(CameraViewPortType type, const engine::Vec3& RealPosition = {}, float duration = 0,
                          std::function<void()> completion = {});
  /// Back to the whole person, or the whole room.
  void ResetView(float duration = 0.3f);
  /// Where in the world of the page a point before the camera is.
  engine::Vec2 PlaceOf(const engine::Vec3& point) const;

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
