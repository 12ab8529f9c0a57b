#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"

namespace game {

/// The button on the home page that opens the levels. It shows the next one and how hard that is, and is animated until
/// the first level is won.
class ThreeMatchButton : public engine::Component {
  PARTS((engine::Label, Title), (engine::SceneObject, hardTips), (engine::Label, hardTipsText))

 public:
  /// Returns whether the levels are open. New players have other things to learn first.
  static bool IsOpen();

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void Refresh();
  /// The server decides how hard the levels are, and answers some seconds after the start.
  void OnLevelsReady(engine::Args&) { Refresh(); }
};

}  // namespace game
