#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/merge/board/records/MergeModel.h"

/// What a gesture did. The records have it already, and what was earned is paid: screens only show it.
namespace game {

struct DropResult {
  enum class What {
    Back,     ///< it stays in its cell
    Moved,    ///< onto a free cell
    Swapped,  ///< with the thing that lay there
    Merged,   ///< both are gone, and `merged` lies in the target's cell
    Loaded,   ///< into a processor
    Cut,      ///< both are gone, and two smaller ones lie in `pieces`
    Woken,    ///< the tool is gone, and the box rests no more

    // It stays in its cell, and the player should learn why
    TooSmall,      ///< to be cut
    NothingRests,  ///< that could be woken
  };
  What what = What::Back;
  ItemRecord merged;
  std::vector<MergeItemModel*> opened;  ///< cells that the merge unlocked; their grey things appear now
  MergeItemModel* extra = nullptr;      ///< where something lies that the merge brought besides: mostly a bubble
  std::array<MergeItemModel*, 2> pieces{};
  bool ballDidNotMerge = false;  ///< a magic ball changed places: the player should learn what it is for
};

struct TapResult {
  enum class What {
    Nothing,
    Made,        ///< a box gave `item`, which lies in `cell`
    RestBegins,  ///< a new magic hat or treasure box opens later
    StillRests,  ///< the box gives nothing yet
    NoEnergy,    ///< help the player to some
    NoCell,      ///< the board is full
    Collected,   ///< `amount` of a currency is paid, without a word to the counters: let a Flight tell them
    Stored,      ///< a finished tool went into the special storage
    Fed,         ///< somebody ate it
    AsksFirst,   ///< `item` works at once and is gone: does the player mean it?
    Used,        ///< he did
    Offers,      ///< `item` becomes what the player chooses
  };
  What what = What::Nothing;
  ItemRecord item;  ///< what came or went
  MergeItemModel* cell = nullptr;
  int energy = 0;  ///< what it cost
  int amount = 0;
  std::vector<std::string> drops;  ///< config ids of things that events let fall besides
  bool isInOrder = false;          ///< the box helped an order
  bool rests = false;              ///< the box rests from now on
  bool bursts = false;             ///< the box gave its last thing and is gone
};

}  // namespace game
