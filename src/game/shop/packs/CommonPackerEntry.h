#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/data/rows/ShopRows.h"

namespace game {

/// A button that offers one pack and shows how long it is on sale.
class CommonPackerEntry : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Label))

 public:
  void OnCreated() override;
  void Offer(const DRMergePurchaseItem& pack, TLog::StoreShowSourceFrom openFrom);

 private:
  void ClickPack();

  const DRMergePurchaseItem* pack_ = nullptr;
  TLog::StoreShowSourceFrom openFrom_{};
};

}  // namespace game
