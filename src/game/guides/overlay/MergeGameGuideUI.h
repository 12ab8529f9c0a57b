#pragma once

#include <functional>
#include <string>

#include "engine/ui/PointerHandlers.h"
#include "engine/ui/graphics/Label.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/widgets/UIHollowOutImage.h"

namespace game {

/// What a step shows.
struct MergeGameGuideData {
  /// One is tapped, of two the first is dragged onto the second, and none makes a word to read.
  UIHollowOutImage::Targets guideTargets;
  std::string guideMessage;
  std::function<void()> onSkip;
  float delay = 0;         ///< seconds in which nothing shows and nothing can be touched
  bool below = false;      ///< the line stands below, however low the hole is
  bool eitherWay = false;  ///< the second can be dragged onto the first as well
  /// The targets are only spoken of, and any tap says that the line was read.
  std::function<void()> onRead = {};
};

/// Dark over a board but for what a step is about, with a hand that shows what to do and a line that says it. Who
/// does not want to be led may skip it after a while.
class MergeGameGuideUI : public UGuiForm, public engine::ClickHandler {
  PARTS((UIHollowOutImage, GuideMask), (engine::Image, GuideHand), (engine::SceneObject, ClickEffect),
        (engine::SceneObject, GuidePanel), (engine::Label, GuideText), (engine::SceneObject, TapSign),
        (engine::SceneObject, SkipButton))
  CLICKS(OnClickSkip)

 public:
  /// Another line for the step that is shown now.
  static void UpdateGuideMessage(const std::string& message);
  /// The delay is over.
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
  /// At the screen's lower and right edge the hand comes from the other side. Returns how it lifts off that place.
  engine::Vec2 TurnHand(engine::Vec2 place, float lift);
  engine::Vec2 TapPlace() const;
  engine::Routine Tap();
  engine::Routine Slide();

  MergeGameGuideData data_;
  engine::Vec2 skipPlace_;
  bool showing_ = false;
  bool mayBeRead_ = false;  ///< a second quick tap was meant for the line before
};

}  // namespace game
