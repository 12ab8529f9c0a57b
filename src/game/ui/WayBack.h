#pragma once

namespace game::WayBack {

/// The player's key for going back: taps the cross or the "CloseBtn" of whatever lies on top, also when something of a
/// page beneath covers it, and where nothing is open the "ExitBtn" of the page. What can only be collected is
/// collected. A form without any of these stays, and with it all that lies beneath.
void Go();

}  // namespace game::WayBack
