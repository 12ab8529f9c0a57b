#pragma once

#include <string>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

enum class MergeFingerGuideType {
  None,
  FinishOrder,
  ClickBox,
  GoToTask,
  ClickOrder,
  GoToTaskFromOrder,
  ProcessorStart
};

/// A hand at the counter that points at what the player could tap next. It doesn't block taps.
class MergeGuideFinger : public engine::Component {
  PARTS((engine::SceneObject, Finger), (engine::SceneObject, Finger1), (engine::SceneObject, Finger2),
        (engine::SceneObject, MessageContent), (engine::Label, Message))

 public:
  /// Shows a hint. `text` is the key of a line beside the hand. Most hints don't replace one that is already shown, and
  /// most are for beginners only.
  void ShowGuide(MergeFingerGuideType type, engine::SceneObject& target, const std::string& text = "");
  /// Removes the hint, if it is the one shown.
  void FinishGuide(MergeFingerGuideType type);
  void HideFinger();

  void OnCreated() override;
  void OnLateFrame() override;

 private:
  bool MayShow(MergeFingerGuideType type) const;
  void Point();

  MergeFingerGuideType type_ = MergeFingerGuideType::None;
  engine::Ref<engine::SceneObject> target_;
};

}  // namespace game
