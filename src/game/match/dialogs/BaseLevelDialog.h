#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The panel of a dialog around a level. In an experiment, its colours tell how hard the current level is.
class BaseLevelDialog : public engine::Component {
  PARTS((engine::Label, Title), (engine::Optional<engine::Image>, CloseBtn))

 public:
  void OnEnabled() override;
  /// Takes the colours of a normal level (0), a hard one (1) or a very hard one (2).
  void ShowSkin(int position) const;
};

}  // namespace game
