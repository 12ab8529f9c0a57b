#pragma once

#include <optional>

#include "game/merge/board/bar/Selling.h"
#include "game/merge/bubbles/BubbleHold.h"
#include "game/merge/screens/MergeUI.h"
#include "game/merge/screens/bar/MergeMessagePanel.h"
#include "game/merge/screens/bar/MergeStorageButton.h"
#include "game/merge/tools/PackerUI.h"

namespace game {

/// The bar below the board: it tells what is chosen, and does with it what the player wants.
class MergeBottomUI : public engine::Component {
  PARTS((MergeMessagePanel, MessagePanel), (engine::SceneObject, EmptyMessagePanel), (PackerUI, PackerPanel),
        (MergeStorageButton, StorageButton), (engine::SceneObject, RevertButton), (engine::SceneObject, DiamondButton),
        (engine::SceneObject, AdButton), (engine::SceneObject, StampButton), (engine::SceneObject, FreeButton),
        (engine::SceneObject, DebugDeleteBtn))
  CLICKS(SellItem, RevertSell, StopItemCDByDiamond, StopItemCDByAd, OnClickStamp, StopItemCDFree, ClickOpenButton,
         ClickInfoButton, DebugDeleteMergeItem)

 public:
  void SetBoard(MergeUI& board);
  void SetFinger(MergeGuideFinger& finger) { PackerPanel->SetFinger(finger); }

  // The guide that shows how to end a rest or to free a bubble

  /// The chosen thing if it rests or floats; else none.
  ItemRecord GetCDItem() const;
  /// The first time is on the house, and no bubble bursts until then.
  void StartCDGuide();
  void EndCDGuide();
  /// That is done.
  engine::Signal<> Freed;

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

  // What its buttons do with the chosen thing

  void SellItem();
  void RevertSell();
  void StopItemCDByDiamond();
  void StopItemCDByAd();
  /// Gives up the thing in a bubble.
  void OnClickStamp();
  void StopItemCDFree();
  void ClickOpenButton();
  void ClickInfoButton();

  // For testers: any thing can be taken away

  void UpdateDebugDeleteBtn();
  void DebugDeleteMergeItem();

 private:
  void DisplayMergeItemInfo(Board::Cell* cell);
  void UpdateMergeItemInfo();

  void CheckTaskGuide(engine::Args&);

  engine::Ref<MergeUI> board_;
  Board::Cell* cell_ = nullptr;
  std::optional<SoldItem> offer_;
  std::optional<BubbleHold> guided_;
};

}  // namespace game
