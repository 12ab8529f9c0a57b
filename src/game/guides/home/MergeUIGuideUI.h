#pragma once

#include <string>

#include "engine/ui/graphics/Label.h"
#include "game/guides/overlay/UIHollowOutImage.h"
#include "game/ui/UGuiForm.h"

namespace game {

struct MergeUIGuideData {
  UIHollowOutImage::Targets guideTarget;
  std::string guideMessage;
};

/// Hands that point. With a message everything else is dark, and only the first target can be tapped: it has the hand.
/// Without one there is a hand on each, and the player may do as he likes.
class MergeUIGuideUI : public UGuiForm {
  PARTS((UIHollowOutImage, GuideMask), (engine::SceneObject, GuidePanel), (engine::Label, GuideText),
        (engine::SceneObject, GuideHandPar), (engine::SceneObject, GuideHand))

 public:
  void OnOpen(const engine::Value& userData) override;
  void OnUpdate(float seconds, float realSeconds) override;

 private:
  void Point(engine::SceneObject& hand, const engine::SceneObject& target) const;
  void PlacePanel();

  MergeUIGuideData data_;
};

}  // namespace game
