#pragma once

#include <string>

#include "game/merge/collection/CollectionInfoData.h"
#include "game/merge/collection/ItemChain.h"
#include "game/merge/collection/ItemListCard.h"
#include "game/merge/collection/TreasureBoxView.h"
#include "game/ui/BaseDialog.h"

namespace game {

struct DRMergeCollection;
struct DRMergeItem;

/// The page about one item, opened with CollectionInfoData. It has four groups, of which one is shown: for usual items
/// their chain, with today's shop offers, where they come from and what they give; for treasure boxes, magic hats and
/// the other special boxes something else.
class CollectionInfoDialog : public BaseDialog {
  PARTS((engine::SceneObject, Panel), (engine::SceneObject, Body), (engine::Image, TitleRibbon), (engine::Label, Title),
        (engine::SceneObject, NormalCon), (engine::SceneObject, Top), (engine::Label, Level), (ItemChain, Content),
        (engine::Label, InfoContent), (engine::SceneObject, Shop), (engine::SceneObject, Source),
        (engine::Image, SourceIcon), (engine::Button, SourceTip), (engine::Label, SourceName), (ItemListCard, Gives),
        (ItemListCard, NextLevel), (engine::SceneObject, Forbbin), (engine::SceneObject, InfoCon),
        (engine::Image, InfoImage), (engine::Label, InfoTitle), (engine::Label, InfoMes),
        (engine::SceneObject, MagicalHat), (engine::Image, MagicalHatImage), (ItemChain, MagicalHatContent),
        (TreasureBoxView, TreasureBox))
  CLICKS(GoToShop)

 public:
  static engine::Value Sample();

  void OnCreated() override;
  void OnOpen(const engine::Value& userData) override;
  /// Updates the offers, because a store above the page may have sold some.
  void OnReveal() override { ShowOffers(); }
  void GoToShop();

  // For guides

  /// Makes one piece of this item free while the page is open. Returns its cell in the chain, or nullptr if the item is
  /// not on sale.
  engine::SceneObject* OfferPresent(const std::string& itemId);
  /// Returns whether the free item has yet to be taken.
  bool HasPresent() const { return !present_.empty(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void Show(const CollectionInfoData& data);
  void ShowTitle(const std::string& title);
  void ShowNormal(const DRMergeCollection& row, const DRMergeItem& item);
  void ShowInfo(const DRMergeItem& item);
  void ShowMagicalHat();
  /// Shows the chain with the offers of today, if the item has one.
  void ShowOffers();
  void Buy(IconGoodsPart& cell);
  void ShowSource(const DRMergeCollection& row);
  void ShowGiven(const DRMergeCollection& row, const DRMergeItem& item);
  void FitPanel();
  void Report() const;
  void OnOffersChanged() {
    if (Object().ActiveInTree()) ShowOffers();
  }

  CollectionInfoData data_;
  std::string present_;  ///< config id of the free item, or ""
  float frame_ = 0;      ///< height of the panel without its body
};

}  // namespace game
