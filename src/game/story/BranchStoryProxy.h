#pragma once

namespace game {

/// How far the player is in the side stories.
class BranchStoryProxy {
 public:
  /// Whether the saved state is of that version or an older one.
  static bool InVersion(int version);
};

}  // namespace game
