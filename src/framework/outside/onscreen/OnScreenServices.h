#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "framework/outside/Device.h"
#include "framework/outside/Purchases.h"
#include "framework/outside/WebPage.h"

namespace framework {

/// A store that asks whether to buy, but takes no money.
class OnScreenPurchases : public Purchases {
 protected:
  void Ask(const std::string& product, Done done) override;
  /// A player who closed the game while the question was open has not paid.
  void AskAgain(const std::string& product, Done done) override;
};

/// Asks whether to buy. Escape means no.
class PurchaseScreen : public engine::Component {
 public:
  CLICKS(Answer)

  engine::Signal<bool> Answered;

  void OnLateFrame() override;

 private:
  /// `choice`: 1 = yes.
  void Answer(int choice);
};

/// Shows the spinner and toasts on the screen.
class OnScreenDevice : public Device {
 public:
  void ShowLoading() override;
  void HideLoading() override;
  void ShowToast(const std::string& text) override;

 private:
  engine::Ref<engine::SceneObject> spinner_;
};

class DeviceSpinner : public engine::Component {
 public:
  PARTS((engine::SceneObject, Ring))
  void OnFrame(float seconds) override;
};

class DeviceToast : public engine::Component {
 public:
  PARTS((engine::Label, Text))
  void OnCreated() override { Start(Pass()); }

 private:
  engine::Routine Pass();
};

/// Opens pages in the system's browser. A note in the game says so.
class OnScreenWebPage : public WebPage {
 public:
  void Open(const std::string& address) override;
  void Hide() override;

 private:
  engine::Ref<engine::SceneObject> note_;
};

class WebPageScreen : public engine::Component {
 public:
  CLICKS(OnClose)
  engine::Signal<> Closed;

 private:
  void OnClose() { Closed(); }
};

class OnScreenReview : public Review {
 public:
  void Ask() override;
};

}  // namespace framework
