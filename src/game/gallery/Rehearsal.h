#pragma once

#include <functional>
#include <optional>

#include "engine/scene/Component.h"
#include "game/launch/StartupLoader.h"

namespace game {

/// Runs the game without its launch page and first scene. Tables, texts and the player's data are loaded, and forms can
/// be opened.
class Rehearsal : public engine::Component {
 public:
  /// Loads everything, then calls `ready` in a later step. Further calls reuse what the first one has loaded.
  static void Begin(std::function<void()> ready);

 private:
  engine::Routine Prepare();
  engine::Routine CallWhenReady(std::function<void()> ready);

  std::optional<StartupLoader> loader_;
  bool ready_ = false;
};

}  // namespace game
