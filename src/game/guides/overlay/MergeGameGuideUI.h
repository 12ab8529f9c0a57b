#pragma once

#include <string>
#include <utility>

#include "engine/ui/graphics/Label.h"
#include "game/guides/GuideStep.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/widgets/UIHollowOutImage.h"

namespace game {

/// The content of one step.
struct MergeGameGuideData {
  MergeGameGuidePos GuideTextPos = MergeGameGuidePos::Auto;
  float GuideTextPosOffsetY = 0;
  engine::Vec2 HandOffset = {};  ///< from where the hand would tap otherwise
  /// The hole is opened around all of them, and taps pass through the first. Without targets the screen stays clear.
  UIHollowOutImage::Targets guideTargets = {};
  MergeGameGuideHandAction handAction = MergeGameGuideHandAction::None;
  std::string guideMessage = {};
  bool skip = false;              ///< there is a "Skip" button, after a while
  engine::Vec2 clickOffset = {};  ///< from the middle of the hole to the tap
  float delay = 0;                ///< seconds in which nothing is shown and taps are blocked
  bool endsWithAnyTouch = false;
};

/// Darkens the board except for the targets of a step. A hand shows what to do, and a text explains it.
class MergeGameGuideUI : public UGuiForm {
  PARTS((UIHollowOutImage, GuideMask), (engine::Image, GuideHand), (engine::SceneObject, ClickEffect),
        (engine::SceneObject, GuidePanel), (engine::Label, GuideText), (engine::SceneObject, TapSign),
        (engine::SceneObject, SkipButton))
  CLICKS(OnClickSkip)

 public:
  /// Changes the text of the current step.
  static void UpdateGuideMessage(const std::string& message);
  /// Whether the delay is over.
  bool Showing() const { return showing_; }
  /// Whether the player has touched the screen, anywhere. The second tap of a double tap doesn't count: it was meant
  /// for the previous text.
  bool WasTouched() const { return wasTouched_; }

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnUpdate(float seconds, float realSeconds) override;

 private:
  void OnClickSkip();
  void Refresh();
  void PlacePanel();
  void ShowHand();
  /// Flips the hand at the lower and right edges of the screen. Returns the given distance, flipped as well.
  engine::Vec2 TurnHand(engine::Vec2 place, engine::Vec2 away);
  engine::Vec2 TapPlace() const;
  /// Returns the start and the end of the hand's way.
  std::pair<engine::Vec2, engine::Vec2> SlideWay() const;
  engine::Routine Tap();
  engine::Routine Slide();

  MergeGameGuideData data_;
  bool showing_ = false, canBeTouched_ = false, wasTouched_ = false;
};

}  // namespace game
