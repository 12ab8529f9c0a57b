#pragma once

#include <string>

#include "engine/base/links/Ref.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/Component.h"

namespace engine {

class Label;

/// An icon and the text beside it. Their places are drawn for a sample text; with any other they move to the middle of
/// the object, and a text that is too long for it shrinks.
class IconRow : public Component {
 public:
  IconRow(SceneObject& icon, Label& label, std::string sample);

  void OnLateFrame() override;

 private:
  void Arrange();

  Ref<SceneObject> icon_;
  Ref<Label> label_;
  std::string sample_, shown_;
  bool hasIcon_ = true;
  Vec2 iconAt_, textAt_, textSize_;
};

}  // namespace engine
