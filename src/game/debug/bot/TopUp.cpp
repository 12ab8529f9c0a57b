/*
 * Gives the bot what it needs to continue: diamonds up to a working stock, and the items that a
 * task costs. Diamonds are booked under the AutoRun scene, which tells them apart from other
 * income, while items carry the general source Other.
 */
#include "game/debug/bot/TopUp.h"

#include "engine/base/text/Numbers.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"

namespace game {

void TopUpDiamonds() {
  constexpr int kFew = 1000;
  // The full amount is added, not the difference: 999 diamonds become 1999, while 1000 stay as
  // they are.
  if (User().Model().DiamondCount >= kFew) return;
  User().AddDiamond(kFew, {.exParam = "auto run merge",
                           .notify = false,
                           .scene = DiamondTransferScene::AutoRun,
                           .OpenFrom = TLog::StoreShowSourceFrom::AutoRun});
}

void GrantTaskItems(const DRTaskList& task) {
  const TaskTerms::Cost cost = TaskTerms::GetOtherCost(task);
  if (cost.ids.empty()) return;
  auto& board = *ProxyManager::Get<MergeProxy>();
  for (size_t i = 0; i < cost.ids.size(); ++i) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(cost.ids[i]);
    // A count of "3" stores three separate items. An unknown id or a count that isn't a number
    // gives 0, so nothing is stored. The lists of ids and counts run in parallel.
    for (int left = row ? engine::ParseOr(cost.counts[i], 0) : 0; left > 0; --left) {
      board.Model().storedSpecialItems.push_back(
          MakeItem(row->ItemType, row->Level, MergeItemSource::Other, TDGetSourceKey::Other));
    }
  }
  // One save after the loop covers all the items.
  board.Save();
}

}  // namespace game
