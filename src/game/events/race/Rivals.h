#pragma once

#include <cstdint>

namespace game {

struct DRMergeCoinAI;

/// How the four rival shops earn their coins. In the first minutes of a race they keep pace with the player; later they
/// earn on their own and let the player lead.
namespace Rivals {

/// What a rival earns next, and when.
struct CoinMatchAiCoinData {
  int seconds = 0;   ///< time to wait; 0 if the rival earns nothing
  int coins = 0;     ///< minimum
  int ofPlayer = 0;  ///< percent of what the player earned in that time, if that was more than `coins`
  float waited = 0;  ///< seconds waited so far

  /// Returns what the rival earns when the player has earned `playersCoins` in that time.
  int ResponseTo(int playersCoins) const;
};

/// Returns the table row by which `rival` plays in `round`. Rivals get better from round to round.
const DRMergeCoinAI* GetAiConfigData(int rival, int round);
CoinMatchAiCoinData NextGain(const DRMergeCoinAI& row, bool isFirstPhase);
/// Whether a rival goes on earning. If not behind the player, a rival does so only by chance.
bool Competes(const DRMergeCoinAI& row, int coins, int playersCoins);
/// Returns what a rival earns in `seconds` while the game is closed.
int EarnedIn(const DRMergeCoinAI& row, bool isFirstPhase, int64_t seconds);

}  // namespace Rivals
}  // namespace game
