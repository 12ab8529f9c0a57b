#pragma once

#include <string>

#include "framework/outside/script/Recorder.h"

namespace framework {

/// 32 random digits. Not from the game's own source of chance: one seed must give one game, but not one player.
std::string NewId();
/// Names this installation; made once. It is told to anybody who asks, so it is no secret.
std::string InstallId();

/// The machine under the game.
class Device {
 public:
  virtual ~Device() = default;

  virtual void ShowLoading();
  virtual void HideLoading();
  virtual void ShowToast(const std::string& text);

  std::string AdvertisingId() const { return ""; }
  /// Whether things that need a network may be tried. True, although the game itself asks no server: films and the
  /// store are played here.
  bool CheckNetworkState() const { return network_; }
  void SetNetworkState(bool there) { network_ = there; }
  void RecordUsage(const std::string& event, Fields fields);
  void RecordAdRevenue(Fields fields);
  /// The game is being tested.
  bool UseTestConfig() const { return test_; }
  void SetUseTestConfig(bool test) { test_ = test; }

 private:
  bool network_ = true, test_ = false;
};

}  // namespace framework
