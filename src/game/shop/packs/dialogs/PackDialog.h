#pragma once

#include <memory>
#include <string>

#include "engine/ui/graphics/Image.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/shop/store/packs/SpecialOfferProductHelper.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// What the dialogs of packs are opened with.
struct PackDialogData {
  std::string Key;  ///< of the product
  TLog::StoreShowSourceFrom OpenFrom = TLog::StoreShowSourceFrom::None;
  bool isOnShow = false;  ///< not for sale: somebody looks at the dialog itself
};

/// Sells one pack, and is gone when the pack is. The packs differ in their layouts and in one table.
class PackDialog : public BaseDialog {
  PARTS((SpecialOfferProductHelper, Panel), (engine::Image, PackBigPic))

 public:
  /// The page that sells this pack.
  static int FormOf(const DRMergePurchaseItem& row);
  /// For the records: 4 for a tap on its button, 5 when it came by itself.
  static void TellOpened(const DRMergePurchaseItem& row, int why, TLog::StoreShowSourceFrom openFrom);
  static engine::Value Sample();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  bool IsThere() const;
  void OnPurchase(engine::Args&) { Refresh(); }
  void Refresh();
  void Buy();

  std::shared_ptr<PackDialogData> data_;
  const DRMergePurchaseItem* row_ = nullptr;
};

}  // namespace game
