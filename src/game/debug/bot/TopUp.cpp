#include "game/debug/bot/TopUp.h"

#include "engine/base/text/Numbers.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"

namespace game {

void TopUp::Diamonds() {
  if (User().Model().DiamondCount >= kFewDiamonds) return;
  User().AddDiamond(kFewDiamonds, {.exParam = "auto run merge",
                                   .notify = false,
                                   .scene = DiamondTransferScene::AutoRun,
                                   .OpenFrom = TLog::StoreShowSourceFrom::AutoRun});
}

void TopUp::Items(const DRTaskList& task) {
  auto& board = *ProxyManager::Get<MergeProxy>();
  const TaskTerms::Cost cost = TaskTerms::GetOtherCost(task);
  for (size_t i = 0; i < cost.ids.size(); ++i) {
    const DRMergeItem* row = ItemConfig::Get(cost.ids[i]);
    const int held = MergeStorageManager::Instance().GetSpecialStorageCount(cost.ids[i]);
    for (int missing = row ? engine::ParseOr(cost.counts[i], 0) - held : 0; missing > 0; --missing) {
      board.Model().storedSpecialItems.push_back(
          MakeItem(row->ItemType, row->Level, MergeItemSource::Other, TDGetSourceKey::Other));
    }
  }
  board.Save();
}

}  // namespace game
