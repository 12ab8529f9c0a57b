#pragma once

#include <array>
#include <vector>

#include "engine/ui/graphics/Label.h"
#include "game/match/dialogs/LevelDialogs.h"
#include "game/match/prizes/HardRewardCard.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// Opens after a very hard level. Three cards are shown, turned over and shuffled. The first one that a player ever
/// picks is free, and every other one costs an ad.
class HardLevelRewardDialog : public BaseDialog {
  PARTS((engine::Label, descText), (engine::Label, chooseToOpenText), (engine::Label, coinNumText),
        (HardRewardCard, card1), (HardRewardCard, card2), (HardRewardCard, card3), (engine::SceneObject, posL),
        (engine::SceneObject, posM), (engine::SceneObject, posR), (engine::SceneObject, posLB),
        (engine::SceneObject, posRB), (CoinCurrentCell, coinCellIcon), (DiamondCurrentCell, diamondCellIcon))
  CLICKS(OnCloseClick)

 public:
  void OnCloseClick();
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  using Cards = std::array<HardRewardCard*, 3>;
  struct Prize {
    HardRewardCard::Type type = HardRewardCard::Type::Coin;
    int num = 0;
  };
  Cards All() const { return {card1.Get(), card2.Get(), card3.Get()}; }
  engine::Routine Reveal();
  engine::Routine ShuffleCards();
  void EnableCards();
  void OnCardClick(HardRewardCard& card);
  void OpenFree(HardRewardCard& card);
  void OpenForAd(HardRewardCard& card);
  /// Opens the card and gives its prize.
  void OpenCard(HardRewardCard& card, bool afterAd);
  static Flight Give(const Prize& prize, bool afterAd);
  /// Draws one of the prizes that are left, and returns its index.
  int Draw() const;

  HardLevelRewardData data_;
  std::vector<Prize> choices_;  ///< what the closed cards still have
};

/// Opens after a hard level, and shows how its coins fly home.
class HardLevelSimpleRewardDialog : public BaseDialog {
  PARTS((engine::SceneObject, Mask_), (engine::SceneObject, Panel_), (engine::SceneObject, CoinImg),
        (engine::Label, CoinNumHint), (engine::Label, CoinNum), (CoinCurrentCell, CoinCell))
  CLICKS(OnGetBtnClick)

 public:
  /// Gives the coins when the level is won, so that they can't get lost if the game is killed.
  static Flight Pay(int level);
  void OnGetBtnClick() { Close(); }
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;
  engine::Routine Vanish() override;

 private:
  HardLevelRewardData data_;
};

}  // namespace game
