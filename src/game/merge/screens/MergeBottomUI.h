#pragma once

#include <optional>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "game/merge/board/Selling.h"
#include "game/merge/screens/MergeUI.h"

namespace game {

/// A button that says what it costs.
class PriceButton : public engine::Component {
  PARTS((engine::Label, text_))

 public:
  void Show(int price);
};

/// The bar below the board: it tells what is chosen, and what can be done with it.
class MergeBottomUI : public engine::Component {
  PARTS((engine::SceneObject, MessagePanel), (engine::SceneObject, EmptyMessagePanel), (engine::Image, ItemIcon),
        (engine::SceneObject, InfoButton), (engine::Label, BottomName), (engine::Label, BottomTip),
        (engine::Label, OperationTip), (engine::Label, OperationName), (engine::Label, CDText),
        (PriceButton, SellButton), (engine::SceneObject, DeleteButton), (engine::SceneObject, RevertButton),
        (PriceButton, DiamondButton), (engine::Button, StorageButton), (engine::Label, StorageCount))

 public:
  void SetBoard(MergeUI& board);

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame(float seconds) override;

 private:
  void DisplayMergeItemInfo(Board::Cell* cell);
  void UpdateMergeItemInfo();
  void ShowItem(const MergeItemStatusModel& item);
  void ShowSale(const DRMergeItem& row);
  void ShowRest(const MergeItemStatusModel& item);
  void ShowOffer();
  /// The tip makes room for it.
  void ShowOperation(engine::SceneObject& button, const char* text);
  void CountStorage();
  void OnBoardChanged(engine::Args&) { CountStorage(); }

  void SellItem();
  void RevertSell();
  void StopItemCDByDiamond();
  bool TryPutIntoStorage(Board::Cell& cell, engine::Vec2 pixel);

  engine::Ref<MergeUI> board_;
  Board::Cell* cell_ = nullptr;
  std::optional<SoldItem> offer_;
};

}  // namespace game
