#pragma once

#include "game/core/testing/TesterValue.h"

/// Whether this is a test build or the device of a tester. Asked anew each time.
namespace game::TestConfig {

/// The build says so.
bool ShowTestButton();
/// The build or the server's white list says so: the debug tools show themselves, and nothing is recorded.
bool IsEnableDebug();
/// What a tester has switched on is never shown to anybody else, also not when his device is given away.
bool Shows(const TesterValue<bool>& numbers);

/// Tasks show their numbers.
inline constexpr TesterValue<bool> IsShowTaskDebugInfo{"IsShowTaskDebugInfo"};
/// Guests show theirs.
inline constexpr TesterValue<bool> IsShowOrderDebugInfo{"IsShowOrderDebugInfo"};

// How often the three-match game lets rows of matches happen
inline constexpr TesterValue<bool> UseInhibitionCombo{"InhibitionCombo_ForTest"};
inline constexpr TesterValue<int> InhibitionComboMoves{"InhibitionCombo_Moves_ForTest", 3};
inline constexpr TesterValue<int> InhibitionComboPercent{"InhibitionCombo_Percent_ForTest", 75};
inline constexpr TesterValue<bool> UsePromoteCombo{"PromoteCombo_ForTest"};
inline constexpr TesterValue<float> PromoteComboWeight{"PromoteCombo_Weight_ForTest", 3};

}  // namespace game::TestConfig

/// The server's white list. Asked once, when the game starts.
namespace game::WhiteListSwitch {

void RequestSwitch();
bool SwitchOpen();

}  // namespace game::WhiteListSwitch
