#pragma once

namespace game {

struct ItemGift;

/// How things that were bought, earned or given come to the player while nothing holds them back beside the orders.
namespace Deliveries {

/// From now on the player's rewards take this way.
void Begin();

/// Onto the board, near its top; with no cell free into the drawer. That takes them even when it is full, for they are
/// paid already: nothing else fits in until there is room again.
void Deliver(const ItemGift& gift);

}  // namespace Deliveries
}  // namespace game
