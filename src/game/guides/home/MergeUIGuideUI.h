#pragma once

#include <string>

#include "engine/ui/graphics/Label.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/widgets/UIHollowOutImage.h"

namespace game {

struct MergeUIGuideData {
  UIHollowOutImage::Targets guideTarget;
  std::string guideMessage;
};

/// Shows a pointing hand. With a message the rest of the screen is darkened, and only the first target can be tapped.
/// The hand points at that one. Without a message the hand moves from target to target, and nothing is blocked.
class MergeUIGuideUI : public UGuiForm {
  PARTS((UIHollowOutImage, GuideMask), (engine::SceneObject, GuidePanel), (engine::Label, GuideText),
        (engine::SceneObject, GuideHand), (engine::SceneObject, Hand))

 public:
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnUpdate(float seconds, float realSeconds) override;

 private:
  bool HasMessage() const { return !data_.guideMessage.empty(); }
  void PlaceHand();
  engine::Vec2 TouchPointOn(const engine::SceneObject& target);
  void PlacePanel();

  MergeUIGuideData data_;
  float pointing_ = 0;  ///< seconds
};

}  // namespace game
