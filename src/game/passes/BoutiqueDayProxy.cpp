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

int64_t BoutiqueDayProxy::GetCountDown() {
  StandIn();
  return 0;
}

BoutiqueDayProxy::Progress BoutiqueDayProxy::GetBoutiqueDayProgress() {
  StandIn();
  return {};
}

bool BoutiqueDayProxy::CanClaim() {
  StandIn();
  return false;
}

}  // namespace game
