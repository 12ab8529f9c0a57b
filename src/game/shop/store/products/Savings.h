#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Label.h"
#include "game/data/rows/ShopRows.h"

/// The little sign that praises a product: "Lots of gems".
namespace game::Savings {

/// Hides it where there is nothing to say.
void Show(const DRMergePurchaseItem& row, engine::SceneObject& sign, engine::Label& words);

}  // namespace game::Savings
