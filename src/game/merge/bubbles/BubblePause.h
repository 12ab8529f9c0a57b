#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "game/core/services/EventManager.h"
#include "game/merge/bubbles/BubbleHold.h"

namespace game {

/// Bubbles on the player's board lose no time while he is in the shop. Who could not pay for the dearest one and comes
/// back with more gems finds them as fresh as new.
class BubblePause : public engine::Component {
 public:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void OnFormOpened(engine::Args& args);
  void OnFormClosed(engine::Args& args);

  int shops_ = 0;  ///< that are open, one over the other
  std::optional<BubbleHold> hold_;
  int gems_ = 0;  ///< that he had when he went
};

}  // namespace game
