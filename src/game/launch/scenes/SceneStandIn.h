#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// In place of the class of a scene whose room is still to be built: it can be looked at and left.
class SceneStandIn : public engine::Component {
  PARTS((engine::Button, ExitBtn))

 public:
  void OnCreated() override;

 private:
  void GoHome();
};

}  // namespace game
