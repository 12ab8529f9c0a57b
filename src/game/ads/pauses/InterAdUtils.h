#pragma once

/// Decides when an ad may fill a pause: not too early in the game, not too often, and never for players who have paid,
/// unless the server says otherwise.
namespace game::InterAdUtils {

/// Whether an ad may be shown now.
bool CouldShowAd();
/// Whether an ad may be loaded. Unlike showing one, this is allowed soon after the last ad.
bool CouldRequestAd();
/// Counts an ad that was shown.
void OnInterAdShown();

/// Asks the server for its rules, once per run and only when the player is close to the first ad.
void CheckInterAdConfig(int level, int chapter);
/// Shows an ad, if allowed, after the player has won a three-match level and goes on to `level`.
void Show3MatchLevelSuccessAd(int level, int chapter);

}  // namespace game::InterAdUtils
