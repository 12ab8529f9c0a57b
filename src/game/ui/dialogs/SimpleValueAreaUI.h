#pragma once

#include "game/ui/UGuiForm.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// One counter over a screen that has none of its own.
class SimpleValueAreaUI : public UGuiForm {
  PARTS((DiamondCurrentCell, DiamondCurrentCell_), (CoinCurrentCell, CoinCurrentCell_))

 public:
  /// What the form is opened with.
  enum class ShowCellType { None, Diamond, Coin };
  static engine::Value Sample() { return ShowCellType::Diamond; }

  void OnOpen(const engine::Value& userData) override;
  void ShowDiamondCurrentCell() { Show(ShowCellType::Diamond); }
  void ShowCoinCurrentCell() { Show(ShowCellType::Coin); }
  void HideAll() { Show(ShowCellType::None); }

 private:
  void Show(ShowCellType type);
};

}  // namespace game
