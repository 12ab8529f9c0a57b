/*
 * Turns touches on cells into selecting and using items, and runs the boxes that empty themselves.
 * A first tap selects in Click(), and a tap on the selected item goes through Use() to the board's
 * rules, whose result Answer() shows before it refreshes. OnRefreshed() then ends a drag whose
 * item has left its cell, and starts PullFrom() for boxes that are ready. During a guide, guided_
 * limits the cells that react.
 */
#include "game/merge/screens/MergeUI.h"

#include "engine/base/values/Contains.h"
#include "engine/ui/Pointer.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/MergeVibrateManager.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/merge/screens/EndCooldowns.h"
#include "game/merge/screens/TapAnswers.h"

namespace game {
namespace {

using Cell = Board::Cell;

bool EmptiesItself(const MergeItemStatusModel& item) {
  const DRMergeBox* row = BoxConfig::GetMergeBox(item);
  return row && row->IsAuto == 1 && item.itemMoveable && !Cooldowns::IsItemCoolingDownRuntime(item);
}

}  // namespace

void MergeUI::OnEnabled() {
  MergeUIBase::OnEnabled();
  Start(EndCooldowns(*this));
}

void MergeUI::OnDisabled() {
  LetGo();
  MergeUIBase::OnDisabled();
}

// ---- taps

void MergeUI::StartGuideOn(std::vector<const Cell*> cells, Storing storing) {
  guided_ = std::move(cells);
  storing_ = storing;
}

bool MergeUI::IsTouchable(const Cell& cell) const {
  return !guided_ || engine::Contains(*guided_, &cell);
}

bool MergeUI::MayOnlyDrag() const {
  // A guide with two cells, or one that allows storing, waits for a drag. With a single cell and
  // no storing, a second tap still uses the item.
  return guided_ && (guided_->size() > 1 || storing_ == Storing::Allowed);
}

Cell* MergeUI::FindTouchableCell(engine::Vec2 pixel) const {
  Cell* cell = CellAt(pixel);
  return cell && IsTouchable(*cell) ? cell : nullptr;
}

void MergeUI::OnPointerDown(const engine::Pointer& pointer) {
  const Cell* cell = FindTouchableCell(pointer.PressedAt());
  MergeItem* item = cell ? GetMergeItemInSlot(*cell) : nullptr;
  if (!item || !item->IsTouchable()) return;
  touched_ = item;
  touched_->Object().SetLastSibling();
  touched_->Touch();
}

void MergeUI::OnPointerUp(const engine::Pointer&) {
  // A held item keeps its lifted pose, since the drag decides what becomes of it.
  if (touched_ && !held_) touched_->ResetPose();
  touched_ = nullptr;
}

void MergeUI::OnPointerClick(const engine::Pointer& pointer) {
  Cell* cell = FindTouchableCell(pointer.PressedAt());
  const bool hasLeft = pointer.Dragging() && CellAt(pointer.At()) != cell;
  if (cell && !held_ && !hasLeft) Click(*cell);  // a finger that slips still taps what it can't drag
}

void MergeUI::Vibrate() const {
  if (TheBoard().ServesGuests()) MergeVibrateManager::Vibrate();
}

void MergeUI::Click(Cell& cell) {
  constexpr auto kStillLocked = "62009";
  MergeItem* item = GetMergeItemInSlot(cell);
  if (item && !item->IsTouchable()) return;
  // Comes before the check for an item, because a blocked cell answers the same way with or
  // without one.
  if (cell.blocked) {
    Shake(cell);
    SoundExtension::PlaySound(BoardSounds::Refuse);
    return ShowMessage(cell, kStillLocked);
  }
  if (!item) return;
  const bool isGrey = item->IsGrey(), wasSelected = &cell == SelectedSlot();
  item->Click();
  // A grey item can be selected, but further taps on it are merely refused.
  if (wasSelected && !isGrey && !MayOnlyDrag()) return Use(*item);
  SoundExtension::PlaySound(isGrey ? BoardSounds::Refuse : BoardSounds::Pick);
  if (wasSelected) return;
  Vibrate();
  SetSelectedSlot(&cell);
}

void MergeUI::Shake(const Cell& cell) const {
  if (MergeItem* item = GetMergeItemInSlot(cell)) {
    item->Shake();
  } else {
    SlotOf(cell).Get<MergeSlot>()->Shake();
  }
}

void MergeUI::TriggerItemClick() {
  MergeItem* item = SelectedSlot() ? GetMergeItemInSlot(*SelectedSlot()) : nullptr;
  if (item && item->IsTouchable()) Use(*item);
}

void MergeUI::Use(MergeItem& item) {
  // Kept before the tap, which may use up the item or change what its view shows; Used must report
  // what was tapped.
  const ItemRecord record = item.Record();
  Answer(item, TheBoard().Tap(item.CurrentSlot()));
  Used(record);
}

void MergeUI::Answer(MergeItem& item, const TapResult& result) {
  AnswerTap(*this, item.CurrentSlot(), result);
  Refresh();
}

void MergeUI::OnRefreshed() {
  // A refresh may have removed or replaced the held item, and its cell then no longer leads back
  // to it.
  if (held_ && GetMergeItemInSlot(held_->CurrentSlot()) != held_) {
    LetGo();
    SetSelectedSlot(nullptr);
  }
  PullFromBoxes();
}

// ---- boxes that empty themselves

void MergeUI::PullFromBoxes() {
  for (const Cell& cell : TheBoard().Cells()) {
    if (cell.IsEmpty() || !IsOpen(cell) || !EmptiesItself(*cell.itemStatus)) continue;
    MergeItem& box = *GetMergeItemInSlot(cell);
    // Refreshes also happen while a box is emptying itself, so a running routine must not be
    // started twice. A held box is passed over until a refresh finds it released.
    if (&box != held_ && !box.AutoPull.Running()) box.AutoPull = box.Start(PullFrom(box));
  }
}

engine::Routine MergeUI::PullFrom(MergeItem& box) {
  constexpr float kSeconds = 0.1f;
  bool hasMade = false;
  while (true) {
    // The cell is looked up anew in each round, as the box may have changed places during the
    // pause. Until this routine ends, AutoPull keeps the box from reacting to touches.
    const TapResult result = TheBoard().Pull(box.CurrentSlot());
    if (result.what != TapResult::What::Made) break;
    ShowMade(*this, box, result);
    RefreshSoon();
    hasMade = true;
    if (result.bursts) break;
    co_await engine::Seconds(kSeconds);
  }
  // One vibration for the whole series, and none if the first pull gave nothing.
  if (hasMade) Vibrate();
}

}  // namespace game
