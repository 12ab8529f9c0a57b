#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Label.h"
#include "game/data/rows/ShopRows.h"

/// The small label that praises a product, such as "Lots of gems".
namespace game::ProductBadge {

/// Hides the label if there is nothing to say.
void Show(const DRMergePurchaseItem& row, engine::SceneObject& badge, engine::Label& text);

}  // namespace game::ProductBadge
