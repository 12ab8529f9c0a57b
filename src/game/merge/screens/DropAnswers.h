#pragma once

#include "game/merge/board/Results.h"

namespace game {

/// What becomes of a thing that was dropped, and what the player hears and reads of it.
struct DropAnswer {
  enum class Way { Back, Stays, Gone };

  DropResult::What what;
  Way way;
  int sound = 0;  ///< silent where what comes is heard itself
  const char* text = nullptr;
};
const DropAnswer& AnswerTo(DropResult::What what);

}  // namespace game
