#pragma once

#include "game/merge/board/Results.h"

namespace game {

class MergeItem;
class MergeUI;

/// What becomes of a thing that was dropped, and what the player hears, reads and sees of it.
struct DropAnswer {
  enum class Way { Back, Stays, Gone };
  /// What becomes something else is gone so quickly.
  static constexpr float kMelts = 0.05f;

  DropResult::What what;
  Way way;
  int sound = 0;  ///< silent where what comes is heard itself
  const char* text = nullptr;
  /// At the thing that lay there.
  void (*show)(MergeUI& screen, MergeItem& target, const DropResult& result) = nullptr;
};
const DropAnswer& AnswerTo(DropResult::What what);

}  // namespace game
