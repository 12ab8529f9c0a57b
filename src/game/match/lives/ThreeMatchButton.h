#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The way from home to the levels: which one is next, and how hard it is. It beckons until the first one is won.
class ThreeMatchButton : public engine::Component {
  PARTS((engine::Label, Title), (engine::SceneObject, hardTips), (engine::Label, hardTipsText))

 public:
  /// A new player has other things to learn first.
  static bool IsOpen();

  void OnEnabled() override;
};

}  // namespace game
