#pragma once

#include <optional>
#include <vector>

#include "game/merge/board/rules/Hints.h"

namespace game {

struct DRMergeItem;

/// What the guests at the counter wait for, as the bot minds it.
namespace Wishes {

/// What the guests still wait for.
std::vector<const DRMergeItem*> Missing();
/// The kind of box that gives something of it, if possible one that does not rest; 0 for none.
int WantedBox();
/// Somebody waits for that very thing.
bool IsReady(const Board::Cell& cell);
/// Two things that merge: if possible for a guest. What lies ready for somebody stays out of it.
std::optional<Hints::Pair> FindPair();

}  // namespace Wishes
}  // namespace game
