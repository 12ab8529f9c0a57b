#include "game/tasks/dialog/TaskDialog.h"

#include "game/core/StandIn.h"

namespace game {

void TaskDialog::Open(std::string) {
  StandIn();
}

}  // namespace game
