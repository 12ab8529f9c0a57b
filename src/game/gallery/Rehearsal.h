#pragma once

#include <functional>
#include <optional>

#include "engine/scene/Component.h"
#include "game/launch/StartLoads.h"

namespace game {

/// The game without its launch page and its first scene: tables, texts and the player are there, and forms open.
class Rehearsal : public engine::Component {
 public:
  /// `ready` is called in a later step. The second one finds everything there.
  static void Begin(std::function<void()> ready);

 private:
  engine::Routine Prepare();
  engine::Routine CallWhenReady(std::function<void()> ready);

  std::optional<StartLoads> loads_;
  bool ready_ = false;
};

}  // namespace game
