#pragma once

#include <functional>
#include <utility>

#include "engine/base/run/Log.h"
#include "framework/outside/Ads.h"

namespace game {

/// Forwards the ad service's events for ads of this format to `method`.
template <class Ads>
void ForwardEvents(framework::AdFormat format, engine::Signal<const framework::AdEvent&>& signal, Ads* ads,
                   void (Ads::*method)(const framework::AdEvent&)) {
  signal.Add([=](const framework::AdEvent& ad) {
    if (ad.unit.format == format) (ads->*method)(ad);
  });
}

/// Calls the callback and clears it, so that it runs only once. An exception in it is logged and doesn't disturb the
/// ad.
template <class... A>
void CallOnce(std::function<void(A...)>& callback, A... arguments) {
  if (const auto call = std::exchange(callback, nullptr)) {
    engine::TryOrLog("the callback of an ad", [&] { call(arguments...); });
  }
}

}  // namespace game
