#pragma once

#include "engine/base/links/Signal.h"
#include "engine/ui/layout/Binding.h"
#include "game/player/login/LoginEngine.h"

namespace game {

/// Buttons that log the player in with an account of another service. They disappear once the player is logged in.
/// Today every page keeps them hidden.
class LoginButtons : public engine::Component {
  CLICKS(OnFbLoginButtonClick, OnAppleLoginButtonClick)

 public:
  FIELDS((int, Source))  ///< the page, as a LoginEngine::Source

  engine::Signal<> Clicked;

  void OnFbLoginButtonClick() { LogIn(LoginEngine::Type::Facebook); }
  void OnAppleLoginButtonClick() { LogIn(LoginEngine::Type::Apple); }

 private:
  void LogIn(LoginEngine::Type type);
};

}  // namespace game
