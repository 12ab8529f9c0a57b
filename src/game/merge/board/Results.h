#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/merge/board/records/MergeModel.h"

/// The results of gestures. The records are updated and rewards are paid by then, so screens only display them.
namespace game {

struct DropResult {
  enum class What {
    Back,         ///< the item stays in its cell
    Moved,        ///< the item moved to a free cell
    Swapped,      ///< the two items changed places
    Merged,       ///< both items are gone, and `merged` lies in the target's cell
    Loaded,       ///< the item went into a processor
    Cut,          ///< both items are gone, and `pieces` has the cells of the two smaller ones
    Accelerated,  ///< the accelerator is gone, and the box's cooldown is over

    // The item stays in its cell, and the player should learn why
    TooSmall,    ///< the target is too small to be cut
    NoCooldown,  ///< the target has no cooldown to end
  };
  What what = What::Back;
  ItemRecord merged;
  std::vector<MergeItemModel*> opened;  ///< cells that the merge unlocked, whose grey items appear now
  MergeItemModel* extra = nullptr;      ///< the cell of an extra item that came with the merge, usually a bubble
  std::array<MergeItemModel*, 2> pieces{};
  bool endsCooldown = false;     ///< one of the merged boxes was cooling down
  bool ballDidNotMerge = false;  ///< a magic ball only changed places: explain to the player what it is for
};

struct TapResult {
  enum class What {
    Nothing,
    Made,               ///< a box gave `item`, which lies in `cell`
    CooldownStarted,    ///< a new magic hat or treasure box opens after a cooldown
    CoolingDown,        ///< the box is still cooling down
    NoEnergy,           ///< offer the player more energy
    NoCell,             ///< the board is full
    Collected,          ///< `amount` of a currency was paid without updating the counters; a Flight does that
    Stored,             ///< a finished tool went into the special storage
    Fed,                ///< the character beside the board ate the item
    NeedsConfirmation,  ///< using `item` consumes it at once: ask the player to confirm
    Offers,             ///< the player chooses what `item` becomes
  };
  What what = What::Nothing;
  ItemRecord item;  ///< the item that came or went
  MergeItemModel* cell = nullptr;
  int energy = 0;  ///< the energy spent
  int amount = 0;
  std::vector<std::string> drops;  ///< config ids of event items that dropped as well
  bool isDrawn = true;             ///< false if something had decided in advance what the box gives
  bool isInOrder = false;          ///< the box gave something that helps an order
  bool coolsDown = false;          ///< the box is cooling down from now on
  bool bursts = false;             ///< the box gave its last item and is gone
};

}  // namespace game
