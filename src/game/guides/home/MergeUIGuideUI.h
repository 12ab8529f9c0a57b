#pragma once

#include <functional>
#include <string>

#include "engine/ui/graphics/Label.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/widgets/UIHollowOutImage.h"

namespace game {

struct MergeUIGuideData {
  enum AniType { Move, Click, Breathe };
  enum GuideType { Mask, NoMask };

  AniType aniType = Move;
  GuideType guideType = Mask;
  UIHollowOutImage::Targets guideTarget = {};
  /// There is one finger for each. If this is empty, the fingers point at `guideTarget`.
  UIHollowOutImage::Targets fingerTarget = {};
  engine::Vec2 offsetPos = {};  ///< from the target to its finger
  float eulerAngle = 0;         ///< by which the fingers are turned, in degrees
  std::string guideMessage = {};
  std::function<void()> AnyTouchAct = {};  ///< called whenever the player touches the screen
};

/// Points fingers at something on a page. With the mask, only the first target can be tapped; without it, everything.
class MergeUIGuideUI : public UGuiForm {
  PARTS((UIHollowOutImage, GuideMask), (engine::SceneObject, GuidePanel), (engine::Label, GuideText),
        (engine::SceneObject, GuideHandPar), (engine::SceneObject, GuideHand))

 public:
  const MergeUIGuideData& Data() const { return data_; }

  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnUpdate(float seconds, float realSeconds) override;

 private:
  bool HasMask() const { return data_.guideType == MergeUIGuideData::Mask; }
  void MoveFinger(engine::SceneObject& finger, const engine::SceneObject& target) const;
  void PlacePanel();

  MergeUIGuideData data_;
  float pointing_ = 0;  ///< seconds
};

}  // namespace game
