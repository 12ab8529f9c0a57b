/*
 * Turns the data of one treasure box into its page: level, uses left, chain, and possible contents
 * with their chances. The box id must have both an item row and a box row, since Show dereferences
 * them unchecked.
 */
#include "game/merge/collection/TreasureBoxView.h"

#include "engine/base/text/Numbers.h"
#include "game/core/LocalText.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"
#include "game/merge/collection/CollectionManager.h"

namespace game {
namespace {

std::vector<std::string> Chances(const DRMergeItem& box) {
  std::vector<std::string> words;
  for (double chance : Boxes::GetProbabilityByTreasureBox(box.ItemType, box.Level)) {
    words.push_back(engine::ToText(chance) + "%");
  }
  return words;
}

}  // namespace

void TreasureBoxView::Show(const CollectionInfoData& box) {
  constexpr auto kLevel = "60105", kUsesLeft = "66028";
  const DRMergeItem& row = *ItemConfig::GetMergeItem(box.Id);
  TreasureBoxLevel->SetText(LocalText(kLevel, CollectionManager::Instance().GetIndexInItemsLink(box.Id) + 1));
  // ItemLife counts uses already spent: a life of 10 with an ItemLife of 3 shows 7.
  ChessCount->SetText(LocalText(kUsesLeft, BoxConfig::GetBoxLife(*BoxConfig::GetMergeBox(box.Id)) - box.ItemLife));
  TreasureBoxContent->Show(box.Id);
  const bool isOwn = !box.TreasureBox.empty();
  // Contents stored with the box take precedence over the pool for its type and level. Items and
  // chances are paired by position, so both lists must keep their order.
  TreasureItemContent->ShowItems(isOwn ? box.TreasureBox : Boxes::DefineAndGetTreasureBoxPool(row.ItemType, row.Level),
                                 Chances(row));
}

}  // namespace game
