#include "game/merge/screens/ShowMerge.h"

#include <algorithm>

#include "game/data/SoundExtension.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/screens/MergeUI.h"

namespace game {
namespace {

int MergeSound(int level) {
  constexpr int kFirst = 2021, kSounds = 5;
  return kFirst + std::clamp(level, 1, kSounds) - 1;
}

/// Those beside it make room for a moment.
void PushNeighbours(const MergeUI& screen, const MergeItemModel& cell) {
  constexpr struct { int x, y; } kBeside[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};
  for (const auto& side : kBeside) {
    const MergeItemModel* beside = screen.TheBoard().FindMergeSlot(cell.x + side.x, cell.y + side.y);
    MergeItem* item = beside ? screen.ItemOn(*beside) : nullptr;
    if (item) item->GiveWay({static_cast<float>(side.x), static_cast<float>(-side.y)});
  }
}

}  // namespace

void ShowMerge(const MergeUI& screen, const MergeItemModel& cell) {
  constexpr int kGrand = 6;
  const MergeItemStatusModel& merged = *cell.itemStatus;
  const engine::SceneObject& slot = screen.SlotOf(cell);
  screen.PlayEffect(slot, "crumbs", "item/" + ItemConfig::ConfigIdOf(merged));
  screen.PlayEffect(slot, "ItemMerge");
  screen.PlayEffect(slot, "ring");
  if (merged.itemLevel >= kGrand) {
    screen.PlayEffect(slot, "grand");
    screen.Nudge();
  }
  PushNeighbours(screen, cell);
  SoundExtension::PlaySound(MergeSound(merged.itemLevel - 1));
}

}  // namespace game
