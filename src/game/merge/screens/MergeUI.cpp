#include "game/merge/screens/MergeUI.h"

#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "engine/anim/Motions.h"
#include "engine/anim/particles/Particles.h"
#include "engine/base/text/Format.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Screen.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/services/EventManager.h"
#include "game/core/services/SoundExtension.h"
#include "game/merge/board/MergeVibrateManager.h"
#include "game/merge/board/rules/BoxRest.h"
#include "game/merge/board/rules/Merging.h"
#include "game/merge/screens/TapAnswers.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {
namespace {

using Cell = Board::Cell;

constexpr int kClick = 2017, kLanding = 2026, kBurst = 2029, kUnlock = 2035;
constexpr auto kLocked = "62009", kOnlyForBalls = "62008";

int MergeSound(int level) {
  constexpr int kFirst = 2021, kSounds = 5;
  return kFirst + std::clamp(level, 1, kSounds) - 1;
}

bool CanBeDragged(const Cell& cell) {
  return !cell.blocked && !cell.IsEmpty() && cell.itemStatus->itemMoveable;
}

}  // namespace

// ---- cells and things

void MergeUI::OnCreated() {
  for (const Cell& cell : board_.Cells()) AddSlot(cell);
  Refresh();
}

void MergeUI::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::BoardChanged, engine::On<&MergeUI::OnBoardChanged>(this));
  Start(EndRests());
}

void MergeUI::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::BoardChanged, engine::On<&MergeUI::OnBoardChanged>(this));
}

void MergeUI::OnLateFrame() {
  if (changed_) Refresh();
}

engine::Vec2 MergeUI::PlaceOf(const Cell& cell) const {
  const engine::Vec2 size = SlotTemplate->Object().Place().Size();
  return {(static_cast<float>(cell.x) - static_cast<float>(board_.Width() - 1) / 2) * size.x,
          (static_cast<float>(board_.Height() - 1) / 2 - static_cast<float>(cell.y)) * size.y};
}

Board::Cell* MergeUI::CellAt(engine::Vec2 pixel) const {
  const engine::Vec2 size = SlotTemplate->Object().Place().Size();
  const engine::Vec2 point = engine::screen::ToLocal(*Slots, pixel);
  return board_.FindMergeSlot(static_cast<int>(std::floor(point.x / size.x + static_cast<float>(board_.Width()) / 2)),
                              static_cast<int>(std::floor(static_cast<float>(board_.Height()) / 2 - point.y / size.y)));
}

engine::SceneObject& MergeUI::SlotOf(const Cell& cell) const {
  return Slots->Child(cell.x + cell.y * board_.Width());
}

MergeItem* MergeUI::ItemOn(const Cell& cell) const {
  for (int i = 0; i < Items->ChildCount(); ++i) {
    MergeItem* item = Items->Child(i).Get<MergeItem>();
    if (&item->CurrentSlot() == &cell) return item;
  }
  return nullptr;
}

void MergeUI::AddSlot(const Cell& cell) {
  engine::SceneObject& slot = SlotTemplate->Object().CopyTo(*Slots);
  slot.SetName(engine::Format("Cell{0}_{1}", cell.x, cell.y));
  slot.Place().SetAnchored(PlaceOf(cell));
  slot.SetActive(true);
}

void MergeUI::AddItem(Cell& cell, const engine::SceneObject* from) {
  engine::SceneObject& object = ItemTemplate->Object().CopyTo(*Items);
  object.SetName(engine::Format("Item{0}_{1}", cell.x, cell.y));
  object.Place().SetAnchored(PlaceOf(cell));
  object.SetActive(true);
  MergeItem& item = *object.Get<MergeItem>();
  item.Init(cell);
  if (from) {
    item.FlyFrom(Items->Place().FromWorld() * from->Place().World(), PlaceOf(cell));
  } else if (shown_) {
    engine::Motions::Play(object, "merge");
  }
}

void MergeUI::Refresh(const engine::SceneObject* from) {
  changed_ = false;
  std::unordered_map<const MergeItemStatusModel*, MergeItem*> there;
  for (int i = 0; i < Items->ChildCount(); ++i) {
    MergeItem* item = Items->Child(i).Get<MergeItem>();
    there[item->Record().get()] = item;
  }
  for (Cell& cell : board_.Cells()) {
    if (SlotOf(cell).Get<MergeSlot>()->Show(cell)) {
      SoundExtension::PlaySound(kUnlock);
      PlayEffect(cell, "SlotUnlock");
    }
    if (cell.blocked || cell.IsEmpty()) continue;
    const auto found = there.extract(cell.itemStatus.get());
    if (!found) {
      AddItem(cell, from);
      continue;
    }
    MergeItem& item = *found.mapped();
    item.Refresh();
    if (&item.CurrentSlot() == &cell) continue;
    item.SetCurrentSlot(cell);
    item.MoveTo(PlaceOf(cell));
  }
  for (const auto& [record, item] : there) item->Object().Destroy();
  shown_ = true;
  if (selected_) SetSelectedSlot(selected_->IsEmpty() ? nullptr : selected_);
}

void MergeUI::SetSelectedSlot(Cell* cell) {
  selected_ = cell;
  for (engine::SceneObject* mark : {Selected.Get(), SelectedGlow.Get()}) {
    mark->SetActive(cell != nullptr);
    if (cell) mark->Place().SetAnchored(PlaceOf(*cell));
  }
  Chosen(cell);
}

void MergeUI::ShowMessage(const Cell& cell, const char* text) const {
  CommonRewardTip::Show(SlotOf(cell), GameEntry::Localization().GetString(text));
}

void MergeUI::PlayEffect(const Cell& cell, std::string_view look) const {
  engine::SceneObject& object = Effects->AddChild("Effect");
  object.Place().SetAnchored(PlaceOf(cell));
  engine::Particles& particles = object.Add<engine::Particles>();
  particles.SetLook(look);
  particles.Stopped.Add(engine::On<&engine::SceneObject::Destroy>(&object));
  particles.Play();
}

engine::Routine MergeUI::EndRests() {
  while (true) {
    co_await engine::Seconds(1);
    bool ended = false;
    for (Cell& cell : board_.Cells()) {
      MergeItemStatusModel& item = *cell.itemStatus;
      if (cell.blocked || item.itemBubble || !MergeGameUtility::IsItemCoolingDown(item)) continue;
      if (MergeGameUtility::RestLeft(item) < 1) {
        MergeGameUtility::EndCD(item, MergeGameUtility::CDEnd::TimeOver);
        ended = true;
      }
      if (MergeItem* view = ItemOn(cell)) view->Refresh();
    }
    if (ended) board_.Changed();
  }
}

// ---- taps

void MergeUI::OnPointerClick(const engine::Pointer& pointer) {
  Cell* cell = pointer.Dragging() ? nullptr : CellAt(pointer.At());
  if (cell) Click(*cell);
}

void MergeUI::Click(Cell& cell) {
  if (MergeItem* item = ItemOn(cell)) item->Press();
  if (&cell == selected_ && cell.itemStatus->itemMoveable) return Use(cell);
  SoundExtension::PlaySound(kClick);
  if (cell.blocked) return ShowMessage(cell, kLocked);
  MergeVibrateManager::Vibrate();
  SetSelectedSlot(cell.IsEmpty() ? nullptr : &cell);
}

void MergeUI::Use(Cell& cell) {
  const TapResult result = board_.Tap(cell);
  AnswerTap(*this, cell, result);
  Refresh(&SlotOf(cell));
  if (!result.bursts) return;
  SoundExtension::PlaySound(kBurst);
  PlayEffect(cell, "BoxExplode");
}

// ---- drags

void MergeUI::OnBeginDrag(const engine::Pointer& pointer) {
  Cell* cell = CellAt(pointer.PressedAt());
  dragged_ = cell && CanBeDragged(*cell) ? ItemOn(*cell) : nullptr;
  if (!dragged_) return;
  SetSelectedSlot(nullptr);
  Chosen(cell);
  dragged_->Object().SetLastSibling();
  MergeVibrateManager::Vibrate();
}

void MergeUI::OnDrag(const engine::Pointer& pointer) {
  if (dragged_) dragged_->Follow(engine::screen::ToLocal(*Items, pointer.At()));
}

void MergeUI::OnEndDrag(const engine::Pointer& pointer) {
  if (!dragged_) return;
  MergeItem& item = *dragged_;
  dragged_ = nullptr;
  Cell& from = item.CurrentSlot();
  Cell* to = FindMergeTarget(item);
  if (!to) to = CellAt(pointer.At());
  if (!to && TakeDropped(from, pointer.At())) return;
  Drop(from, to ? *to : from);
}

Board::Cell* MergeUI::FindMergeTarget(const MergeItem& item) const {
  constexpr float kReach = 0.75f;
  const engine::Vec2 size = SlotTemplate->Object().Place().Size() * kReach;
  const engine::Vec2 place = item.Object().Place().Anchored();
  Cell* target = nullptr;
  for (Cell& cell : board_.Cells()) {
    const engine::Vec2 away = PlaceOf(cell) - place;
    if (std::abs(away.x) >= size.x || std::abs(away.y) >= size.y) continue;
    if (&cell == &item.CurrentSlot() || cell.blocked || cell.IsEmpty()) continue;
    if (MergeGameUtility::CanMerge(*item.Record(), *cell.itemStatus)) target = &cell;
  }
  return target;
}

void MergeUI::Drop(Cell& from, Cell& to) {
  const int level = from.itemStatus->itemLevel;
  MergeItem* item = ItemOn(from);
  const DropResult result = board_.Drop(from, to);
  const bool stays = result.what == DropResult::What::Back;
  if (stays && item) item->MoveTo(PlaceOf(from));
  Refresh();
  SetSelectedSlot(stays ? &from : &to);
  MergeVibrateManager::Vibrate();
  if (result.ballDidNotMerge) ShowMessage(to, kOnlyForBalls);
  if (result.what != DropResult::What::Merged) {
    SoundExtension::PlaySound(kLanding);
    return;
  }
  SoundExtension::PlaySound(MergeSound(level));
  PlayEffect(to, "ItemMerge");
  PlayEffect(to, "ring");
}

}  // namespace game
