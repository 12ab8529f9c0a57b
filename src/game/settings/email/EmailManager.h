#pragma once

/// Whether the player has left an address for word of new chapters.
namespace game::EmailManager {

bool IsSubmit();
void Submited();

/// Tells the server the languages of the game and of the machine, once in each run.
void RequestAsyncClientInfo();

}  // namespace game::EmailManager
