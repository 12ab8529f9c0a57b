#include "game/dressup/wardrobe/WardrobePanel.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/wardrobe/WardrobeGuide.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"
#include "game/ui/UiSounds.h"
#include "game/ui/flights/TrailEffectUI.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

int SoundOf(int part) {
  constexpr std::pair<int, int> kSounds[] = {
      {WardrobePartDress, 2012}, {WardrobePartTop, 2012},      {WardrobePartBottoms, 2012}, {WardrobePartCoat, 2013},
      {WardrobePartShoes, 2016}, {WardrobePartEarrings, 2014}, {WardrobePartNecklace, 2015}};
  const auto found =
      std::find_if(std::begin(kSounds), std::end(kSounds), [=](const auto& sound) { return sound.first == part; });
  return found == std::end(kSounds) ? UiSounds::Done : found->second;
}

// Sorts items by their stars, the finest first. Among items with two stars, the newest comes first.
bool Compare(const DRWardrobe* one, const DRWardrobe* other) {
  constexpr int kInBetween = 2;
  if (one->StarLevel != other->StarLevel) return one->StarLevel > other->StarLevel;
  if (one->StarLevel == kInBetween) {
    const sys_seconds time = WardrobeManager::GetWardrodeTime(one->Id),
                      otherTime = WardrobeManager::GetWardrodeTime(other->Id);
    if (time != otherTime) return time > otherTime;
  }
  return one->Id > other->Id;
}

std::string TimeWhenAdded(const DRWardrobe& item) {
  const auto added = TimeUtils::ToLocal(WardrobeManager::GetWardrodeTime(item.Id));
  return TimeUtils::DateTimeToString(TimeUtils::GetDateTime(added));
}

void Notify(EventId what) {
  EventManager::Instance().NotifyEvent(what);
}

}  // namespace

void WardrobePanel::OnCreated() {
  using enum WardrobeType;
  for (const WardrobeType tab : {clothing, makeup, room}) {
    ButtonOf(tab).SetChange([this, tab](bool on) {
      if (on) Turn(tab);
    });
  }
  UIExtension::AddClickListener(*Mine, engine::On<&WardrobePanel::ShowCurTypeOwned>(this));
  for (const auto& tab : PartTabs) tab->Listen(engine::On<&WardrobePanel::ShowPart>(this));
}

void WardrobePanel::SetUp(Fitting& fitting, std::function<void()> turned) {
  fitting_ = &fitting;
  turned_ = std::move(turned);
}

// ---- what is shown

engine::Toggle& WardrobePanel::ButtonOf(WardrobeType tab) const {
  using enum WardrobeType;
  return tab == clothing ? *ClothBtn : tab == makeup ? *MakeUpBtn : *RoomBtn;
}

void WardrobePanel::Begin() {
  ShowCurTypeOwned(false);
  OpenTab(WardrobeType::clothing);
}

void WardrobePanel::OpenTab(WardrobeType tab) {
  ButtonOf(tab).Show(true);
  tab_ = tab;
  const auto first = std::find_if(PartTabs.begin(), PartTabs.end(), [this, tab](const auto& one) {
    return TypeOf(one->ButtonType) == tab && GetUnlockPart(one->ButtonType);
  });
  part_ = first == PartTabs.end() ? FirstPartOf(tab) : (*first)->ButtonType;
  if (tab == WardrobeType::room) return ShowList();  // only its part's tab tells that the player has seen what is new
  WardrobeManager::RemoveSkinRedData(part_);
  Notify(EventId::WardrobeListChanged);
}

void WardrobePanel::Turn(WardrobeType tab) {
  SoundExtension::PlaySound(UiSounds::Page);
  OpenTab(tab);
  turned_();
}

void WardrobePanel::ShowCurTypeOwned(bool only) {
  Mine->Show(only);
  onlyOwned_ = only;
  Notify(EventId::WardrobeListChanged);
}

void WardrobePanel::Refresh() {
  if (!GetUnlockPart(part_)) return OpenTab(tab_);
  Notify(EventId::WardrobeListChanged);
}

bool WardrobePanel::GetUnlockPart(int part) const {
  return !WardrobeManager::GetPartByWardrobeType(WardrobeManager::ShowCharcterId(), part, onlyOwned_).empty();
}

void WardrobePanel::ShowPart(int part) {
  WardrobeManager::RemoveSkinRedData(part);
  part_ = part;
  Notify(EventId::WardrobeListChanged);
}

void WardrobePanel::ShowList() {
  ShowItems();
  ItemList->StopMovement();
  ItemList->ScrollToTop();
}

void WardrobePanel::ShowParts() {
  for (const auto& dot : TabDots) dot->Refresh();
  const auto* person = FindRow<DRCharacters>(WardrobeManager::ShowCharcterId());
  for (const auto& tab : PartTabs) {
    const int part = tab->ButtonType;
    tab->Object().SetActive(TypeOf(part) == tab_ && (part == WardrobePartRoom || GetUnlockPart(part)));
    tab->Show(!person || person->IsFemale != 0, part == part_);
  }
}

void WardrobePanel::ShowItems() {
  std::vector<const DRWardrobe*> items =
      WardrobeManager::GetPartByWardrobeType(WardrobeManager::ShowCharcterId(), part_, onlyOwned_);
  std::sort(items.begin(), items.end(), Compare);
  const int count = static_cast<int>(items.size());
  UIExtension::ResumeChildren(count + 1, DressItem_->Object(), *Content, [&](int i, engine::SceneObject& object) {
    DressItem& cell = *object.Get<DressItem>();
    cell.Listen([this](const DressItem& tapped) { ClickItem(tapped); },
                [this](const DressItem& bought) { OnPurchase(bought); });
    if (i == count) return cell.ShowLocked();
    cell.UpdteData(*items[i]);
  });
  ShowStates();
  Notify(EventId::WardrobeTabChosen);
}

void WardrobePanel::ShowStates() {
  for (DressItem* cell : Content->GetBelow<DressItem>(engine::SceneObject::Hidden::Include)) {
    const DRWardrobe* item = cell->Data();
    if (!item) continue;
    const auto state = fitting_->Wears(*item)     ? DressItem::State::Worn
                       : fitting_->TriesOn(*item) ? DressItem::State::TriedOn
                                                  : DressItem::State::NotWorn;
    cell->ShowState(state, fitting_->Owns(*item));
  }
}

// ---- taps

void WardrobePanel::ClickItem(const DressItem& cell) {
  const DRWardrobe* item = cell.Data();
  if (!item) return UIManager::Toast(LocalText("20172"));
  if (fitting_->IsPaying(*item)) return;
  SoundExtension::PlaySound(SoundOf(item->Part));
  engine::Log::Info(engine::Format("clothId :{0}", item->Id));
  engine::Log::Info(engine::Format("clothTime :{0}", TimeWhenAdded(*item)));
  WardrobeManager::RemoveWardrobePartInfo(item->Id);
  fitting_->Tap(*item);
  WardrobeGuide::CompleteStep(Wardro4);
  ShowStates();
  IgnoreSecondTap(cell.Object());  // it would buy the item that is being tried on
}

void WardrobePanel::OnPurchase(const DressItem& cell) {
  const DRWardrobe& item = *cell.Data();
  if (fitting_->IsPaying(item) || !fitting_->Buy(item)) return;
  const bool costsGems = CostsGems(item);
  const LandingPlace* purse = LandingPlace::Find(costsGems ? Goal::Diamonds : Goal::Coins);
  const auto pay = costsGems ? TrailEffectUI::ShowDiamond : TrailEffectUI::ShowCoin;
  const auto receive = [panel = engine::Ref(this), &item] {
    if (panel) panel->fitting_->Receive(item);
  };
  pay(purse ? &purse->Object() : nullptr, &cell.Goal(), true, receive, true);
}

}  // namespace game
