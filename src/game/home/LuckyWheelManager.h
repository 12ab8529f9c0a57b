#pragma once

/// The lucky wheel on the home page.
namespace game::LuckyWheelManager {

/// The player has come far enough for it.
bool IsLuckyWheelEntryShow();
/// He has been there.
bool LuckyWheelIsEnter();

}  // namespace game::LuckyWheelManager
