#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "framework/outside/Device.h"
#include "framework/outside/Purchases.h"
#include "framework/outside/WebPage.h"

namespace framework {

/// A store that asks, and takes no money.
class PlayablePurchases : public Purchases {
 protected:
  void Ask(const std::string& product, Done done) override;
  /// Whoever closed the game over the question has not paid.
  void AskAgain(const std::string& product, Done done) override;
};

class PurchaseScreen : public engine::Component {
 public:
  CLICKS(Answer)

  engine::Signal<bool> Answered;

 private:
  /// 1 is yes.
  void Answer(int choice);
};

/// Shows spinner and toasts.
class PlayableDevice : public Device {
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

/// Pages open in the browser of the system; a note in the game says so.
class PlayableWebPage : public WebPage {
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

class PlayableReview : public Review {
 public:
  void Ask() override;
};

}  // namespace framework
