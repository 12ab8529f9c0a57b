#pragma once

#include <optional>

#include "engine/ui/layout/Binding.h"
#include "game/shop/store/MergePurchaseInitData.h"

namespace game {

/// A tab of the store: its modules, one below the other.
class MergePurchaseItemsList : public engine::Component {
  PARTS((engine::SceneObject, ScrollContent))

 public:
  /// Whenever the tab comes to the front: what is for sale may be something else.
  virtual void Load() {}
  /// Every second, and after each purchase.
  virtual void Refresh() = 0;

  void ToTop();
  /// Scrolls only when there is more than it can show; else it answers how high its content is.
  std::optional<float> Settle();
  /// Nothing for a module of the other tab.
  void ScrollToModule(PurchaseModule module);

 protected:
  /// The parent of all modules.
  engine::SceneObject& Content() const { return *ScrollContent; }
  virtual const engine::SceneObject* FindModule(PurchaseModule module) const = 0;
};

}  // namespace game
