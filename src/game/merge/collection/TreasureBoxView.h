#pragma once

#include "game/merge/collection/CollectionInfoData.h"
#include "game/merge/collection/ItemChain.h"
#include "game/merge/collection/ItemListCard.h"

namespace game {

/// What the page about a treasure box shows: its levels, what it may hold with which chances, and how much is left.
class TreasureBoxView : public engine::Component {
  PARTS((engine::Label, TreasureBoxLevel), (engine::Label, ChessCount), (ItemChain, TreasureBoxContent),
        (ItemListCard, TreasureItemContent))

 public:
  void Show(const CollectionInfoData& box);
};

}  // namespace game
