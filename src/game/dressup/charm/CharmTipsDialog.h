#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// Explains what charm is for.
class CharmTipsDialog : public BaseDialog {
  CLICKS(OnCloseClick)

 public:
  void OnCloseClick() { Close(); }
};

}  // namespace game
