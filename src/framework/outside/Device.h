#pragma once

#include <string>

#include "framework/outside/script/Recorder.h"

namespace framework {

/// Returns 32 random digits. They don't come from the game's random numbers: the same seed must always give the same
/// game, but not the same player.
std::string NewId();
/// Returns the id of this installation, which is created only once. Anyone who asks is told, so it is no secret.
std::string InstallId();

/// The device on which the game runs.
class Device {
 public:
  virtual ~Device() = default;

  virtual void ShowLoading();
  virtual void HideLoading();
  virtual void ShowToast(const std::string& text);

  std::string AdvertisingId() const { return ""; }
  /// Whether things that need a network may be tried. True, although the game itself contacts no server: ads and the
  /// store are played on this computer.
  bool CheckNetworkState() const { return network_; }
  void SetNetworkState(bool there) { network_ = there; }
  void RecordUsage(const std::string& event, Fields fields);
  /// Asks the host to send its usage records now.
  void RecordSend();
  void RecordAdRevenue(Fields fields);
  /// Whether the game is being tested.
  bool UseTestConfig() const { return test_; }
  void SetUseTestConfig(bool test) { test_ = test; }

 private:
  bool network_ = true, test_ = false;
};

}  // namespace framework
