#include "game/home/entries/SpecialPackEntries.h"

#include <algorithm>
#include <iterator>
#include <memory>
#include <optional>
#include <utility>

#include "engine/base/run/PerRun.h"
#include "engine/scene/Every.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/DataTableUtils.h"
#include "game/passes/gifts/EndlessGiftManager.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/lessons/Teaching.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/SceneProcedures.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/packs/SpecialPacks.h"
#include "game/shop/packs/dialogs/PackDialog.h"
#include "game/story/catalog/CharacDirSysHelper.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using Offer = SpecialPacks::TimeLimitedSpecialOfferPack;

engine::PerRun<bool> hasStarted;

bool IsForPayers() {
  return ABTestHelper::Instance().Game140();
}

void Open(int form, StoreSource source, std::function<void()> closeAction = {}) {
  PackDialogData data{.closeAction = std::move(closeAction), .source = source};
  UIExtension::OpenUIForm(form, std::make_shared<PackDialogData>(std::move(data)), true);
}

// Whether a pack may come up by itself now. In the first chapter, the endless gift takes its place.
bool MayComeUp() {
  if (Teaching::Instance().IsInGuide() || !IsAtHome()) return false;
  if (PackSales::IsFromChapter(1)) return true;
  EndlessGiftManager::IsAutoOpen();
  return false;
}

void NoteShown(const char* productKey) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(productKey);
  if (DataTableUtils::IsConfigValid(row, productKey)) Shop().OnItemShown(*row);
}

void NoteGiftsShown() {
  using SpecialPacks::SpecialGiftPack;
  for (const auto gift : {SpecialGiftPack::MiniBundle, SpecialGiftPack::LuxuryBundle, SpecialGiftPack::MegaBundle}) {
    if (SpecialPacks::ShowSpecialGiftPack(gift)) NoteShown(PackSales::kGiftBundles[static_cast<size_t>(gift)]);
  }
}

// Returns the special offer that the button shows, or nullopt.
std::optional<Offer> ShownOffer() {
  constexpr Offer kInOrder[] = {Offer::NewArtistPack, Offer::CrazyCashPack, Offer::CrazyEnergyPack};
  const auto* found = std::find_if(std::begin(kInOrder), std::end(kInOrder),
                                   [](Offer pack) { return SpecialPacks::ShowSpecialOfferPack(pack); });
  return found == std::end(kInOrder) ? std::nullopt : std::optional(*found);
}

// Opens the gift bundles or the special offer, whichever is on sale.
void OpenSpecialOffer(StoreSource source, const std::function<void()>& closeAction = {}) {
  if (SpecialPacks::ShowSpecialGiftPack()) return Open(UIFormType::SpecialGiftDialog, StoreSource::Other, closeAction);
  if (ShownOffer()) Open(UIFormType::SpecialOfferDialog, source, closeAction);
}

}  // namespace

// ---- one pack

void SpecialPackEntry::OnCreated() {
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                engine::On<&SpecialPackEntry::Click>(this));
  EventManager::Instance().AddEventListener(EventId::PurchaseGranted, engine::On<&SpecialPackEntry::OnPurchase>(this));
  RefreshButton();
}

void SpecialPackEntry::OnDestroyed() {
  EventManager::Instance().RemoveEventListener(EventId::PurchaseGranted,
                                               engine::On<&SpecialPackEntry::OnPurchase>(this));
}

void SpecialPackEntry::RefreshButton() {
  SetActive(IsForPayers() && pack_.shows());
}

void SpecialPackEntry::SetActive(bool active) {
  counting_.Stop();
  Object().SetActive(active);
  if (!active) return;
  counting_ = Start(engine::Every(1, [this] {
    const int64_t seconds = pack_.secondsLeft();
    if (seconds < 1) return SetActive(false);
    CountDownText->SetText(TimeUtils::FormatActivityTime(seconds));
  }));
}

void SpecialPackEntry::Click() {
  if (!pack_.shows()) return RefreshButton();
  Open(pack_.form, pack_.opener);
  TLog::StoreImpression(static_cast<int>(pack_.tapped));
}

void SpecialPackEntry::ShowPopDialog() {
  if (!MayComeUp() || !pack_.shows()) return;
  Open(pack_.form, pack_.byItself);
  PackSales::SetBackMainTime();
}

StarterPackerEntry::StarterPackerEntry()
    : SpecialPackEntry({.shows = SpecialPacks::ShowStarterPack,
                        .secondsLeft = [] { return SpecialPacks::GetSpecialOfferCountDown(Offer::NewArtistPack); },
                        .form = UIFormType::SpecialOfferDialog,
                        .tapped = StoreSource::StarterPackEntrance,
                        .opener = StoreSource::StarterPackEntrance,
                        .byItself = StoreSource::SpecialOfferDialog}) {}

void StarterPackerEntry::FirstOpenDialog() {
  if (!IsForPayers()) return SetActive(false);
  if (!SpecialPacks::CheckFirstOpenStarterPack()) return;
  Open(UIFormType::SpecialOfferDialog, StoreSource::SpecialOfferDialog);
  NoteShown("NewArtistPack");
  PackSales::SetBackMainTime();
  RefreshButton();
}

SpecialGiftEntry::SpecialGiftEntry()
    : SpecialPackEntry({.shows = SpecialPacks::ShowSpecialGiftIAPPack,
                        .secondsLeft = SpecialPacks::GetSpecialGiftCountDown,
                        .form = UIFormType::SpecialGiftDialog,
                        .tapped = StoreSource::SpecialOfferEntrance}) {}

InfiniteEnergyEntry::InfiniteEnergyEntry()
    : SpecialPackEntry({.shows = SpecialPacks::ShowInfiniteEnergyPack,
                        .secondsLeft = SpecialPacks::GetInfiniteEnergyCountDown,
                        .form = UIFormType::InfiniteEnergyDialog,
                        .tapped = StoreSource::InfiniteEnergyEntrance}) {}

LimitedGiftEntry::LimitedGiftEntry()
    : SpecialPackEntry({.shows = SpecialPacks::ShowTimeLimitedGiftPack,
                        .secondsLeft = SpecialPacks::GetTimeLimitedGiftCountDown,
                        .form = UIFormType::SpecialLimitedTimeGiftDialog,
                        .tapped = StoreSource::InfiniteEnergyEntrance}) {}

// ---- the offer of the day

void SpecialOfferEntry::OnCreated() {
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                engine::On<&SpecialOfferEntry::ClickSpecialOffer>(this));
}

void SpecialOfferEntry::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::PurchaseGranted, engine::On<&SpecialOfferEntry::OnPurchase>(this));
  RefreshButton();
  CheckPopDialog();
}

void SpecialOfferEntry::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::PurchaseGranted,
                                               engine::On<&SpecialOfferEntry::OnPurchase>(this));
  waiting_.Stop();
}

void SpecialOfferEntry::RefreshButton() {
  const bool hasGifts = SpecialPacks::ShowSpecialGiftPack();
  const std::optional<Offer> offer = ShownOffer();
  counting_.Stop();
  if (IsForPayers() || (!hasGifts && !offer)) return Object().SetActive(false);
  if (hasGifts) NoteGiftsShown();
  const bool isCoins = !hasGifts && offer == Offer::CrazyCashPack,
             isEnergy = !hasGifts && offer == Offer::CrazyEnergyPack;
  if (!hasGifts) NoteShown(isCoins ? "CrazyCashPack" : isEnergy ? "CrazyEnergyPack" : "NewArtistPack");
  Icon->SetPicture(isCoins ? CrazyCoin : isEnergy ? CrazyEnergy : NewArtist);
  Object().SetActive(true);
  counting_ = Start(engine::Every(1, [=, this] {
    const int64_t seconds =
        hasGifts ? SpecialPacks::GetSpecialGiftCountDown() : SpecialPacks::GetSpecialOfferCountDown(*offer);
    if (seconds < 1) return RefreshButton();
    CountDownText->SetText(TimeUtils::FormatActivityTime(seconds));
  }));
}

void SpecialOfferEntry::ClickSpecialOffer() {
  OpenSpecialOffer(StoreSource::SpecialOfferEntrance);
  TLog::StoreImpression(static_cast<int>(StoreSource::SpecialOfferEntrance));
}

void SpecialOfferEntry::CheckPopDialog() {
  constexpr int kLittleEnergy = 9;
  if (IsForPayers()) return Object().SetActive(false);
  if (!IsAtHome()) *hasStarted = true;
  if (!MayComeUp()) return;
  const SceneChange& arrival = ProcedureBase::Arrival();
  if (arrival.IsBackFromStory() && CharacDirSysHelper::IsCurrentChapterNeedAutoShow(User().Model().ChapterID)) return;
  if (!std::exchange(*hasStarted, true)) {
    OpenSpecialOffer(StoreSource::SpecialOfferDialog, [] { EndlessGiftManager::IsAutoOpen(); });
  } else if (arrival.IsBackFromCounter() && Power().PowerCount() <= kLittleEnergy) {
    waiting_ = Start(OfferLater());
  }
}

engine::Routine SpecialOfferEntry::OfferLater() {
  constexpr float kBeforeOffer = 5 * 60;
  co_await engine::Seconds(kBeforeOffer);
  OpenSpecialOffer(StoreSource::SpecialOfferDialog);
}

}  // namespace game
