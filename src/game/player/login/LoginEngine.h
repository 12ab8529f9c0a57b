#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Json.h"

namespace game {

/// Lets a player take his progress along in an account. Nobody needs one: a guest plays everything.
class LoginEngine : public engine::Singleton<LoginEngine>, public engine::Referable {
 public:
  enum class Type { Guest = -1, Apple, Facebook };
  enum class Source { LaunchPage = 1, LoginCell, Settings };

  /// `done` is called when the profile is that of the account. Where anything fails it stays as it was.
  void Login(Type type, Source source, std::function<void()> done);
  void Logout();
  /// Ends the account too.
  void DeleteAccount();
  /// Nothing for a guest. `reason` is for the records.
  void UploadProfile(const std::string& reason);

 private:
  friend class Singleton<LoginEngine>;
  LoginEngine() = default;
  struct Reply;
  void AskServer(Type type, Source source, const std::string& providerToken, std::function<void()> done);
  void Leave(const std::string& path);
};

/// Puts what the server knows over the profile, and the player at that three-match level; 0 for none. What can't be
/// right is refused as a whole. Tells how it went.
bool SaveLoginData(const std::optional<engine::Json>& userInfo, int matchLevel);

}  // namespace game
