#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Explains what a prop does and how to use it. Opened with its config id.
class ItemPropDetailDialog : public BaseDialog {
  PARTS((engine::Label, Title), (engine::Image, ImgIcon), (engine::Label, TxtDesc), (engine::Image, Prop),
        (engine::Image, Before), (engine::Image, After), (engine::Label, TxtUseDesc), (engine::SceneObject, Use))

 public:
  static engine::Value Sample() { return "Q1_01"; }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
