#pragma once

#include <functional>

#include "game/ui/BaseDialog.h"

namespace game {

/// Explains why there are ads in the breaks, and how to get rid of them.
class InterAdGuideDialog : public BaseDialog {
  CLICKS(OnClickClose, OnClickNoAds, OnClickSupport)

 public:
  struct Data {
    std::function<void()> closeAction = [] {};
  };

  void BeforeScaleAnimation(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  void OnClickClose();
  void OnClickNoAds();
  void OnClickSupport();

 private:
  std::shared_ptr<Data> data_;
};

}  // namespace game
