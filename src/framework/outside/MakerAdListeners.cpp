#include "framework/outside/MakerAdListeners.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"

namespace framework {

std::string AdInfo::ToString() const {
  return engine::Format(
      "[AdInfo adUnitIdentifier: {0}, networkName: {1}, networkPlacement: {2}, creativeIdentifier: {3}, placement: "
      "{4}, revenue: {5}]",
      AdUnitIdentifier, NetworkName, NetworkPlacement, CreativeIdentifier, Placement, Revenue);
}

void QNAdListener::Log(const std::string& event) const {
  engine::Log::Info(engine::Format("{0} {1}", adSlot, event));
}

void QNBannerAdListener::OnFailed(QNAdError error) {
  constexpr const char* kNames[] = {"QNAD_ERROR_LOAD_UNKNOWN", "QNAD_ERROR_NO_CACHE", "QNAD_ERROR_LOAD_FAIL"};
  Log(engine::Format("onFailed{0}", kNames[error]));
}

void QNRewardedVideoAdListener::OnReward(float rewardNum, const std::string& rewardName, const AdInfo&) {
  Log(engine::Format("onRewarded: {0}, {1}", rewardNum, rewardName));
}

void QNRewardedVideoAdListener::OnEnhancedRewarded(const std::string& rewardScene, float rewardNum,
                                                   const std::string& rewardName) {
  Log(engine::Format("onEnhancedRewarded: {0}, {1}, {2}", rewardScene, rewardNum, rewardName));
}

}  // namespace framework
