/*
 * Only logs the gift's count and id for the AddOrderReward slot; nothing is kept.
 */
#include "game/player/PlayerHooks.h"

#include "engine/base/run/Log.h"

namespace game {

void PlayerHooks::LoseItem(const ItemGift& gift) {
  engine::Log::Error("Nothing is ready to take " + engine::ToText(gift.count) + " of " + gift.configId +
                     " for the board");
}

}  // namespace game
