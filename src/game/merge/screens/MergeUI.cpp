#include "game/merge/screens/MergeUI.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"
#include "game/core/LocalText.h"
#include "game/core/services/SoundExtension.h"
#include "game/launch/curtain/SceneTransition.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/merge/board/MergeVibrateManager.h"
#include "game/merge/board/handlers/MergeItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Merging.h"
#include "game/merge/board/rules/Processors.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/screens/DropAnswers.h"
#include "game/merge/screens/ShowMerge.h"
#include "game/merge/screens/TapAnswers.h"
#include "game/merge/screens/tips/RareDrop.h"
#include "game/ui/flights/LandingPlace.h"

namespace game {
namespace {

using Cell = Board::Cell;

constexpr int kBurst = 2029, kInDrawer = 2032, kPick = 2073, kCork = 2074;

/// Fingers tremble: so little does not make a tap a drag.
bool Strays(const engine::Pointer& pointer) {
  constexpr float kPixels = 24;
  return (pointer.At() - pointer.PressedAt()).Length() > kPixels;
}

bool EmptiesItself(const MergeItemStatusModel& item) {
  const DRMergeBox* row = BoxConfig::Get(item);
  return row && row->IsAuto == 1 && item.itemMoveable && !MergeGameUtility::IsItemCoolingDownRuntime(item);
}

}  // namespace

void MergeUI::OnEnabled() {
  MergeUIBase::OnEnabled();
  Start(EndRests());
}

void MergeUI::OnDisabled() {
  LetGo();
  MergeUIBase::OnDisabled();
}

// ---- taps

bool MergeUI::IsReached(const Cell& cell) const {
  return !guided_ || std::find(guided_->begin(), guided_->end(), &cell) != guided_->end();
}

Cell* MergeUI::ReachedAt(engine::Vec2 pixel) const {
  Cell* cell = CellAt(pixel);
  return cell && IsReached(*cell) ? cell : nullptr;
}

void MergeUI::OnPointerDown(const engine::Pointer& pointer) {
  const Cell* cell = ReachedAt(pointer.PressedAt());
  touched_ = cell ? ItemOn(*cell) : nullptr;
  if (!touched_) return;
  touched_->Object().SetLastSibling();
  touched_->Touch();
}

void MergeUI::OnPointerUp(const engine::Pointer&) {
  if (touched_ && !lifted_) touched_->LieDown();
  touched_ = nullptr;
}

void MergeUI::OnPointerClick(const engine::Pointer& pointer) {
  Cell* cell = lifted_ || Strays(pointer) ? nullptr : ReachedAt(pointer.PressedAt());
  if (cell) Click(*cell);
}

void MergeUI::Click(Cell& cell) {
  constexpr auto kLocked = "62009";
  MergeItem* item = ItemOn(cell);
  if (item && item->AutoPull.Running()) return;
  const bool refuses = cell.blocked || (item && item->IsGrey());
  if (refuses) Shake(cell);
  if (refuses) SoundExtension::PlaySound(MergeItem::kRefuses);
  if (cell.blocked) return ShowMessage(cell, kLocked);
  if (!item) return;
  if (!refuses) item->Press();
  if (!refuses && &cell == SelectedSlot()) return Use(*item);
  if (!refuses) SoundExtension::PlaySound(kPick);
  MergeVibrateManager::Vibrate();
  SetSelectedSlot(&cell);
}

void MergeUI::Shake(const Cell& cell) const {
  if (MergeItem* item = ItemOn(cell)) {
    item->Shake();
  } else {
    SlotOf(cell).Get<MergeSlot>()->Shake();
  }
}

void MergeUI::TriggerItemClick() {
  MergeItem* item = SelectedSlot() ? ItemOn(*SelectedSlot()) : nullptr;
  if (item && !item->AutoPull.Running()) Use(*item);
}

void MergeUI::Use(MergeItem& item) {
  Answer(item, TheBoard().Tap(item.CurrentSlot()));
}

void MergeUI::Answer(MergeItem& item, const TapResult& result) {
  AnswerTap(*this, item.CurrentSlot(), result);
  if (result.what == TapResult::What::Made || result.what == TapResult::What::NoCell) MergeVibrateManager::Vibrate();
  if (result.what == TapResult::What::Made) ShowMade(item, result);
  if (result.what == TapResult::What::Stored) PutAway(item);
  if (result.what == TapResult::What::NoCell) BoardNeighbours::Instance().BoardIsFull();
  Refresh();
}

void MergeUI::PutAway(MergeItem& item) {
  constexpr float kSeconds = 0.5f;
  if (!Drawer) return;
  Dismiss(item, PlaceOf(*Drawer), kSeconds, [drawer = Drawer] {
    SoundExtension::PlaySound(kInDrawer);
    if (drawer) ShakeIcon(*drawer);
  });
}

// ---- boxes

float MergeUI::ShowComing(const Cell& from, Cell& to) {
  OpenSlot(to);
  MergeItem& item = AddItem(to);
  if (&from != &to) return item.FlyFrom(PlaceOf(from), PlaceOf(to));
  item.PopUp();
  return 0;
}

void MergeUI::ShowMade(const MergeItem& box, const TapResult& made) {
  constexpr float kTipDelay = 0.6f;
  const Cell& from = box.CurrentSlot();
  const float seconds = ShowComing(from, *made.cell);
  SoundExtension::PlaySound(kCork);
  const char* text = RareDropText(*box.Record(), *made.item, made.isInOrder);
  if (text && IsStillNews(*made.item)) ShowNews(*made.cell, LocalText(text), seconds * kTipDelay);
  if (!made.bursts) return;
  SoundExtension::PlaySound(kBurst);
  PlayEffect(SlotOf(from), "BoxExplode");
}

// ---- tools

/// The halves come out of it: one stays there.
void MergeUI::ShowCut(MergeItem& whole, const DropResult& cut) {
  const Cell& from = whole.CurrentSlot();
  PlayEffect(SlotOf(from), "crumbs", "item/" + ItemConfig::ConfigIdOf(*whole.Record()));
  PlayEffect(SlotOf(from), "BoxExplode");
  Dismiss(whole, PlaceOf(from));
  for (Cell* piece : cut.pieces) ShowComing(from, *piece);
}

void MergeUI::ShowWoken(MergeItem& box) {
  box.PopUp();
  PlayEffect(SlotOf(box.CurrentSlot()), "Unlocklight");
  PlayEffect(SlotOf(box.CurrentSlot()), "UpgradeEffect");
}

engine::Routine MergeUI::EndRests() {
  constexpr float kCurtainRises = 0.7f;
  const auto isSeen = [] { return !SceneTransition::Instance().IsLoading(); };
  if (!isSeen()) {  // the player shall see what bursts
    co_await engine::Until(isSeen);
    co_await engine::Seconds(kCurtainRises);
  }
  while (true) {
    for (Cell& cell : TheBoard().Cells()) {
      if (!cell.blocked && !cell.IsEmpty()) LookAtTime(cell);
    }
    co_await engine::Seconds(1);
  }
}

void MergeUI::LookAtTime(Cell& cell) {
  using namespace MergeGameUtility;
  MergeItemStatusModel& item = *cell.itemStatus;
  if (IsBubbleOver(item)) return BurstBubble(TheBoard(), cell, CDEnd::TimeOver);
  if (item.itemType == MergeItemType::Packer) {
    ProcessingLeft(item);
  } else if (!item.itemBubble) {
    if (!IsItemCoolingDown(item)) return;
    if (IsRestOver(item)) {
      EndCD(item, CDEnd::TimeOver);
      TheBoard().Changed();
    }
  }
  if (MergeItem* view = ItemOn(cell)) view->Refresh();
}

void MergeUI::OnRefreshed() {
  if (held_ && ItemOn(held_->CurrentSlot()) != held_) {
    LetGo();
    SetSelectedSlot(nullptr);
  }
  PullFromBoxes();
}

void MergeUI::PullFromBoxes() {
  for (const Cell& cell : TheBoard().Cells()) {
    if (cell.IsEmpty() || !IsOpen(cell) || !EmptiesItself(*cell.itemStatus)) continue;
    MergeItem& box = *ItemOn(cell);
    if (&box != held_ && !box.AutoPull.Running()) box.AutoPull = box.Start(PullFrom(box));
  }
}

engine::Routine MergeUI::PullFrom(MergeItem& box) {
  constexpr float kSeconds = 0.1f;
  bool hasMade = false;
  while (true) {
    const TapResult result = TheBoard().Pull(box.CurrentSlot());
    if (result.what != TapResult::What::Made) break;
    ShowMade(box, result);
    RefreshSoon();
    hasMade = true;
    if (result.bursts) break;
    co_await engine::Seconds(kSeconds);
  }
  if (hasMade) MergeVibrateManager::Vibrate();
}

// ---- drags

void MergeUI::OnBeginDrag(const engine::Pointer& pointer) {
  const Cell* cell = ReachedAt(pointer.PressedAt());
  MergeItem* item = cell ? ItemOn(*cell) : nullptr;
  if (item && item->Record()->itemMoveable && !item->AutoPull.Running()) held_ = item;
}

void MergeUI::PickUp(const engine::Pointer& pointer) {
  lifted_ = true;
  SetSelectedSlot(nullptr);
  Chosen(&held_->CurrentSlot());  // without its frame
  held_->PickUp(PlaceOf(pointer.At()));
  SoundExtension::PlaySound(kPick);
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
  if (!lifted_ && !Strays(pointer)) return;
  if (!lifted_) PickUp(pointer);
  const engine::Vec2 finger = PlaceOf(pointer.At());
  held_->Follow(finger);
  HeldAt(pointer.At());
  const Cell* target = FindMergeTarget(*held_, finger);
  const Cell* under = target ? target : CellAt(pointer.At());
  if (under && WorksOn(*under)) target = under;
  ShowTarget(target, under && TakesDrop(*under) ? under : nullptr);
}

void MergeUI::OnEndDrag(const engine::Pointer& pointer) {
  Refresh();
  const MergeItem* item = lifted_ ? held_.Get() : nullptr;
  LetGo();
  if (!item) return;
  Cell& from = item->CurrentSlot();
  if (IsInterrupted(pointer)) return Drop(from, nullptr);
  Cell* to = FindMergeTarget(*item, PlaceOf(pointer.At()));
  if (!to) to = ReachedAt(pointer.At());
  if (!to && !guided_ && TakeDropped(from, pointer.At())) return SetSelectedSlot(nullptr);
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
    if (&cell == &item.CurrentSlot() || cell.IsEmpty() || !IsOpen(cell) || !IsReached(cell)) continue;
    if (MergeGameUtility::CanMerge(*item.Record(), *cell.itemStatus)) target = &cell;
  }
  return target;
}

/// Grey things stay where they are.
bool MergeUI::TakesDrop(const Cell& cell) const {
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
  if (item == ringed_.Get()) return;
  if (ringed_) ringed_->OnOverlapEnd();
  if (item) item->OnOverlapStart();
  ringed_ = item;
}

void MergeUI::Drop(Cell& from, Cell* goal) {
  using What = DropResult::What;
  constexpr auto kOnlyForBalls = "62008";
  constexpr float kMelts = 0.05f;
  Cell& to = goal && IsOpen(*goal) ? *goal : from;
  MergeItem& item = *ItemOn(from);
  MergeItem* other = ItemOn(to);
  const DropResult result = TheBoard().Drop(from, to);
  const DropAnswer& answer = AnswerTo(result.what);
  const bool goesBack = answer.way == DropAnswer::Way::Back, refused = goesBack && goal && goal != &from;
  if (goesBack) item.MoveTo(PlaceOf(from));
  if (answer.way == DropAnswer::Way::Gone) Dismiss(item, PlaceOf(to), kMelts);
  if (result.what == What::Merged) {
    Dismiss(*other, PlaceOf(to), kMelts);
    AddItem(to).PopUp();
    ShowMerge(*this, to);
    if (result.extra) {
      ShowComing(to, *result.extra);
      SoundExtension::PlaySound(kCork);
    }
  }
  if (refused) Shake(*goal);
  if (result.what == What::Cut) ShowCut(*other, result);
  if (result.what == What::Woken) ShowWoken(*other);
  const int sound = refused && result.what == What::Back ? MergeItem::kRefuses : answer.sound;
  if (sound) SoundExtension::PlaySound(sound);
  if (answer.text) ShowMessage(to, answer.text);
  Refresh(&SlotOf(to));
  SetSelectedSlot(goesBack ? &from : &to);
  MergeVibrateManager::Vibrate();
  if (result.ballDidNotMerge && MessageHandler) MessageHandler->ShowMessage(LocalText(kOnlyForBalls));
}

}  // namespace game
