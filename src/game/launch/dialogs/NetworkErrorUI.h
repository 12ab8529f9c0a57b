#pragma once

#include "engine/ui/layout/Binding.h"

namespace game {

/// A panel that says that there is no network.
class NetworkErrorUI : public engine::Component {
  CLICKS(OnClickCloseBtn, OnClickAgainBtn)

 public:
  /// Returns nullptr before a screen with the panel has opened.
  static NetworkErrorUI* Instance() { return instance_.Get(); }

  void OnCreated() override {
    if (!instance_) instance_ = *this;
  }
  void Show() { SetShown(true); }
  void Hide() { SetShown(false); }

  void OnClickCloseBtn() { Hide(); }
  void OnClickAgainBtn() { Hide(); }

 private:
  void SetShown(bool shown) {
    for (int i = 0; i < Object().ChildCount(); ++i) Object().Child(i).SetActive(shown);
  }

  inline static engine::Ref<NetworkErrorUI> instance_;
};

}  // namespace game
