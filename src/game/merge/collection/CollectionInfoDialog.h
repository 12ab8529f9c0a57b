#pragma once

#include <string>

#include "game/merge/collection/CollectionInfoData.h"
#include "game/merge/collection/IconGoodsPart.h"
#include "game/merge/collection/ThingRow.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/GemsAbove.h"

namespace game {

struct DRMergeItem;

/// All about one thing, opened with CollectionInfoData: its chain, with what the shop sells of it today, where it comes
/// from and what it gives. A tap on another thing turns the page to that one.
class CollectionInfoDialog : public BaseDialog {
  PARTS((engine::SceneObject, Panel), (engine::SceneObject, Body), (engine::Image, TitleRibbon), (engine::Label, Title),
        (engine::Image, BigIcon), (engine::Label, Name), (engine::Label, Level), (engine::Label, Description),
        (engine::Label, ChessCount), (engine::SceneObject, Chain), (IconGoodsPart, ChainCell),
        (engine::SceneObject, Shop), (engine::SceneObject, gotoShop), (engine::SceneObject, Source),
        (engine::Image, SourceIcon), (engine::Button, SourceTip), (engine::Label, SourceName), (ThingRow, Gives),
        (ThingRow, NextLevel), (ThingRow, Prizes), (engine::SceneObject, Forbbin), (GemsAbove, ValueArea))
  CLICKS(GoToShop)

 public:
  static engine::Value Sample();

  void OnCreated() override;
  void OnOpen(const engine::Value& userData) override;
  void GoToShop();

  // For guides

  /// One of that thing costs nothing while the page is open. Answers where to tap for it; none when it is not on sale.
  engine::SceneObject* OfferPresent(const std::string& itemId);
  /// Until the player has taken it.
  bool HasPresent() const { return !present_.empty(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void Show(const CollectionInfoData& data);
  void ShowTitle(const std::string& title);
  void ShowThing(const DRMergeItem& item);
  void ShowChain();
  void Buy(IconGoodsPart& cell);
  void ShowSource(const DRMergeItem& item);
  void ShowContents(const DRMergeItem& item);
  void FitPanel();
  void TurnTo(const std::string& itemId);
  void Tell() const;
  void OnOffersRefreshed(engine::Args&) { ShowChain(); }

  CollectionInfoData data_;
  CollectionInfoData opened_;  ///< what the player came for: its own page tells more than that of such things
  std::string present_;        ///< the thing that costs nothing, or none
  float frame_ = 0;            ///< what the panel has above and below its body
  engine::Vec2 cell_;          ///< of the chain, with room for a price
};

}  // namespace game
