#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/data/rows/ShopRows.h"

namespace game {

/// A button that offers one pack and shows how long it is on sale. It also opens the pack's dialog by itself; for that,
/// packs without a picture have a hidden button.
class CommonPackerEntry : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Label))

 public:
  void OnCreated() override;
  void Init(const std::string& productKey, bool isMainShow, TLog::StoreShowSourceFrom openFrom);
  /// Shows the button while its pack is on sale.
  void RefreshButton();
  void ClickPack();

  // These open the dialog

  /// Begins the pack if its time has come. Returns whether the dialog greets the player. The common pack does so once
  /// in each run of the game.
  bool CheckFirstOpen();
  /// Offers the pack to a player who returns from the counter.
  void ShowGiftPackerPopDialogWhenBackFormMerge();
  /// Offers the pack to a player who is short of energy or gems.
  void ShowPopDialogOnNoEnergyOrDiamond();

  const DRMergePurchaseItem& Pack() const { return *pack_; }
  bool IsMainShow() const { return isMainShow_; }
  /// Returns the product that is sold now: for the common pack, the size on offer. Returns nullptr if there is none.
  const DRMergePurchaseItem* OnSale() const;

 private:
  bool IsCommonPack() const;
  void Open(const DRMergePurchaseItem& sold, int why, TLog::StoreShowSourceFrom openFrom);

  const DRMergePurchaseItem* pack_ = nullptr;
  bool isMainShow_ = false;
  TLog::StoreShowSourceFrom openFrom_{};
};

}  // namespace game
