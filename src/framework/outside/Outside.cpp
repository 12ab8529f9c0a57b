#include "framework/outside/Outside.h"

#include <utility>

#include "framework/outside/playable/PlayableAds.h"
#include "framework/outside/playable/PlayableServices.h"

namespace framework {

Outside::Outside()
    : ads_(std::make_unique<ScriptedAds>()),
      purchases_(std::make_unique<ScriptedPurchases>()),
      device_(std::make_unique<framework::Device>()),
      webPage_(std::make_unique<framework::WebPage>()),
      review_(std::make_unique<framework::Review>()) {}

void Outside::MakePlayable() {
  if (std::exchange(playable_, true)) return;
  ads_ = std::make_unique<PlayableAds>();
  purchases_ = std::make_unique<PlayablePurchases>();
  device_ = std::make_unique<PlayableDevice>();
  webPage_ = std::make_unique<PlayableWebPage>();
  review_ = std::make_unique<PlayableReview>();
}

}  // namespace framework
