#pragma once

#include <memory>
#include <string>

#include "engine/ui/graphics/Image.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/shop/store/packs/SpecialOfferProductHelper.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Passed when the dialog of a pack opens.
struct PackDialogData {
  enum class Place { DoNotCare, MergeSceneGiftList };

  std::string Key;  ///< key of the product
  TLog::StoreShowSourceFrom OpenFrom = TLog::StoreShowSourceFrom::None;
  Place SourcePlace = Place::DoNotCare;
  bool isSample = false;  ///< nothing is sold: the gallery shows the dialog
};

/// Sells one pack, and closes when the pack goes off sale. The dialogs of packs differ only in their layouts and in one
/// table.
class PackDialog : public BaseDialog {
  PARTS((SpecialOfferProductHelper, Panel), (engine::Image, PackBigPic))

 public:
  /// Returns the form that sells this pack.
  static int FormIdOf(const DRMergePurchaseItem& row);
  /// Records why the dialog opened: 4 for a tap on its button, 5 if it came up by itself.
  static void ReportOpened(const DRMergePurchaseItem& row, int why, TLog::StoreShowSourceFrom openFrom);
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  bool PausesBubbles() const;
  bool IsOnSale() const;
  void OnPurchase(engine::Args&) { Refresh(); }
  void Refresh();
  void Buy();

  std::shared_ptr<PackDialogData> data_;
  const DRMergePurchaseItem* row_ = nullptr;
};

}  // namespace game
