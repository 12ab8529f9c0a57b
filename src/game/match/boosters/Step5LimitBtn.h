#pragma once

#include "engine/ui/layout/Binding.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// Five more moves come along with every level, until that time is over.
class Step5LimitBtn : public engine::Component {
  PARTS((Countdown, m_limitStep5Text))

 public:
  void OnCreated() override;
  /// Shows itself while there is time left.
  void Refresh();
};

}  // namespace game
