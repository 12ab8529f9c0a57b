#include "game/ui/dialogs/SimpleValueAreaUI.h"

namespace game {

void SimpleValueAreaUI::OnOpen(const engine::Value& userData) {
  Show(userData.Get<ShowCellType>().value_or(ShowCellType::None));
  UGuiForm::OnOpen(userData);
}

void SimpleValueAreaUI::Show(ShowCellType type) {
  DiamondCurrentCell_->Object().SetActive(type == ShowCellType::Diamond);
  CoinCurrentCell_->Object().SetActive(type == ShowCellType::Coin);
}

}  // namespace game
