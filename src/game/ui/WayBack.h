#pragma once

namespace game::WayBack {

/// The player's key for going back: taps the uppermost "CloseBtn" that a finger could reach, and where nothing is
/// open the "ExitBtn" of the page. A form without one stays, and with it all that lies beneath.
void Go();

}  // namespace game::WayBack
