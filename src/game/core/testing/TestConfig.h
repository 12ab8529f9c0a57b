#pragma once

#include "game/core/testing/TesterValue.h"

/// Whether this is a test build or a tester's device. Each call checks again.
namespace game::TestConfig {

/// Whether this is a test build.
bool ShowTestButton();
/// Whether this is a test build or the device is on the server's whitelist. Then debug tools are visible, and no
/// analytics are sent.
bool IsEnableDebug();
/// Whether a tester has switched on the long log.
bool IsEnableLog();

/// Shows debug numbers on tasks.
inline constexpr TesterValue<bool> IsShowTaskDebugInfo{"IsShowTaskDebugInfo"};
/// Shows debug numbers on guests.
inline constexpr TesterValue<bool> IsShowOrderDebugInfo{"IsShowOrderDebugInfo"};

// How often the match-three game allows combos
inline constexpr TesterValue<bool> UseInhibitionCombo{"InhibitionCombo_ForTest"};
inline constexpr TesterValue<int> InhibitionComboMoves{"InhibitionCombo_Moves_ForTest", 3};
inline constexpr TesterValue<int> InhibitionComboPercent{"InhibitionCombo_Percent_ForTest", 75};
inline constexpr TesterValue<bool> UsePromoteCombo{"PromoteCombo_ForTest"};
inline constexpr TesterValue<float> PromoteComboWeight{"PromoteCombo_Weight_ForTest", 3};

}  // namespace game::TestConfig

/// The server's whitelist of testers, requested once when the game starts.
namespace game::WhiteListSwitch {

void RequestSwitch();
bool SwitchOpen();

}  // namespace game::WhiteListSwitch
