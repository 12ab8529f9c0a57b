#include "game/merge/screens/DropAnswers.h"

#include <algorithm>
#include <iterator>

#include "game/data/SoundExtension.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/merge/screens/MergeUI.h"
#include "game/ui/flights/FrontParticles.h"

namespace game {
namespace {

using Cell = Board::Cell;

// ---- a merge

// Plays one of five sounds that rise with the level. Higher levels share the last one.
void PlayMerge(int level) {
  constexpr int kSounds = 5;
  SoundExtension::PlaySound(BoardSounds::Merge + std::clamp(level, 1, kSounds) - 1);
}

// Makes the neighbouring items move aside for a moment.
void PushNeighbours(const MergeUI& screen, const Cell& cell) {
  constexpr struct { int x, y; } kBeside[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};
  for (const auto& side : kBeside) {
    const Cell* beside = screen.TheBoard().FindMergeSlot(cell.x + side.x, cell.y + side.y);
    MergeItem* item = beside ? screen.GetMergeItemInSlot(*beside) : nullptr;
    if (item) item->GiveWay({static_cast<float>(side.x), static_cast<float>(-side.y)});
  }
}

void PlayCrumbs(const MergeUI& screen, const engine::SceneObject& slot, const MergeItemStatusModel& item) {
  if (const engine::Sprite* picture = GetItemBoardSprite(ItemConfig::GetMergeItem(item))) {
    screen.PlayEffect(slot, "crumbs", picture->Name());
  }
}

void Celebrate(const MergeUI& screen, const Cell& cell) {
  constexpr int kHighLevel = 6;
  const MergeItemStatusModel& merged = *cell.itemStatus;
  engine::SceneObject& slot = screen.SlotOf(cell);
  PlayCrumbs(screen, slot, merged);
  screen.PlayEffect(slot, "ItemMerge");
  screen.PlayEffect(slot, "ring");
  if (merged.itemLevel >= kHighLevel) {
    screen.PlayEffect(slot, "grand");
    screen.Nudge();
  }
  PushNeighbours(screen, cell);
  PlayMerge(merged.itemLevel - 1);
}

void ShowMerged(MergeUI& screen, MergeItem& target, const DropResult& merge) {
  Cell& to = target.CurrentSlot();
  screen.RemoveAndScaleMergeItem(target, screen.PlaceOf(to));
  screen.ShowMerged(to);
  Celebrate(screen, to);
  if (merge.endsCooldown && screen.TheBoard().ServesGuests()) SoundExtension::PlaySound(BoardSounds::Skip);
  if (merge.extra) screen.ShowNewItem(to, *merge.extra);
}

// ---- tools

void ShowLoaded(MergeUI&, MergeItem& processor, const DropResult&) {
  processor.Press();
}

// Replaces the item with its two pieces, one of which lands in the same cell.
void ShowCut(MergeUI& screen, MergeItem& whole, const DropResult& cut) {
  const Cell& from = whole.CurrentSlot();
  PlayCrumbs(screen, screen.SlotOf(from), *whole.Record());
  screen.PlayEffect(screen.SlotOf(from), "BoxExplode");
  screen.RemoveAndScaleMergeItem(whole, screen.PlaceOf(from));
  for (Cell* piece : cut.pieces) screen.ShowNewItem(from, *piece);
}

void ShowAccelerated(MergeUI& screen, MergeItem& target, const DropResult&) {
  target.RunDown([&screen, &target] {
    if (!target.IsBubble()) {
      SoundExtension::PlaySound(BoardSounds::Skip);
      target.PopUp();
    }
    FrontParticles::PlayPropItemAcceleratorVfx(screen.SlotOf(target.CurrentSlot()).Place().World());
    screen.Refresh();
  });
}

using Drop = DropResult::What;
using Way = DropAnswer::Way;

constexpr DropAnswer kDropAnswers[] = {
    {Drop::Back, Way::Back, BoardSounds::Land},
    {Drop::Moved, Way::Stays, BoardSounds::Land},
    {Drop::Swapped, Way::Stays, BoardSounds::Land},
    {.what = Drop::Merged, .way = Way::Gone, .show = ShowMerged},
    {Drop::Loaded, Way::Gone, BoardSounds::Store, nullptr, ShowLoaded},
    {Drop::Cut, Way::Spent, BoardSounds::Burst, nullptr, ShowCut},
    {.what = Drop::Accelerated, .way = Way::Spent, .show = ShowAccelerated},
    {Drop::TooSmall, Way::Back, BoardSounds::NotYet, "66022"},
    {Drop::NoCooldown, Way::Back, BoardSounds::NotYet, "66023"},
};

}  // namespace

const DropAnswer& AnswerTo(Drop what) {
  return *std::find_if(std::begin(kDropAnswers), std::end(kDropAnswers),
                       [=](const auto& one) { return one.what == what; });
}

}  // namespace game
