#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "game/core/services/EventManager.h"
#include "game/merge/bubbles/BubbleHold.h"

namespace game {

/// Stops the time of the bubbles on the player's board while a shop is open. If the player could not afford the most
/// expensive bubble and returns with more diamonds, all bubbles get their full time back.
class BubblePause : public engine::Component {
 public:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void OnFormOpened(engine::Args& args);
  void OnFormClosed(engine::Args& args);

  int shops_ = 0;  ///< number of shops open on top of each other
  std::optional<BubbleHold> hold_;
  int gems_ = 0;  ///< the player's diamonds when the first shop opened
};

}  // namespace game
