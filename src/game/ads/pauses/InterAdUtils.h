#pragma once

/// When an ad may fill a pause: not too early in the game, not too often, and never for those who have paid, unless the
/// server says otherwise.
namespace game::InterAdUtils {

/// An ad may be shown now.
bool CouldShowAd();
/// One may be looked for: it need not wait until the last one is long enough ago.
bool CouldRequestAd();
/// Counts it.
void OnInterAdShown();

/// Asks the server for its rules, once in each run and only when they could matter soon.
void CheckInterAdConfig(int level, int chapter);
/// The player goes on to that level.
void Show3MatchLevelSuccessAd(int level, int chapter);

}  // namespace game::InterAdUtils
