#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/text/Guid.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/player/rewards/RewardDialogItemData.h"
#include "game/shop/StoreSource.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/GemsAbove.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

struct DRMergePurchaseItem;

/// Helps a player who is short of something. At the counter his gems stay bright above it, for they may pay.
class RefillDialog : public BaseDialog {
  PARTS((GemsAbove, ValueArea), (engine::SceneObject, ClickMask))
  CLICKS(CloseButton)

 public:
  /// What it is opened with. The records hear all of it.
  struct Data {
    StoreSource source = StoreSource::Other;
    int is_drainage_open = 0;  ///< 1: the wheel or a pack may be offered too
    std::string source_box_id;
    std::string unique_id = engine::NewGuid();
    std::string page_type;
  };

  virtual void CloseButton() { Close(true); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  const Data& Opening() const { return *opening_; }
  /// Shows prices and waits as they are; they change while it is open.
  virtual void Refresh() {}

  /// After so many purchases this dialog refuses the small offers.
  static bool UsedUp(const DRMergePurchaseItem& row);
  static RewardList Goods(const DRMergePurchaseItem& row, const std::string& exParam);
  /// A film pays. The goods come from that card, also when the dialog has gone by then. `told` hears whether they do.
  void WatchFor(const DRMergePurchaseItem& row, const char* placement, const RewardList& goods,
                engine::SceneObject& card, std::function<void(bool paid)> told);
  static void Tell(const DRMergePurchaseItem& row, TLog::StorePayType paid, const std::string& price,
                   StoreSource source, const std::string& problem = "");

 private:
  std::shared_ptr<Data> opening_ = std::make_shared<Data>();
};

}  // namespace game
