#include "framework/outside/Outside.h"

#include <utility>

#include "framework/outside/onscreen/OnScreenAds.h"
#include "framework/outside/onscreen/OnScreenServices.h"

namespace framework {

Outside::Outside()
    : ads_(std::make_unique<ScriptedAds>()),
      purchases_(std::make_unique<ScriptedPurchases>()),
      device_(std::make_unique<framework::Device>()),
      webPage_(std::make_unique<framework::WebPage>()),
      review_(std::make_unique<framework::Review>()) {}

void Outside::ShowOnScreen() {
  if (std::exchange(onScreen_, true)) return;
  ads_ = std::make_unique<OnScreenAds>();
  purchases_ = std::make_unique<OnScreenPurchases>();
  device_ = std::make_unique<OnScreenDevice>();
  webPage_ = std::make_unique<OnScreenWebPage>();
  review_ = std::make_unique<OnScreenReview>();
}

}  // namespace framework
