#pragma once

namespace game {

struct DRMergePurchaseItem;

/// A pack in several sizes, of which the player is offered one at a time: the smallest first, then what goes well with
/// what he has bought before. People who came to pay have a pack of their own.
namespace CommonPacks {

bool IsCommonPack(const DRMergePurchaseItem& row);
/// The player has bought that size as often as it is sold at a time.
bool HasAll(const DRMergePurchaseItem& row);
/// None while there is nothing for this player.
const DRMergePurchaseItem* Offered();

}  // namespace CommonPacks
}  // namespace game
