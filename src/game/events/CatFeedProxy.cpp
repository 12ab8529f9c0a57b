#include "game/events/CatFeedProxy.h"

#include "game/core/StandIn.h"

namespace game {

void CatFeedProxy::CreateExCatFoodOnOrder(MergeOrderItemData&, bool) {
  StandIn();
}

}  // namespace game
