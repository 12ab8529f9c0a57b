#pragma once

#include <string>

#include "engine/ui/layout/Binding.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/data/rows/ShopRows.h"

namespace game {

/// A button that offers one pack while it is on sale, and sometimes opens it by itself.
class CommonPackerEntry : public engine::Component {
 public:
  /// `isMainShow`: it has a picture to be shown with. Others only open by themselves.
  void Init(const DRMergePurchaseItem& row, bool isMainShow, TLog::StoreShowSourceFrom openFrom);

  const std::string& ProductKey() const { return row_->ProductKey; }
  int Priority() const { return row_->PackPriority; }
  bool IsMainShow() const { return isMainShow_; }

  void RefreshButton();

  // By itself. They answer whether the pack came up

  /// Its time has come.
  bool CheckFirstOpen();
  bool ShowGiftPackerPopDialogWhenBackFormMerge();
  bool ShowPopDialogOnNoEnergyOrDiamond();

 private:
  const DRMergePurchaseItem* row_ = nullptr;
  bool isMainShow_ = false;
  TLog::StoreShowSourceFrom openFrom_{};
};

}  // namespace game
