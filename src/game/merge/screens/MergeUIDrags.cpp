#include <algorithm>
#include <cmath>

#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"
#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/rules/Merging.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/merge/screens/DropAnswers.h"
#include "game/merge/screens/MergeUI.h"

// Dragging items over the board and dropping them.
namespace game {

using Cell = Board::Cell;

void MergeUI::OnBeginDrag(const engine::Pointer& pointer) {
  const Cell* cell = FindTouchableCell(pointer.PressedAt());
  MergeItem* item = cell ? GetMergeItemInSlot(*cell) : nullptr;
  if (item && item->Record()->itemMoveable && item->IsTouchable()) PickUp(*item);
}

void MergeUI::PickUp(MergeItem& item) {
  SetSelectedSlot(nullptr);
  held_ = item;
  Chosen(&item.CurrentSlot());  // selected, but without a frame
  ShowOrdered();
  item.PickUp();
  SoundExtension::PlaySound(BoardSounds::Pick);
  Vibrate();
}

void MergeUI::LetGo() {
  held_ = nullptr;
  HeldAt(std::nullopt);
  ShowTarget(nullptr, nullptr);
}

void MergeUI::OnDrag(const engine::Pointer& pointer) {
  if (!held_) return;
  const engine::Vec2 finger = PlaceOf(pointer.At());
  held_->Follow(finger, !TheBoard().ServesGuests());
  HeldAt(pointer.At());
  const Cell *under = CellAt(pointer.At()), *target = FindMergeTarget(*held_, finger);
  ShowTarget(under, target ? target : under);
}

void MergeUI::OnEndDrag(const engine::Pointer& pointer) {
  Refresh();
  const MergeItem* item = held_.Get();
  LetGo();
  if (!item) return;
  Cell& from = item->CurrentSlot();
  if (IsInterrupted(pointer)) return Drop(from, nullptr);
  Cell* to = FindMergeTarget(*item, PlaceOf(pointer.At()));
  if (!to) to = FindTouchableCell(pointer.At());
  const bool mayStore = !guided_ || storing_ == Storing::Allowed;
  if (!to && mayStore && TakeDropped(from, pointer.At())) {
    SetSelectedSlot(nullptr);
    return Vibrate();
  }
  Drop(from, to);
}

bool MergeUI::IsInterrupted(const engine::Pointer& pointer) const {
  const engine::SceneObject* top = engine::Pointer::TopAt(pointer.PressedAt());
  return pointer.Cancelled() || !top || top->GetAbove<engine::Canvas>() != Object().GetAbove<engine::Canvas>();
}

Cell* MergeUI::FindMergeTarget(const MergeItem& item, engine::Vec2 place) const {
  constexpr float kReach = 0.75f;
  const engine::Vec2 reach = SlotOf(item.CurrentSlot()).Place().Size() * kReach;
  Cell* target = nullptr;
  for (Cell& cell : TheBoard().Cells()) {
    const engine::Vec2 away = PlaceOf(cell) - place;
    if (std::abs(away.x) >= reach.x || std::abs(away.y) >= reach.y) continue;
    if (MergesWith(item, cell)) target = &cell;
  }
  return target;
}

bool MergeUI::MergesWith(const MergeItem& item, const Cell& cell) const {
  if (&cell == &item.CurrentSlot() || cell.IsEmpty() || !IsOpen(cell) || !IsTouchable(cell)) return false;
  return Merging::CanMerge(*item.Record(), *cell.itemStatus);
}

// Grey items can't change places.
bool MergeUI::CanDropOn(const Cell& cell) const {
  return IsOpen(cell) && &cell != &held_->CurrentSlot() && (cell.IsEmpty() || cell.itemStatus->itemMoveable);
}

void MergeUI::ShowTarget(const Cell* under, const Cell* goal) {
  const bool lands = goal && CanDropOn(*goal);
  DropMark->SetActive(lands);
  if (lands) DropMark->Place().SetAnchored(PlaceOf(*goal));
  MergeItem* item = under && MergesWith(*held_, *under) ? GetMergeItemInSlot(*under) : nullptr;
  if (item == target_.Get()) return;
  if (target_) target_->OnOverlapEnd();
  if (item) item->OnOverlapStart();
  target_ = item;
}

// ---- dropping

void MergeUI::Drop(Cell& from, Cell* goal) {
  constexpr auto kOnlyForBalls = "62008";
  Cell& to = goal && IsOpen(*goal) ? *goal : from;
  MergeItem& item = *GetMergeItemInSlot(from);
  MergeItem* other = GetMergeItemInSlot(to);
  const DropResult result = TheBoard().Drop(from, to);
  const DropAnswer& answer = AnswerTo(result.what);
  using Way = DropAnswer::Way;
  const bool goesBack = answer.way == Way::Back, refused = goesBack && goal && goal != &from;
  if (goesBack) item.MoveTo(PlaceOf(from));
  if (answer.way >= Way::Gone) RemoveAndScaleMergeItem(item, PlaceOf(to));
  if (refused && !(other && other->IsGrey())) Shake(*goal);
  if (answer.show) answer.show(*this, *other, result);
  const int sound = refused && result.what == DropResult::What::Back ? BoardSounds::Refuse : answer.sound;
  if (sound) SoundExtension::PlaySound(sound);
  if (answer.text) ShowMessage(to, answer.text);
  Refresh(&SlotOf(to));
  const float untilItIsThere = answer.way == Way::Gone ? 0 : MergeItem::kMoveSeconds / 2;
  SetSelectedSlot(answer.way == Way::Spent ? nullptr : goesBack ? &from : &to, untilItIsThere);
  Vibrate();
  if (result.ballDidNotMerge) ShowBanner(LocalText(kOnlyForBalls));
}

}  // namespace game
