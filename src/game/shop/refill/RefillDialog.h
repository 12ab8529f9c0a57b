#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/text/Guid.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/player/rewards/Reward.h"
#include "game/shop/StoreSource.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/GemsAbove.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

struct DRMergePurchaseItem;

/// Base of the dialogs that help a player who is short of energy or gems. At home, both counters stay visible above it;
/// at the counter only the gems, if they may pay.
class RefillDialog : public BaseDialog {
  PARTS((engine::Optional<GemsAbove>, ValueArea), (engine::SceneObject, ClickMask))
  CLICKS(CloseButton)

 public:
  /// Passed when the dialog opens. Analytics records all of it.
  struct Data {
    StoreSource source = StoreSource::Other;
    int is_drainage_open = 0;  ///< 1 if the wheel or a pack may be offered too
    std::string source_box_id;
    std::string unique_id = engine::NewGuid();
    std::string page_type;
  };

  virtual void CloseButton() { Close(true); }
  /// Offers a pack with energy to a player at the counter.
  static void CheckOpenPacker();
  void OnDepthChanged(int groupDepth, int depthInGroup) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  const Data& Opening() const { return *opening_; }
  /// Updates the prices and waiting times, which change while the dialog is open.
  virtual void Refresh() {}

  /// Whether the player has bought a small offer so often that this dialog no longer sells it.
  static bool IsSoldOut(const DRMergePurchaseItem& row);
  static RewardList Goods(const DRMergePurchaseItem& row, const std::string& exParam);
  /// Shows an ad that pays for `goods`, even if the dialog has closed by then. `report` records whether it has paid.
  void WatchAdFor(const DRMergePurchaseItem& row, const char* placement, const RewardList& goods,
                  std::function<void(bool paid)> report);
  /// Records a purchase. Call this before the goods are granted, because analytics records what the player had until
  /// then.
  static void Report(const DRMergePurchaseItem& row, TLog::StorePayType paid, const std::string& price,
                     StoreSource source, const std::string& problem = "");

 private:
  std::shared_ptr<Data> opening_ = std::make_shared<Data>();
};

}  // namespace game
