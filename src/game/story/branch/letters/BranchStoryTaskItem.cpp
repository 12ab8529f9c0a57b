#include "game/story/branch/letters/BranchStoryTaskItem.h"

#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"

namespace game {

void BranchStoryTaskItem::ShowAll(const std::vector<engine::Ref<BranchStoryTaskItem>>& places,
                                  const std::vector<std::string>& needs) {
  for (size_t i = 0; i < places.size(); ++i) {
    const BranchStoryTaskItem& place = *places[i];
    place.Object().SetActive(i < needs.size());
    if (i >= needs.size()) continue;
    place.iconImg->SetSprite(GetItemUISprite(needs[i]));
    place.completeImg->SetActive(MergeOrderProxy::IsNeedItemCollectDone(i, needs));
  }
}

}  // namespace game
