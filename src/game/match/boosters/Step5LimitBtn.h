#pragma once

#include <functional>

#include "engine/ui/layout/Binding.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// Shows for how much longer every level comes with five extra moves.
class Step5LimitBtn : public engine::Component {
  PARTS((Countdown, m_limitStep5Text))

 public:
  /// Called with false when the time is over.
  std::function<void(bool)> OnCountDownCallBack;

  void OnCreated() override;
  /// Shows the button while there is time left.
  void Refresh();

 private:
  void Hide();
};

}  // namespace game
