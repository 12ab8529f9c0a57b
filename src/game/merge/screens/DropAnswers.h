#pragma once

#include "game/merge/board/Results.h"

namespace game {

class MergeItem;
class MergeUI;

/// How the screen responds to a dropped item: where the item goes, and the sound, message and effect.
struct DropAnswer {
  enum class Way {
    Back,
    Stays,
    Gone,  ///< into the target, which is selected then
    Spent  ///< a tool that was used; nothing is selected then
  };

  DropResult::What what;
  Way way;
  int sound = 0;  ///< 0 if what appears makes its own sound
  const char* text = nullptr;
  /// Plays the effect on the item in the target cell.
  void (*show)(MergeUI& screen, MergeItem& target, const DropResult& result) = nullptr;
};
const DropAnswer& AnswerTo(DropResult::What what);

}  // namespace game
