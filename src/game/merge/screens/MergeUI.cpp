#include "game/merge/screens/MergeUI.h"

#include <algorithm>

#include "engine/ui/Pointer.h"
#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/merge/board/MergeVibrateManager.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Processors.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/merge/screens/TapAnswers.h"
#include "game/merge/screens/tips/RareDrop.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/flights/LandingPlace.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {
namespace {

using Cell = Board::Cell;

constexpr int kBurst = 2029, kInDrawer = 2032;

bool EmptiesItself(const MergeItemStatusModel& item) {
  const DRMergeBox* row = BoxConfig::Get(item);
  return row && row->IsAuto == 1 && item.itemMoveable && !Rests::IsItemCoolingDownRuntime(item);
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

void MergeUI::StartGuideOn(std::vector<const Cell*> cells, Putting away) {
  guided_ = std::move(cells);
  away_ = away;
}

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
  MergeItem* item = ItemOn(cell);
  if (item && item->AutoPull.Running()) return;
  const bool refuses = cell.blocked || (item && item->IsGrey());
  if (refuses) Shake(cell);
  if (refuses) SoundExtension::PlaySound(MergeItem::kRefuses);
  if (cell.blocked) return TellLock(cell);
  if (!item) return;
  if (!refuses) item->Press();
  if (!refuses && &cell == SelectedSlot()) return Use(*item);
  if (!refuses) SoundExtension::PlaySound(MergeItem::kPick);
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
  const ItemRecord thing = item.Record();
  Answer(item, TheBoard().Tap(item.CurrentSlot()));
  Used(thing);
}

void MergeUI::Answer(MergeItem& item, const TapResult& result) {
  AnswerTap(*this, item.CurrentSlot(), result);
  if (result.what == TapResult::What::Made || result.what == TapResult::What::NoCell) MergeVibrateManager::Vibrate();
  if (result.what == TapResult::What::Made) ShowMade(item, result);
  if (result.what == TapResult::What::Stored) PutAway(item);
  if (result.what == TapResult::What::Fed) FeedWith(item);
  if (result.what == TapResult::What::NoCell) BoardNeighbours::Instance().BoardIsFull();
  Refresh();
}

void MergeUI::PutAway(MergeItem& item) {
  constexpr float kSeconds = 0.5f;
  if (!WayHome) return;
  Dismiss(item, PlaceOf(*WayHome), kSeconds, [home = WayHome] {
    SoundExtension::PlaySound(kInDrawer);
    if (!home) return;
    ShakeIcon(*home);
    CommonRewardTip::Show(*home, LocalText(MergeStorageManager::kToolWaitsAtHome));
  });
}

void MergeUI::FeedWith(MergeItem& item) {
  constexpr float kSeconds = 0.5f;
  if (!Mouth) return Eaten();
  Dismiss(item, PlaceOf(*Mouth), kSeconds, [board = engine::Ref<MergeUI>(this)] {
    if (board) board->Eaten();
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
  SoundExtension::PlaySound(MergeItem::kCork);
  const char* text = RareDropText(*box.Record(), *made.item, made.isInOrder);
  if (text && IsStillNews(*made.item)) ShowNews(*made.cell, LocalText(text), seconds * kTipDelay);
  for (const std::string& configId : made.drops) Dropped(configId, SlotOf(from));
  if (!made.bursts) return;
  SoundExtension::PlaySound(kBurst);
  PlayEffect(SlotOf(from), "BoxExplode");
}

// ---- the time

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
  MergeItemStatusModel& item = *cell.itemStatus;
  if (Bubbles::IsBubbleOver(item)) return Bubbles::BurstBubble(TheBoard(), cell, Rests::CDEnd::TimeOver);
  if (item.itemType == MergeItemType::Packer) {
    Processors::ProcessingLeft(item);
  } else if (!item.itemBubble) {
    if (!Rests::IsItemCoolingDown(item)) return;
    if (Rests::IsRestOver(item)) {
      Rests::EndCD(item, Rests::CDEnd::TimeOver);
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

}  // namespace game
