#pragma once

#include <vector>

#include "game/analytics/records/Snapshot.h"
#include "game/orders/state/OrderLine.h"
#include "game/orders/state/OrderRecords.h"

/// Converts orders into the form in which analytics reports them.
namespace game::OrderMessages {

using Messages = std::vector<Snapshot::Order>;

Messages Convert(const OrderLine::Rows& orders);
Messages Convert(const std::vector<TinyOrderData>& orders);

}  // namespace game::OrderMessages
