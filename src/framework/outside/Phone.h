#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace framework {

/// A motor that shakes the phone. Here is none: what it would do is recorded.
class Haptics {
 public:
  void Pulse(int milliseconds, int amplitude);
  /// Milliseconds of rest and of motion in turns.
  void Pattern(const std::vector<int>& milliseconds);
  bool HasAmplitude() const { return false; }
  int Level() const { return level_; }
  void SetLevel(int level) { level_ = level; }

 private:
  int level_ = 0;
};

/// Other apps on the phone: there are none but those that a test puts there.
class InstalledApps {
 public:
  bool Installed(const std::string& id) const { return installed_.contains(id); }
  void Install(const std::string& id) { installed_.insert(id); }
  void Start(const std::string& id);
  void OpenStorePage(const std::string& id);

 private:
  std::set<std::string> installed_;
};

/// Accounts of others.
class LogIn {
 public:
  /// "" where it failed.
  using Done = std::function<void(const std::string& token)>;

  /// No provider is there: fails, unless the script has another answer to "LogIn.signIn".
  void SignIn(const std::string& provider, Done done);
  void SignOut();
};

/// Which advertisement led to the game: "", "IAA" or "CPP".
class Attribution {
 public:
  const std::string& Campaign() const { return campaign_; }
  void SetCampaign(std::string campaign) { campaign_ = std::move(campaign); }

 private:
  std::string campaign_;
};

}  // namespace framework
