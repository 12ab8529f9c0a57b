#pragma once

#include <string>

#include "engine/base/links/Ref.h"
#include "engine/scene/Component.h"

namespace engine {

class Label;

/// An icon and the text beside it, as far from each other as they are drawn. Whatever the text is, both stand in the
/// middle of the object, and a text that is too long for it shrinks.
class IconRow : public Component {
 public:
  IconRow(SceneObject& icon, Label& label);

  void OnLateFrame() override;

 private:
  void Arrange();

  Ref<SceneObject> icon_;
  Ref<Label> label_;
  std::string shown_;
  bool hasIcon_ = true;
  float gap_;
};

}  // namespace engine
