#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// Three ways to the tools that a task needs, each with a button that leads there.
class ToolBoxTipDialog : public BaseDialog {
  CLICKS(OnClickGo)

 public:
  /// From 0: the shop, the counter, and the counter with the order of the day.
  void OnClickGo(int tip);
};

}  // namespace game
