#include "game/merge/screens/MergeUIBase.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <unordered_map>
#include <utility>

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/anim/particles/Particles.h"
#include "engine/base/text/Format.h"
#include "engine/ui/Screen.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/ui/flights/EffectManager.h"
#include "game/ui/flights/FlightLayer.h"
#include "game/ui/flights/LandingPlace.h"

namespace game {

using Cell = Board::Cell;

namespace {

// Energy matters too, because boxes show whether the player has enough.
constexpr EventId kChangesBoard[] = {EventId::BoardChanged, EventId::EnergyChanged};

// Makes the mark spring up after the delay, unless it is visible already.
void ShowMark(engine::SceneObject& mark, bool shown, float delay) {
  constexpr float kSeconds = 0.2f;
  const bool appears = shown && !mark.Active();
  mark.SetActive(shown);
  if (!appears) return;
  engine::Tweens::Kill(mark);
  mark.Place().SetScale(0);
  engine::Tween(mark).Scale(1, kSeconds).Ease(engine::Ease::OutCubic).Delay(delay);
}

}  // namespace

// ---- cells

void MergeUIBase::ResetMergeGame(Board& board) {
  for (engine::SceneObject* layer : {Slots.Get(), Items.Get(), Effects.Get()}) layer->DestroyAllChildren();
  if (!itemPool_) itemPool_ = Object().AddChild("ItemPool").Add<MergeObjectPool>(ItemTemplate->Object());
  board_ = &board;
  shown_ = false;
  SetSelectedSlot(nullptr);
  for (const Cell& cell : board.Cells()) AddSlot(cell);
  RefreshSoon();
}

void MergeUIBase::OnEnabled() {
  EventManager& events = EventManager::Instance();
  for (EventId id : kChangesBoard) events.AddEventListener(id, engine::On<&MergeUIBase::OnChanged>(this));
  events.AddEventListener(EventId::MergeLevelChanged, engine::On<&MergeUIBase::OnLevelChanged>(this));
  RefreshSoon();
  Start(UnlockSlotsAfterLevelUp());
}

void MergeUIBase::OnDisabled() {
  EventManager& events = EventManager::Instance();
  for (EventId id : kChangesBoard) events.RemoveEventListener(id, engine::On<&MergeUIBase::OnChanged>(this));
  events.RemoveEventListener(EventId::MergeLevelChanged, engine::On<&MergeUIBase::OnLevelChanged>(this));
}

void MergeUIBase::OnLateFrame() {
  if (changed_) Refresh();
}

engine::Vec2 MergeUIBase::PlaceOf(const Cell& cell) const {
  const engine::Vec2 size = SlotTemplate->Object().Place().Size();
  return {(static_cast<float>(cell.x) - static_cast<float>(board_->Width() - 1) / 2) * size.x,
          (static_cast<float>(board_->Height() - 1) / 2 - static_cast<float>(cell.y)) * size.y};
}

engine::Vec2 MergeUIBase::PlaceOf(const engine::SceneObject& object) const {
  return Items->Place().FromWorld() * object.Place().World();
}

engine::Vec2 MergeUIBase::PlaceOf(engine::Vec2 pixel) const {
  return engine::screen::ToLocal(*Items, pixel);
}

Cell* MergeUIBase::CellAt(engine::Vec2 pixel) const {
  const engine::Vec2 size = SlotTemplate->Object().Place().Size();
  const engine::Vec2 point = PlaceOf(pixel);
  return board_->FindMergeSlot(
      static_cast<int>(std::floor(point.x / size.x + static_cast<float>(board_->Width()) / 2)),
      static_cast<int>(std::floor(static_cast<float>(board_->Height()) / 2 - point.y / size.y)));
}

engine::SceneObject& MergeUIBase::SlotOf(const Cell& cell) const {
  return Slots->Child(cell.x + cell.y * board_->Width());
}

void MergeUIBase::AddSlot(const Cell& cell) {
  engine::SceneObject& slot = SlotTemplate->Object().CopyTo(*Slots);
  slot.SetName(engine::Format("Cell{0}_{1}", cell.x, cell.y));
  slot.Place().SetAnchored(PlaceOf(cell));
  slot.SetActive(true);
  slot.Get<MergeSlot>()->Init(cell);
}

void MergeUIBase::SetSelectedSlot(Cell* cell, float delay) {
  const bool isNew = cell != std::exchange(selected_, cell) && cell;
  if (isNew) {
    SelectedGlow->SetActive(false);
    SelectedGlow->Place().SetAnchored(PlaceOf(*cell));
  }
  ShowMark(*SelectedGlow, cell != nullptr, delay);
  for (int i = 0; i < Items->ChildCount(); ++i) {
    const MergeItem& item = *Items->Child(i).Get<MergeItem>();
    ShowMark(item.Frame(), &item.CurrentSlot() == cell, delay);
  }
  Chosen(cell);
  if (isNew) BoardHooks::Instance().GuideMayContinue();
}

void MergeUIBase::ShowMessage(const Cell& cell, const char* text) const {
  MergeTip_->ShowMessage(PlaceOf(cell), LocalText(text));
}

void MergeUIBase::ShowMessage(const engine::SceneObject& object, const char* text) const {
  MergeTip_->ShowMessage(PlaceOf(object), LocalText(text));
}

void MergeUIBase::ShowBoardMessage(std::string_view text) const {
  MergeTip_->ShowMessage({}, text);
}

void MergeUIBase::ShowBoardIsFull() const {
  ShowBoardMessage(LocalText(kBoardIsFull));
}

void MergeUIBase::ShowNews(const Cell& cell, std::string_view text, float delay) const {
  MergeTip_->ShowItemMessage(PlaceOf(cell), text, delay);
}

void MergeUIBase::Nudge() const {
  constexpr float kUnits = 2, kUp = 0.05f, kDown = 0.16f;
  engine::Tweens::CompleteAll(*Items);
  const float rest = Items->Place().Anchored().y;
  engine::Sequence(*Items)
      .Append(engine::Tween(*Items).AnchoredY(rest + kUnits, kUp))
      .Append(engine::Tween(*Items).AnchoredY(rest, kDown).Ease(engine::Ease::OutBack));
}

void MergeUIBase::PlayEffect(const engine::SceneObject& at, std::string_view look, std::string_view picture) const {
  auto& effects = Object().GetOrAdd<MergeParticleManager>();
  engine::Particles& effect = effects.ShowParticle(effects.PoolOf(look), at.Place().World(), Effects.Get());
  if (picture.empty()) return;
  effect.SetPicture(picture);
  effect.Play();
}

// ---- items

MergeItem* MergeUIBase::GetMergeItemInSlot(const Cell& cell) const {
  for (int i = 0; i < Items->ChildCount(); ++i) {
    MergeItem* item = Items->Child(i).Get<MergeItem>();
    if (&item->CurrentSlot() == &cell) return item;
  }
  return nullptr;
}

MergeItem& MergeUIBase::InitMergeItem(Cell& cell) {
  engine::SceneObject& object = itemPool_->GetObject();
  object.SetParent(*Items, engine::SceneObject::Keep::InParent);
  object.SetName(engine::Format("Item{0}_{1}", cell.x, cell.y));
  object.Place().SetAnchored(PlaceOf(cell));
  MergeItem& item = *object.Get<MergeItem>();
  item.Landed.Add(engine::On<&MergeUIBase::OnLanded>(this));
  item.Init(cell);
  return item;
}

void MergeUIBase::RemoveAndScaleMergeItem(MergeItem& item, engine::Vec2 place) {
  item.Object().SetParent(*Effects, engine::SceneObject::Keep::InParent);
  item.Leave(place);
}

void MergeUIBase::RemoveAndFlyMergeItem(const Cell& cell, const engine::SceneObject& to,
                                        std::function<void()> arrived) {
  MergeItem* item = GetMergeItemInSlot(cell);
  if (!item) return arrived();
  item->Object().SetParent(*Effects, engine::SceneObject::Keep::InParent);
  item->FlyAway(PlaceOf(to), std::move(arrived));
  std::erase_if(sentOff_, [](const auto& sent) { return !sent; });
  sentOff_.emplace_back(item);
}

void MergeUIBase::SendToCoins(const Cell& cell, int price) {
  const Flight flight(Counter::Coins, price);
  const LandingPlace* coins = LandingPlace::Find(Goal::Coins);
  if (!coins) return;
  const auto arrive = [flight, icon = engine::Ref(coins->Object())] {
    flight.Land();
    if (icon) ShakeIcon(*icon);
  };
  RemoveAndFlyMergeItem(cell, coins->Object(), arrive);
}

bool MergeUIBase::IsFlying() const {
  return std::any_of(sentOff_.begin(), sentOff_.end(), [](const auto& item) { return static_cast<bool>(item); });
}

void MergeUIBase::FreshOrderHighLight(Hints::Orders orders) {
  orders_ = std::move(orders);
  ShowOrdered();
}

void MergeUIBase::ShowOrdered() {
  std::set<std::string_view> wanted;
  for (const auto& needs : orders_.needs) wanted.insert(needs.begin(), needs.end());
  const auto isOrdered = [&](const MergeItemStatusModel& item) {
    return item.itemMoveable && !item.itemBubble && wanted.contains(ItemConfig::GetMergeItemStringId(item));
  };
  for (int i = 0; i < Items->ChildCount(); ++i) {
    MergeItem& item = *Items->Child(i).Get<MergeItem>();
    item.SetOrdered(isOrdered(*item.Record()));
  }
  for (const Cell& cell : board_->Cells()) {
    SlotOf(cell).Get<MergeSlot>()->UpdateOrdered(IsOpen(cell) && !IsLifted(cell) && isOrdered(*cell.itemStatus));
  }
}

float MergeUIBase::ShowNewItem(const Cell& from, Cell& to) {
  OpenSlot(to);
  MergeItem& item = InitMergeItem(to);
  if (&from != &to) {
    PlayArrival(item);
    return item.FlyFrom(PlaceOf(from), PlaceOf(to));
  }
  item.PopUp();
  return 0;
}

void MergeUIBase::ShowMerged(Cell& cell) {
  constexpr float kLarge = 1.2f;
  InitMergeItem(cell).Emerge(board_->ServesGuests() ? kLarge : 1);
}

void MergeUIBase::DriftDown(const std::vector<Cell*>& cells, const engine::SceneObject& from) {
  if (cells.empty()) return;
  for (Cell* cell : cells) {
    OpenSlot(*cell);
    InitMergeItem(*cell).DriftFrom(PlaceOf(from), PlaceOf(*cell));
  }
  engine::Sequence(*Effects).Wait(MergeItem::kDriftSeconds).Call([] {
    SoundExtension::PlaySound(BoardSounds::Bubble);
  });
}

void MergeUIBase::PlayArrival(const MergeItem& item) {
  SoundExtension::PlaySound(item.IsBubble() ? BoardSounds::Bubble : BoardSounds::Land);
}

void MergeUIBase::OnLanded(MergeItem& item) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(*item.Record());
  if (row && row->Rare) PlayEffect(SlotOf(item.CurrentSlot()), "ItemMerge");
  if (!item.ShowUpgrade()) return;
  board_->Save();
  PlayEffect(SlotOf(item.CurrentSlot()), "UpgradeEffect");
}

void MergeUIBase::Refresh(const engine::SceneObject* from) {
  changed_ = false;
  std::unordered_map<const MergeItemStatusModel*, MergeItem*> shownItems;
  for (int i = 0; i < Items->ChildCount(); ++i) {
    MergeItem* item = Items->Child(i).Get<MergeItem>();
    shownItems[item->Record().get()] = item;
  }
  for (Cell& cell : board_->Cells()) {
    ShowLock(cell);
    if (cell.IsEmpty() || !IsOpen(cell)) continue;
    if (const auto found = shownItems.extract(cell.itemStatus.get())) {
      Follow(*found.mapped(), cell);
    } else {
      ShowArrival(cell, from);
    }
  }
  for (const auto& [record, item] : shownItems) {
    if (item->IsBubble()) ShowPop(*item);
    RemoveAndScaleMergeItem(*item, item->Object().Place().Anchored());
  }
  if (selected_) SetSelectedSlot(selected_->IsEmpty() ? nullptr : selected_);
  BoardHooks::Instance().Seen(board_->Cells());
  shown_ = true;
  ShowOrdered();
  OnRefreshed();
  BoardHooks::Instance().GuideMayContinue();
}

void MergeUIBase::Follow(MergeItem& item, Cell& cell) {
  const bool wasGrey = item.IsGrey(), wasBubble = item.IsBubble();
  item.Refresh();
  if (wasGrey && !item.IsGrey()) ShowFreed(cell);
  if (wasBubble && !item.IsBubble()) {
    ShowPop(item);
    item.PopUp();
  }
  if (&item.CurrentSlot() == &cell) return;
  item.SetCurrentSlot(cell);
  item.MoveTo(PlaceOf(cell));
}

// Makes the chains fall off an item that is no longer grey.
void MergeUIBase::ShowFreed(const Cell& cell) {
  SoundExtension::PlaySound(BoardSounds::Free);
  PlayEffect(SlotOf(cell), "SilkDrop");
  PlayEffect(SlotOf(cell), "Unlocklight");
}

void MergeUIBase::ShowPop(const MergeItem& item) {
  SoundExtension::PlaySound(BoardSounds::BubblePop);
  auto& effects = Object().GetOrAdd<MergeParticleManager>();
  effects.ShowBubblePrickEffect(*item.Record(), effects.PoolOf("BubbleExplode"), item.Object().Place().World(),
                                Effects.Get());
  PlayEffect(item.Object(), "ring");
}

void MergeUIBase::ShowArrival(Cell& cell, const engine::SceneObject* from) {
  MergeItem& item = InitMergeItem(cell);
  item.ShowUpgrade();
  if (!shown_ || !cell.itemStatus->itemMoveable) return;
  if (!from) return item.Arrive();
  PlayArrival(item);
  item.ComeFrom(PlaceOf(*from), PlaceOf(cell));
}

// ---- locks

bool MergeUIBase::IsOpen(const Cell& cell) const {
  return SlotOf(cell).Get<MergeSlot>()->State() == MergeSlot::Lock::None;
}

void MergeUIBase::ShowLock(const Cell& cell) {
  if (cell.blocked || IsOpen(cell)) return;
  const MergeSlot::Lock lock = SlotOf(cell).Get<MergeSlot>()->State();
  const bool isTaken = !cell.IsEmpty() && cell.itemStatus->itemMoveable;
  if (lock == MergeSlot::Lock::Plain || isTaken || !LevelStar) return OpenSlot(cell);
  if (lock == MergeSlot::Lock::ByLevel) FlyStar(cell);
}

void MergeUIBase::OpenSlot(const Cell& cell) {
  if (IsOpen(cell)) return;
  engine::SceneObject& slot = SlotOf(cell);
  slot.Get<MergeSlot>()->RemoveBlock();
  SoundExtension::PlaySound(BoardSounds::Unlock);
  PlayEffect(slot, "BoxBlock");
  PlayEffect(slot, "SlotUnlock");
  RefreshSoon();
}

void MergeUIBase::FlyStar(const Cell& cell) {
  engine::SceneObject& slot = SlotOf(cell);
  slot.Get<MergeSlot>()->Await();
  engine::SceneObject& star = Effects->AddChild("Star");
  auto& trail = star.Add<engine::Particles>();
  trail.SetLook("StarFly");
  auto& picture = star.AddChild("Picture").Add<engine::Image>("p-star");
  picture.SetNativeSize();
  picture.SetCatchesPointer(false);
  const auto arrive = [board = engine::Ref<MergeUIBase>(this), lock = engine::Ref<engine::SceneObject>(slot), &star,
                       &cell] {
    star.Destroy();
    if (board && lock) board->OpenSlot(cell);
  };
  EffectManager::FlyEffect(trail, LevelStar->Place().World(), slot.Place().World(), FlightOrder(), arrive);
}

engine::Routine MergeUIBase::UnlockSlotsAfterLevelUp() {
  co_await engine::Seconds(1);
  if (!board_->UnlockSlotsAfterLevelUp().empty()) Refresh();
}

}  // namespace game
