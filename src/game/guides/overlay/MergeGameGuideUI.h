#pragma once

#include <functional>
#include <string>

#include "engine/ui/PointerHandlers.h"
#include "engine/ui/graphics/Label.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/widgets/UIHollowOutImage.h"

namespace game {

/// The content of one step.
struct MergeGameGuideData {
  /// One target is tapped; with two, the first is dragged onto the second; with none, there is only a text to read.
  UIHollowOutImage::Targets guideTargets;
  std::string guideMessage;
  std::function<void()> onSkip;
  float delay = 0;         ///< seconds in which nothing is shown and taps are blocked
  bool below = false;      ///< puts the text below the hole, however low that is
  bool eitherWay = false;  ///< the second target can also be dragged onto the first
  /// For a text that is only read: called when the player taps anywhere. The targets can't be touched.
  std::function<void()> onRead = {};
};

/// Darkens the board except for the targets of a step. A hand shows what to do, and a text explains it. After a while
/// the player can skip the guide.
class MergeGameGuideUI : public UGuiForm, public engine::ClickHandler {
  PARTS((UIHollowOutImage, GuideMask), (engine::Image, GuideHand), (engine::SceneObject, ClickEffect),
        (engine::SceneObject, GuidePanel), (engine::Label, GuideText), (engine::SceneObject, TapSign),
        (engine::SceneObject, SkipButton))
  CLICKS(OnClickSkip)

 public:
  /// Changes the text of the current step.
  static void UpdateGuideMessage(const std::string& message);
  /// Whether the delay is over.
  bool Showing() const { return showing_; }

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnUpdate(float seconds, float realSeconds) override;
  void OnPointerClick(const engine::Pointer& pointer) override;

 private:
  void OnClickSkip();
  void Refresh();
  bool IsRound() const;
  UIHollowOutImage::Way WayThrough() const;
  void PlacePanel();
  void ShowSkip();
  /// Flips the hand at the lower and right edges of the screen. Returns the offset by which it lifts between taps.
  engine::Vec2 TurnHand(engine::Vec2 place, float lift);
  engine::Vec2 TapPlace() const;
  engine::Routine Tap();
  engine::Routine Slide();

  MergeGameGuideData data_;
  engine::Vec2 skipPlace_;
  bool showing_ = false;
  bool canContinue_ = false;  ///< false at first, because a quick second tap was meant for the previous text
};

}  // namespace game
