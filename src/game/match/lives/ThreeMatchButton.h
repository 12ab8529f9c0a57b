#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"

namespace game {

/// The button on the home page that opens the levels. It shows the next one, and by its colour and effect how hard that
/// is. It is animated until the first level is won.
class ThreeMatchButton : public engine::Component {
  PARTS((engine::Label, Title), (engine::SceneObject, HardTips), (engine::Label, HardTipsText),
        (engine::SceneObject, NormalBg), (engine::SceneObject, HardBg), (engine::SceneObject, SuperHardBg),
        (engine::SceneObject, NormalPartical), (engine::SceneObject, HardPartical),
        (engine::SceneObject, SuperHardPartical))

 public:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void UpdateUI();
  /// Shows the background and the effect for ThreeMatchUtils::PositionOf() the next level.
  void ShowPosition(int position) const;
  /// The server decides how hard the levels are, and answers some seconds after the start.
  void OnLevelsReady(engine::Args&) { UpdateUI(); }
};

}  // namespace game
