#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// Explains what charm is for.
class CharmTipsDialog : public BaseDialog {
  CLICKS(OnCloseClick)

 public:
  struct Data {
    bool autoClose = false;
  };
  void OnCloseClick() { Close(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override {
    constexpr float kSeconds = 3;
    const auto data = userData.Object<Data>();
    if (data && data->autoClose) DelayAction(kSeconds, [this] { Close(); });
  }
};

}  // namespace game
