/*
 * Answers false to every caller, so none takes the automatic-test path.
 */
#include "game/debug/DebugDialog.h"

#include "game/core/StandIn.h"

namespace game {

bool DebugDialog::UITesting() {
  StandIn();
  return false;
}

}  // namespace game
