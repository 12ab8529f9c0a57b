#include <algorithm>
#include <cmath>

#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"
#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/MergeVibrateManager.h"
#include "game/merge/board/handlers/MergeItemHandler.h"
#include "game/merge/board/rules/Merging.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/merge/screens/DropAnswers.h"
#include "game/merge/screens/MergeUI.h"

// Dragging items over the board and dropping them.
namespace game {

using Cell = Board::Cell;

// Fingers are never quite still, so a movement this small still counts as a tap.
bool MergeUI::StartsDrag(const engine::Pointer& pointer) {
  constexpr float kPixels = 24;
  return (pointer.At() - pointer.PressedAt()).Length() > kPixels;
}

void MergeUI::OnBeginDrag(const engine::Pointer& pointer) {
  const Cell* cell = FindTouchableCell(pointer.PressedAt());
  MergeItem* item = cell ? ItemOn(*cell) : nullptr;
  if (item && item->Record()->itemMoveable && item->IsTouchable()) held_ = item;
}

void MergeUI::PickUp(const engine::Pointer& pointer) {
  lifted_ = true;
  SetSelectedSlot(nullptr);
  Chosen(&held_->CurrentSlot());  // selected, but without a frame
  held_->PickUp(PlaceOf(pointer.At()));
  SoundExtension::PlaySound(BoardSounds::Pick);
  MergeVibrateManager::Vibrate();
}

void MergeUI::LetGo() {
  held_ = nullptr;
  lifted_ = false;
  HeldAt(std::nullopt);
  ShowTarget(nullptr, nullptr);
}

void MergeUI::OnDrag(const engine::Pointer& pointer) {
  if (!held_) return;
  if (!lifted_ && !StartsDrag(pointer)) return;
  if (!lifted_) PickUp(pointer);
  const engine::Vec2 finger = PlaceOf(pointer.At());
  held_->Follow(finger);
  HeldAt(pointer.At());
  const Cell* target = FindMergeTarget(*held_, finger);
  const Cell* under = target ? target : CellAt(pointer.At());
  if (under && WorksOn(*under)) target = under;
  ShowTarget(target, under && CanDropOn(*under) ? under : nullptr);
}

void MergeUI::OnEndDrag(const engine::Pointer& pointer) {
  Refresh();
  const MergeItem* item = lifted_ ? held_.Get() : nullptr;
  LetGo();
  if (!item) return;
  Cell& from = item->CurrentSlot();
  if (IsInterrupted(pointer)) return Drop(from, nullptr);
  Cell* to = FindMergeTarget(*item, PlaceOf(pointer.At()));
  if (!to) to = FindTouchableCell(pointer.At());
  const bool mayStore = !guided_ || storing_ == Storing::Allowed;
  if (!to && mayStore && TakeDropped(from, pointer.At())) {
    SetSelectedSlot(nullptr);
    return MergeVibrateManager::Vibrate();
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
    if (&cell == &item.CurrentSlot() || cell.IsEmpty() || !IsOpen(cell) || !IsTouchable(cell)) continue;
    if (Merging::CanMerge(*item.Record(), *cell.itemStatus)) target = &cell;
  }
  return target;
}

// Grey items can't change places.
bool MergeUI::CanDropOn(const Cell& cell) const {
  return IsOpen(cell) && &cell != &held_->CurrentSlot() && (cell.IsEmpty() || cell.itemStatus->itemMoveable);
}

bool MergeUI::WorksOn(const Cell& cell) const {
  const MergeItemStatusModel& item = *held_->Record();
  return IsOpen(cell) && !cell.IsEmpty() && MergeItemHandler::Of(item).WorksOn(item, *cell.itemStatus);
}

void MergeUI::ShowTarget(const Cell* target, const Cell* under) {
  DropMark->SetActive(under != nullptr);
  if (under) DropMark->Place().SetAnchored(PlaceOf(*under));
  MergeItem* item = target ? ItemOn(*target) : nullptr;
  if (item == target_.Get()) return;
  if (target_) target_->OnOverlapEnd();
  if (item) item->OnOverlapStart();
  target_ = item;
}

// ---- dropping

void MergeUI::Drop(Cell& from, Cell* goal) {
  constexpr auto kOnlyForBalls = "62008";
  Cell& to = goal && IsOpen(*goal) ? *goal : from;
  MergeItem& item = *ItemOn(from);
  MergeItem* other = ItemOn(to);
  const DropResult result = TheBoard().Drop(from, to);
  const DropAnswer& answer = AnswerTo(result.what);
  using Way = DropAnswer::Way;
  const bool goesBack = answer.way == Way::Back, refused = goesBack && goal && goal != &from;
  if (goesBack) item.MoveTo(PlaceOf(from));
  if (answer.way >= Way::Gone) Dismiss(item, PlaceOf(to));
  if (refused) Shake(*goal);
  if (answer.show) answer.show(*this, *other, result);
  const int sound = refused && result.what == DropResult::What::Back ? BoardSounds::Refuse : answer.sound;
  if (sound) SoundExtension::PlaySound(sound);
  if (answer.text) ShowMessage(to, answer.text);
  Refresh(&SlotOf(to));
  const float untilItIsThere = answer.way == Way::Gone ? 0 : MergeItem::kMoveSeconds / 2;
  SetSelectedSlot(answer.way == Way::Spent ? nullptr : goesBack ? &from : &to, untilItIsThere);
  MergeVibrateManager::Vibrate();
  if (result.ballDidNotMerge && MessageHandler) MessageHandler->ShowMessage(LocalText(kOnlyForBalls));
}

}  // namespace game
