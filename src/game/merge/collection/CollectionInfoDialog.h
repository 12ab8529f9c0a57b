#pragma once

#include <string>

#include "game/merge/collection/CollectionInfoData.h"
#include "game/merge/collection/IconGoodsPart.h"
#include "game/merge/collection/ItemListCard.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/GemsAbove.h"

namespace game {

struct DRMergeItem;

/// The page about one item, opened with CollectionInfoData: its chain, with today's shop offers, where the item comes
/// from and what it gives. A tap on another item shows that one instead.
class CollectionInfoDialog : public BaseDialog {
  PARTS((engine::SceneObject, Panel), (engine::SceneObject, Body), (engine::Image, TitleRibbon), (engine::Label, Title),
        (engine::Image, BigIcon), (engine::Label, Name), (engine::Label, Level), (engine::Label, Description),
        (engine::Label, ChessCount), (engine::SceneObject, Chain), (IconGoodsPart, ChainCell),
        (engine::SceneObject, Shop), (engine::SceneObject, gotoShop), (engine::SceneObject, Source),
        (engine::Image, SourceIcon), (engine::Button, SourceTip), (engine::Label, SourceName), (ItemListCard, Gives),
        (ItemListCard, NextLevel), (ItemListCard, Prizes), (engine::SceneObject, Forbbin), (GemsAbove, ValueArea))
  CLICKS(GoToShop)

 public:
  static engine::Value Sample();

  void OnCreated() override;
  void OnOpen(const engine::Value& userData) override;
  /// Updates the offers, because a store above the page may have sold some.
  void OnReveal() override { ShowChain(); }
  void GoToShop();

  // For guides

  /// Makes one piece of this item free while the page is open. Returns the button to tap, or nullptr if the item is not
  /// on sale.
  engine::SceneObject* OfferPresent(const std::string& itemId);
  /// Returns whether the free item has yet to be taken.
  bool HasPresent() const { return !present_.empty(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void Show(const CollectionInfoData& data);
  void ShowTitle(const std::string& title);
  void ShowItem(const DRMergeItem& item);
  void ShowChain();
  void Buy(IconGoodsPart& cell);
  void ShowSource(const DRMergeItem& item);
  void ShowContents(const DRMergeItem& item);
  void FitPanel();
  void TurnTo(const std::string& itemId);
  void Report() const;
  void OnOffersRefreshed(engine::Args&) { ShowChain(); }

  CollectionInfoData data_;
  CollectionInfoData opened_;  ///< what the page was opened with, for when the player returns to that item
  std::string present_;        ///< config id of the free item, or ""
  float frame_ = 0;            ///< height of the panel without its body
  engine::Vec2 cell_;          ///< size of a cell in the chain, including room for a price
};

}  // namespace game
