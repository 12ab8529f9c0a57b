#pragma once

#include <optional>

#include "game/merge/board/bar/Selling.h"
#include "game/merge/bubbles/CooldownHold.h"
#include "game/merge/screens/MergeUI.h"
#include "game/merge/screens/bar/MergeMessagePanel.h"
#include "game/merge/screens/bar/MergeStorageButton.h"
#include "game/merge/tools/PackerUI.h"

namespace game {

/// The bar below the board. It describes the selected item and has buttons for what the player can do with it.
class MergeBottomUI : public engine::Component {
  PARTS((MergeMessagePanel, MessagePanel), (engine::SceneObject, EmptyMessagePanel), (engine::SceneObject, EmptyHint),
        (PackerUI, PackerPanel), (MergeStorageButton, StorageButton), (engine::SceneObject, RevertButton),
        (engine::SceneObject, DiamondButton), (engine::SceneObject, AdButton), (engine::SceneObject, StampButton),
        (engine::SceneObject, FreeButton), (engine::SceneObject, DebugDeleteBtn))
  CLICKS(SellItem, RevertSell, StopItemCDByDiamond, StopItemCDByAd, OnClickStamp, StopItemCDFree, ClickOpenButton,
         ClickInfoButton, DebugDeleteMergeItem)

 public:
  void SetBoard(MergeUI& board);
  void SetFinger(MergeGuideFinger& finger) { PackerPanel->SetFinger(finger); }

  // The guide about ending a cooldown or opening a bubble

  /// Returns the selected item if it is cooling down or in a bubble, or else nullptr.
  ItemRecord GetCDItem() const;
  /// Makes this free for once. No time runs until the player has done it.
  void StartCDGuide();
  void EndCDGuide();
  /// Sent when the player has done it.
  engine::Signal<> Freed;

  /// Hides the sentence that the bar shows while nothing is selected, for a guide whose hole would cut it in half.
  void ShowEmptyHint(bool show) { EmptyHint->SetActive(show); }

  /// Returns whether the player could pay for a task when coins or the board last changed.
  bool IsTaskFinished() const { return isTaskFinished_; }

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

  // Buttons for the selected item

  void SellItem();
  void RevertSell();
  void StopItemCDByDiamond();
  void StopItemCDByAd();
  /// Bursts the bubble and gives up its item.
  void OnClickStamp();
  void StopItemCDFree();
  void ClickOpenButton();
  void ClickInfoButton();

  // For testers: removes any item

  void UpdateDebugDeleteBtn();
  void DebugDeleteMergeItem();

 private:
  void DisplayMergeItemInfo(Board::Cell* cell);
  void UpdateMergeItemInfo();

  void CheckTaskGuide(engine::Args&);

  engine::Ref<MergeUI> board_;
  Board::Cell* cell_ = nullptr;
  std::optional<SoldItem> sold_;
  engine::Ref<MergeItem> sale_;  ///< the sold item on its way to the coins
  std::optional<CooldownHold> guideHold_;
  bool isTaskFinished_ = false;
};

}  // namespace game
