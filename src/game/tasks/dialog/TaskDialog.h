#pragma once

#include <string>

#include "game/ui/BaseDialog.h"

namespace game {

/// The next tasks, two at most, with what they cost and give.
class TaskDialog : public BaseDialog {
 public:
  /// `source` names for the records where it was asked for.
  static void Open(std::string source);
};

}  // namespace game
