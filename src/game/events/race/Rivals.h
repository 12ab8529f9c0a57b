#pragma once

#include <cstdint>

namespace game {

struct DRMergeCoinAI;

/// How the four other shops earn their coins. In the first minutes of a race they answer whatever the player earns, to
/// keep him company; later they go their own way and let him lead.
namespace Rivals {

/// What one of them earns next, and when.
struct Gain {
  int seconds = 0;   ///< 0 for nothing
  int coins = 0;     ///< at least
  int ofPlayer = 0;  ///< percent of what the player earned meanwhile, if that was more
  float waited = 0;  ///< seconds

  int Answer(int playersCoins) const;
};

/// The row by which a rival plays in that round: they get better.
const DRMergeCoinAI* RowOf(int rival, int round);
Gain NextGain(const DRMergeCoinAI& row, bool isFirstPhase);
/// Whether one who is not behind goes on all the same.
bool Competes(const DRMergeCoinAI& row, int coins, int playersCoins);
/// What he earns in so many seconds that nobody saw.
int EarnedIn(const DRMergeCoinAI& row, bool isFirstPhase, int64_t seconds);

}  // namespace Rivals
}  // namespace game
