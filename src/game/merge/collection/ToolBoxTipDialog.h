#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// Suggests three ways to get the tools that a task needs, each with a button that leads there.
class ToolBoxTipDialog : public BaseDialog {
  CLICKS(OnClickGo)

 public:
  /// `tip` is 0 for the shop, 1 for the counter, and 2 for the counter with the daily order.
  void OnClickGo(int tip);
};

}  // namespace game
