#pragma once

/// When the calendar of sign-ins may be offered. The server has it and keeps it switched off, so nobody asks yet.
namespace game::SignInHelper {

/// A film is ready, there was no offer today, and the last present for a film is two minutes old.
bool CheckShouldShow();
/// Counts that it was offered.
void AddShowTimeCount();
/// A present for a film is offered: the calendar must not come right after it.
void RecordShowSignInAndDialyRewardTimeStamp();

}  // namespace game::SignInHelper
