#pragma once

#include <functional>

#include "game/ui/BaseDialog.h"

namespace game {

/// Tells why there are ads in the pauses, and how to be without.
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
