#pragma once

#include <memory>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "engine/scene/SceneObject.h"
#include "framework/outside/ABTest.h"
#include "framework/outside/Ads.h"
#include "framework/outside/Analytics.h"
#include "framework/outside/Device.h"
#include "framework/outside/Notices.h"
#include "framework/outside/Phone.h"
#include "framework/outside/Purchases.h"
#include "framework/outside/QNAdManager.h"
#include "framework/outside/WebPage.h"

namespace framework {

/// The services outside the game. None of them contacts another computer. For tests they follow the Script, until
/// ShowOnScreen() is called.
class Outside : public engine::Singleton<Outside> {
 public:
  /// From now on, ads, store, web pages, spinner and toasts are shown on the screen.
  void ShowOnScreen();
  /// Sent for each screen that a service shows on top of the game, such as an ad.
  engine::Signal<engine::SceneObject&> ScreenShown;

  framework::Ads& Ads() { return *ads_; }
  /// Returns the service that provides ads of that format.
  framework::Ads& AdsFor(AdFormat format) {
    return useMakerInterstitials_ && format == AdFormat::Interstitial ? makerAds_ : *ads_;
  }
  void SetUseMakerInterstitials(bool use) { useMakerInterstitials_ = use; }
  framework::Purchases& Purchases() { return *purchases_; }
  framework::Device& Device() { return *device_; }
  framework::WebPage& WebPage() { return *webPage_; }
  framework::Review& Review() { return *review_; }
  framework::Analytics& Analytics() { return analytics_; }
  framework::ABTest& RemoteValues() { return remoteValues_; }
  framework::Attribution& Attribution() { return attribution_; }
  framework::Notices& Notices() { return notices_; }
  framework::Haptics& Haptics() { return haptics_; }
  framework::InstalledApps& InstalledApps() { return installedApps_; }
  framework::LogIn& LogIn() { return logIn_; }

 private:
  friend class Singleton<Outside>;
  Outside();
  ~Outside() = default;

  bool onScreen_ = false, useMakerInterstitials_ = false;
  QNAdManager makerAds_;
  std::unique_ptr<framework::Ads> ads_;
  std::unique_ptr<framework::Purchases> purchases_;
  std::unique_ptr<framework::Device> device_;
  std::unique_ptr<framework::WebPage> webPage_;
  std::unique_ptr<framework::Review> review_;
  framework::Analytics analytics_;
  framework::ABTest remoteValues_;
  framework::Attribution attribution_;
  framework::Notices notices_;
  framework::Haptics haptics_;
  framework::InstalledApps installedApps_;
  framework::LogIn logIn_;
};

}  // namespace framework
