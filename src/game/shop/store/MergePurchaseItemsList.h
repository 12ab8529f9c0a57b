#pragma once

#include <optional>

#include "engine/ui/layout/Binding.h"
#include "game/shop/store/MergePurchaseInitData.h"

namespace game {

/// A tab of the store: its modules, one below the other.
class MergePurchaseItemsList : public engine::Component {
  PARTS((engine::SceneObject, ScrollContent))

 public:
  /// Called whenever the tab comes to the front, because other products may be on sale.
  virtual void Load() {}
  /// Called every second, and after each purchase.
  virtual void Refresh() = 0;

  void ScrollToTop();
  /// Lets the list scroll only if its content doesn't fit. If it fits, returns the height of the content.
  std::optional<float> UpdateScrolling();
  /// Does nothing if the module is on the other tab.
  void ScrollToModule(PurchaseModule module);

 protected:
  /// The parent of all modules.
  engine::SceneObject& Content() const { return *ScrollContent; }
  virtual const engine::SceneObject* FindModule(PurchaseModule module) const = 0;
};

}  // namespace game
