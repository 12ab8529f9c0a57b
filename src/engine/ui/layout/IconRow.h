#pragma once

#include "engine/base/links/Ref.h"
#include "engine/scene/Component.h"

namespace engine {

class Label;

/// Keeps an icon and the text beside it centred in the object, at the distance that they have in the layout. A text
/// that is too long shrinks.
class IconRow : public Component {
 public:
  IconRow(SceneObject& icon, Label& label);

  void OnLateFrame() override;

 private:
  /// What the arrangement depends on. The icon has no width while it is hidden.
  struct Widths {
    float row = 0, icon = 0, text = 0;
    friend bool operator==(const Widths&, const Widths&) = default;
  };
  void Arrange();

  Ref<SceneObject> icon_;
  Ref<Label> label_;
  Widths widths_;
  float gap_;
};

}  // namespace engine
