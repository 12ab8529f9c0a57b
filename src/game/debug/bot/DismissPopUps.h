#pragma once

namespace game {

/// Closes the pop-ups that come up during tasks and at the counter.
void CloseInterferingForms();
/// Collects rewards and closes whatever else is in the bot's way.
void DismissPopUps();

}  // namespace game
