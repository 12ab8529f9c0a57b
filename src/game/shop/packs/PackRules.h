#pragma once

namespace game {

struct DRMergePurchaseItem;

/// Rules for some packs that the table can't express. All other packs are always allowed.
namespace PackRules {

/// Whether the pack's time may begin for this player.
bool MayOpen(const DRMergePurchaseItem& row);
/// Whether the pack is sold to this player while it is open.
bool MaySell(const DRMergePurchaseItem& row);
/// Whether buttons on the pages may offer the pack today. The store offers it anyway.
bool MayShowOnPages(const DRMergePurchaseItem& row);

}  // namespace PackRules
}  // namespace game
