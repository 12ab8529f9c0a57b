#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// The present of a finished chapter. Whoever has taken it reads on.
class ChapterFinishRewardDialog : public BaseDialog {
 public:
  /// Without a present the next story begins at once.
  static void Open(int chapterID);
};

}  // namespace game
