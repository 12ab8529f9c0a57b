#pragma once

namespace game {

struct DRMergePurchaseItem;

/// A pack in several sizes, of which the player is offered one at a time: the smallest first, then a size that suits
/// earlier purchases. Players who are expected to pay have a pack of their own.
namespace CommonPacks {

bool IsCommonPack(const DRMergePurchaseItem& row);
/// Whether the player has bought this size as often as it is sold at a time.
bool HasAll(const DRMergePurchaseItem& row);
/// Returns the size on offer, or nullptr if there is none for this player.
const DRMergePurchaseItem* Offered();

}  // namespace CommonPacks
}  // namespace game
