#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/ui/graphics/Image.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/shop/StoreSource.h"
#include "game/shop/store/packs/SpecialOfferProductHelper.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Passed when the dialog of a pack opens.
struct PackDialogData {
  enum class Place { DoNotCare, MergeSceneGiftList };

  std::string Key;  ///< key of the product, for the dialog that sells several
  TLog::StoreShowSourceFrom OpenFrom = TLog::StoreShowSourceFrom::None;
  Place SourcePlace = Place::DoNotCare;
  std::function<void()> closeAction;
  StoreSource source = StoreSource::Other;
  bool isSample = false;  ///< nothing is sold: the gallery shows the dialog
};

/// Sells one pack, and closes when the pack goes off sale. The dialogs of packs differ only in their layouts and in one
/// table.
class PackDialog : public BaseDialog {
  PARTS((SpecialOfferProductHelper, Panel), (engine::Image, PackBigPic))

 public:
  /// Returns the form that sells this pack.
  static int FormIdOf(const DRMergePurchaseItem& row);
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  /// Returns the product that the dialog sells now, or nullptr.
  const DRMergePurchaseItem* FindPack() const;
  void ReportVisit() const;
  bool PausesBubbles() const;
  bool IsOnSale() const;
  void OnPurchase(engine::Args&) { Refresh(); }
  void Refresh();
  void Buy();

  std::shared_ptr<PackDialogData> data_ = std::make_shared<PackDialogData>();
  const DRMergePurchaseItem* row_ = nullptr;
};

}  // namespace game
