#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace framework {

/// The vibration motor of a phone. There is none here, so calls are only recorded.
class Haptics {
 public:
  void Pulse(int milliseconds, int amplitude);
  /// Alternating milliseconds of rest and vibration.
  void Pattern(const std::vector<int>& milliseconds);
  bool HasAmplitude() const { return false; }
  int Level() const { return level_; }
  void SetLevel(int level) { level_ = level; }

 private:
  int level_ = 0;
};

/// Other apps on the phone. There are none except those that a test installs.
class InstalledApps {
 public:
  bool Installed(const std::string& id) const { return installed_.contains(id); }
  void Install(const std::string& id) { installed_.insert(id); }
  void Start(const std::string& id);
  void OpenStorePage(const std::string& id);

 private:
  std::set<std::string> installed_;
};

/// Logs the player in with an account of another provider.
class LogIn {
 public:
  /// `token` is "" if the log-in failed.
  using Done = std::function<void(const std::string& token)>;

  /// Fails, because there is no provider, unless the script plans another answer to "LogIn.signIn".
  void SignIn(const std::string& provider, Done done);
  void SignOut();
};

/// Which advertisement led the player to the game: "", "IAA" or "CPP".
class Attribution {
 public:
  const std::string& Campaign() const { return campaign_; }
  void SetCampaign(std::string campaign) { campaign_ = std::move(campaign); }

 private:
  std::string campaign_;
};

}  // namespace framework
