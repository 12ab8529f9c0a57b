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

/// A hand at the counter that points at what the player could tap next. Everything can be tapped through it.
class MergeGuideFinger : public engine::Component {
  PARTS((engine::SceneObject, Finger), (engine::SceneObject, Hand), (engine::SceneObject, MessageContent),
        (engine::Label, Message))

 public:
  /// `text` is the key of a line that stands beside it. One hint at a time: most don't take another's place, and most
  /// are for beginners only.
  void ShowGuide(MergeFingerGuideType type, engine::SceneObject& target, const std::string& text = "");
  /// If it is that hint which is shown.
  void FinishGuide(MergeFingerGuideType type);
  void HideFinger();

  void OnCreated() override;
  void OnLateFrame() override;

 private:
  bool MayShow(MergeFingerGuideType type) const;

  MergeFingerGuideType type_ = MergeFingerGuideType::None;
  engine::Ref<engine::SceneObject> target_;
};

}  // namespace game
