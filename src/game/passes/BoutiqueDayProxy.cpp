#include "game/passes/BoutiqueDayProxy.h"

#include "game/core/StandIn.h"

namespace game {

bool BoutiqueDayProxy::HasStarted() {
  StandIn();
  return false;
}

void BoutiqueDayProxy::AddTicket(int) {
  StandIn();
}

}  // namespace game
