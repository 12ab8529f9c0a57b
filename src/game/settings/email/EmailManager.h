#pragma once

/// Remembers whether the player has left an e-mail address for news of new chapters.
namespace game::EmailManager {

bool IsSubmit();
void Submited();

/// Tells the server the languages of the game and of the device. Called once in each run.
void RequestAsyncClientInfo();

}  // namespace game::EmailManager
