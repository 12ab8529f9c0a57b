#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Json.h"

namespace game {

/// Keeps the player's progress in an account. Accounts are optional; guests can play everything.
class LoginEngine : public engine::Singleton<LoginEngine>, public engine::Referable {
 public:
  enum class Type { Guest = -1, Apple, Facebook };
  enum class Source { LaunchPage = 1, LoginCell, Settings };

  /// Calls `done` when the account's profile has been loaded. If anything fails, the profile stays as it was.
  void Login(Type type, Source source, std::function<void()> done);
  void Logout();
  /// Logs out and deletes the account.
  void DeleteAccount();
  /// Does nothing for guests. `reason` is for analytics.
  void UploadProfile(const std::string& reason);

 private:
  friend class Singleton<LoginEngine>;
  LoginEngine() = default;
  struct Reply;
  void RequestLogin(Type type, Source source, const std::string& providerToken, std::function<void()> done);
  void Leave(const std::string& path);
};

/// Replaces the profile with the one from the server, and sets the match-three level unless it is 0. Changes nothing
/// and returns false if the data can't be right.
bool SaveLoginData(const std::optional<engine::Json>& userInfo, int matchLevel);

}  // namespace game
