#pragma once

#include "engine/scene/Component.h"

namespace game {

/// What the game does for as long as it runs, whatever is on the screen. Created in the first scene and kept until the
/// game ends.
class WholeApp : public engine::Component {
 public:
  void OnCreated() override;
  void OnLateFrame() override;
  void OnPaused(bool paused) override;
  void OnFocused(bool focused) override;
  void OnSceneLoaded(int index) override;
  void OnQuitting() override;
  /// Logs that the game has ended.
  static void OnDestroy();
};

}  // namespace game
