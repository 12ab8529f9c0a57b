#pragma once

namespace game {

struct DRMergePurchaseItem;

/// What the table can't say of some packs. All others may do everything.
namespace PackRules {

/// Its time may begin for this player.
bool MayOpen(const DRMergePurchaseItem& row);
/// It is for this player, as long as it is open.
bool MaySell(const DRMergePurchaseItem& row);
/// Buttons on the pages may offer it today; the store does anyway.
bool MayStandOnPages(const DRMergePurchaseItem& row);

}  // namespace PackRules
}  // namespace game
