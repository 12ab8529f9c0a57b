/*
 * Starts a login for the tapped button and hides all children once the player is logged in.
 */
#include "game/ui/widgets/LoginButtons.h"

#include "game/player/profile/UserProxy.h"

namespace game {

void LoginButtons::LogIn(LoginEngine::Type type) {
  // The page may be gone when the login ends, hence the Ref.
  const auto hideIfLoggedIn = [buttons = engine::Ref(this)] {
    if (!buttons || !User().IsLoginUser()) return;
    for (int i = 0; i < buttons->Object().ChildCount(); ++i) buttons->Object().Child(i).SetActive(false);
  };
  LoginEngine::Instance().Login(type, static_cast<LoginEngine::Source>(Source), hideIfLoggedIn);
  Clicked();
}

}  // namespace game
