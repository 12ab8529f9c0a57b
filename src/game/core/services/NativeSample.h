#pragma once

#include <string>

#include "framework/outside/Outside.h"

/// Functions of the player's device.
namespace game::NativeSample {

inline void showNativeLoading() {
  framework::Outside::Instance().Device().ShowLoading();
}
inline void dismissNativeLoading() {
  framework::Outside::Instance().Device().HideLoading();
}
inline void showNativeToast(const std::string& text) {
  framework::Outside::Instance().Device().ShowToast(text);
}
inline void Vibrate(int milliseconds, int amplitude) {
  framework::Outside::Instance().Haptics().Pulse(milliseconds, amplitude);
}
inline void OpenAppByPackageName(const std::string& name) {
  framework::Outside::Instance().InstalledApps().Start(name);
}
inline bool CheckIfAppInstalled(const std::string& name) {
  return framework::Outside::Instance().InstalledApps().Installed(name);
}
inline std::string GetDeviceIDFA() {
  return framework::Outside::Instance().Device().AdvertisingId();
}
inline std::string GetStoredUUID() {
  return framework::InstallId();
}

// Devices of another maker ask their players whether apps may track them. Ours have no such question.
enum ATTAuthorizationStatus {
  ATTrackingManagerAuthorizationStatusSystemTooLow = -1,
  ATTrackingManagerAuthorizationStatusNotDetermined,
  ATTrackingManagerAuthorizationStatusRestricted,
  ATTrackingManagerAuthorizationStatusDenied,
  ATTrackingManagerAuthorizationStatusAuthorized
};
inline ATTAuthorizationStatus GetIOSATTAuthorizationStatus() {
  return ATTrackingManagerAuthorizationStatusSystemTooLow;
}
inline bool IsAvailableiOSSystemVersion(float /*version*/) {
  return false;
}

}  // namespace game::NativeSample
