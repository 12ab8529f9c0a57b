#pragma once

#include <string>

#include "engine/base/links/Ref.h"
#include "engine/scene/Component.h"

namespace engine {

class Label;

/// Centres an icon and the text beside it in the object, whatever the text is. They keep the distance that they have in
/// the layout. A text that is too long shrinks.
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
