#pragma once

#include <cstdint>
#include <string_view>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

/// The part of the bar that describes one item, with buttons for what can be done with it.
class MergeMessagePanel : public engine::Component {
  PARTS((engine::SceneObject, ItemPicture), (engine::Image, ItemIcon), (engine::SceneObject, InfoButton),
        (engine::Label, BottomName), (engine::Label, BottomTip), (engine::Label, OperationTip),
        (engine::Label, OperationName), (engine::SceneObject, CDBg), (engine::Label, CDText), (PriceButton, SellButton),
        (engine::SceneObject, DeleteButton), (engine::SceneObject, RevertButton), (PriceButton, DiamondButton),
        (engine::SceneObject, AdButton), (engine::SceneObject, AdCount), (engine::Label, AdCountText),
        (engine::SceneObject, StampButton), (engine::SceneObject, FreeButton), (engine::SceneObject, OpenButton))

 public:
  void Show(const ItemRecord& item);
  /// Call this when the player has selected another cell. Its buttons react at once; those that appear on their own, in
  /// place of others, ignore taps for a moment.
  void OnSelected() { offered_ = nullptr; }
  /// While set, cooldowns and bubbles can only be ended for free.
  void SetFree(bool free) { free_ = free; }
  /// Shows an item that was sold or thrown away and can be taken back.
  void ShowSold(const ItemRecord& item);

  void OnCreated() override;
  void OnFrame(float seconds) override;

 private:
  void ShowItem(const MergeItemStatusModel& item, const DRMergeItem& row);
  void ShowCooldown();
  /// Returns whether the player may watch an ad for it.
  bool OffersAd(const MergeItemStatusModel& item) const;
  void ShowText(std::string_view text);
  void UpdateStampTrans(bool showAdButton);
  void MakeRoom(bool hasThreeButtons);
  void Offer(engine::SceneObject& button);

  /// The box or bubble whose countdown is shown, or nullptr.
  ItemRecord coolingDown_;
  int64_t shownLeft_ = 0;
  bool free_ = false;
  ItemRecord item_;
  engine::Vec2 nameAlone_;  ///< position of the name if there is no button below the text
  engine::Vec2 operationBesideButtons_;
  float stampBesideAd_ = 0;
  const engine::SceneObject* offered_ = nullptr;  ///< the button last shown for the selected cell
};

}  // namespace game
