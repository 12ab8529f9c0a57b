/*
 * Keeps a page's pack buttons in step with the product table and picks the best of them when only
 * one may come up. OnEnabled registers the page in ofPage, fits the number of buttons to
 * PacksWithButton, sets each one up and starts a repeating Refresh. Refresh, OfferAfterCounter and
 * OpenPack all rely on Best, which compares the entries by PackPriority. Until OnEnabled has run
 * there are no entries, and these methods find nothing.
 */
#include "game/shop/packs/PackEntries.h"

#include <algorithm>

#include "engine/base/run/PerRun.h"
#include "engine/scene/Every.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/packs/CommonPacks.h"
#include "game/shop/packs/PackPrices.h"
#include "game/shop/packs/PackSales.h"

namespace game {
namespace {

// The page enabled last. It isn't cleared when that page is hidden, so OfPage also checks that the
// page is active.
engine::PerRun<engine::Ref<PackEntries>> ofPage;

// Returns the packs that have a button, at this player's price. The common pack comes last, once for all its sizes.
std::vector<const DRMergePurchaseItem*> PacksWithButton() {
  constexpr int kPack = 3;
  std::vector<const DRMergePurchaseItem*> packs, common;
  for (const auto& [name, rows] : PackPrices::GetPurchaseItems({.AndOtherChecks = [](const DRMergePurchaseItem& row) {
         return row.BigType == kPack && row.PopupType != 0;
       }})) {
    const bool isCommon = CommonPacks::IsCommonPack(*rows.front());
    // Assigned rather than appended, so there is one common button at most. Any row will do to
    // stand for the pack.
    if (isCommon) common = {rows.front()};
    if (!isCommon) packs.insert(packs.end(), rows.begin(), rows.end());
  }
  packs.insert(packs.end(), common.begin(), common.end());
  return packs;
}

bool HasPicture(const CommonPackerEntry& entry) {
  return entry.IsMainShow();
}

}  // namespace

PackEntries* PackEntries::OfPage() {
  PackEntries* last = ofPage->Get();
  return last && last->Object().ActiveInTree() ? last : nullptr;
}

void PackEntries::OnEnabled() {
  *ofPage = this;
  const auto packs = PacksWithButton();
  // Existing buttons are kept and only the difference is copied or destroyed. A kept button may
  // get another pack, so Init runs for all of them below.
  while (entries_.size() < packs.size()) {
    entries_.emplace_back(PackerEntry->Object().CopyTo(*PackerEntry->Object().Parent()).Get<CommonPackerEntry>());
  }
  for (; entries_.size() > packs.size(); entries_.pop_back()) entries_.back()->Object().Destroy();
  for (size_t i = 0; i < packs.size(); ++i) {
    entries_[i]->Init(packs[i]->ProductKey, !packs[i]->PackIconPic.empty(),
                      static_cast<TLog::StoreShowSourceFrom>(OpenFrom));
  }
  Start(engine::Every(1, [this] { Refresh(); }));
}

template <class Test>
CommonPackerEntry* PackEntries::Best(Test&& test) const {
  CommonPackerEntry* best = nullptr;
  for (const auto& entry : entries_) {
    // Only a strictly higher priority wins, so among equals the earlier entry stays. OnSale is
    // asked last, just for entries that would win.
    const bool better = !best || entry->Pack().PackPriority > best->Pack().PackPriority;
    if (better && test(*entry) && entry->OnSale()) best = entry.Get();
  }
  return best;
}

void PackEntries::Refresh() {
  const CommonPackerEntry* only = OnlyBest ? Best(HasPicture) : nullptr;
  for (const auto& entry : entries_) {
    // If no entry qualifies, `only` is null and every button is hidden.
    if (OnlyBest && entry.Get() != only) {
      entry->Object().SetActive(false);
    } else {
      entry->RefreshButton();
    }
  }
}

bool PackEntries::CheckFirstOpen() {
  bool any = false;
  // The |= doesn't stop at the first true, so each pack gets its chance to open.
  for (const auto& entry : entries_) any |= entry->CheckFirstOpen();
  for (const auto& entry : entries_) Shop().UnifiedData(entry->Pack().ProductKey);
  Shop().SavePurchase();
  Refresh();
  return any;
}

void PackEntries::OfferAfterCounter() {
  constexpr int64_t kMinPause = 5 * TimeUtils::MinuteSeconds;
  // The pause is counted from the stamp that PackSales::SetBackMainTime writes. If that was 100
  // seconds ago, 200 are left and nothing comes up.
  if (TimeUtils::TimeLeft(Shop().Corrected(Shop().Model().LastShowByBackMain), kMinPause) > 0) return;
  if (CommonPackerEntry* best = Best(HasPicture)) best->ShowGiftPackerPopDialogWhenBackFormMerge();
}

void PackEntries::OpenPack(Lack lack) {
  // Unlike the offer after the counter, this doesn't ask for IsMainShow, only for a matching
  // PopupType.
  CommonPackerEntry* best = Best([=](const CommonPackerEntry& entry) { return entry.Pack().PopupType == lack; });
  if (best) best->ShowPopDialogOnNoEnergyOrDiamond();
}

}  // namespace game
