#pragma once

/// Whether this is a test build or the device of a tester. Asked anew each time.
namespace game::TestConfig {

/// The build says so.
bool ShowTestButton();
/// The build or the server's white list says so: the debug tools show themselves, and nothing is recorded.
bool IsEnableDebug();
/// Testers want more log lines.
bool IsEnableLog();

}  // namespace game::TestConfig

/// The server's white list. Asked once, when the game starts.
namespace game::WhiteListSwitch {

void RequestSwitch();
bool SwitchOpen();

}  // namespace game::WhiteListSwitch
