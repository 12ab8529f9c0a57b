#pragma once

#include "engine/ui/layout/Binding.h"

namespace game {

/// Both passes: their tasks and stars.
class GamePassView : public engine::Component {
 public:
  void OnCreated() override;
};

}  // namespace game
