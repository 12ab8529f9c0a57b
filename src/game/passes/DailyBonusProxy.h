#pragma once

/// A present for each day on which the player comes.
namespace game::DailyBonusProxy {

/// The merge level from which on there are any.
inline constexpr int OpenLevel = 5;
/// Today's was not taken yet.
bool IsNewDay();

}  // namespace game::DailyBonusProxy
