#include "game/home/greeting/PackEntries.h"

#include <algorithm>

#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/packs/CommonPacks.h"

namespace game {
namespace {

/// Packs that can stand here: those that come up by themselves. Of the common pack one size stands for all.
std::vector<const DRMergePurchaseItem*> Packs() {
  constexpr int kPack = 3;
  const auto groups = PurchaseProxy::GetPurchaseItems({.AndOtherChecks = [](const DRMergePurchaseItem& row) {
    return row.BigType == kPack && row.PopupType != 0 && !row.ProductName.empty();
  }});
  std::vector<const DRMergePurchaseItem*> packs;
  for (const auto& [name, rows] : groups) {
    const bool common = CommonPacks::IsCommonPack(*rows.front());
    packs.insert(packs.end(), rows.begin(), common ? rows.begin() + 1 : rows.end());
  }
  return packs;
}

template <class Test>
CommonPackerEntry* Best(const std::vector<engine::Ref<CommonPackerEntry>>& entries, Test&& test) {
  CommonPackerEntry* best = nullptr;
  for (const auto& entry : entries) {
    if (test(*entry) && (!best || entry->Priority() > best->Priority())) best = entry.Get();
  }
  return best;
}

}  // namespace

void PackEntries::OnCreated() {
  for (const DRMergePurchaseItem* row : Packs()) {
    engine::SceneObject& copy = PackerEntry->Object().CopyTo(Object());
    copy.SetActive(true);
    entries_.emplace_back(*copy.Get<CommonPackerEntry>());
    entries_.back()->Init(*row, !row->PackIconPic.empty(), TLog::StoreShowSourceFrom::MainUIGiftBtn);
  }
}

void PackEntries::Refresh() {
  for (const auto& entry : entries_) entry->RefreshButton();
}

void PackEntries::CheckFirstOpen() {
  for (const auto& entry : entries_) entry->CheckFirstOpen();
  for (const auto& entry : entries_) Shop().UnifiedData(entry->ProductKey());
}

bool PackEntries::MayOpenAfterCounter(const CommonPackerEntry& entry) const {
  if (entry.ProductKey() == PurchaseProxy::kGiftBundles[0]) return Shop().IsSpecialOfferPackerEnable();
  return entry.IsMainShow() && Shop().PackerShow(entry.ProductKey());
}

void PackEntries::OpenAfterCounter() {
  constexpr int64_t kRest = 300;
  if (TimeUtils::TimeLeft(Shop().Model().LastShowByBackMain, kRest, TimeUtils::NowTimeStamp()) > 0) return;
  auto* best = Best(entries_, [this](const CommonPackerEntry& entry) { return MayOpenAfterCounter(entry); });
  if (best) best->ShowGiftPackerPopDialogWhenBackFormMerge();
}

void PackEntries::OpenPack(int popupType) {
  auto* best = Best(entries_, [popupType](const CommonPackerEntry& entry) {
    const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(entry.ProductKey());
    return row && row->PopupType == popupType && Shop().PackerShow(entry.ProductKey());
  });
  if (best) best->ShowPopDialogOnNoEnergyOrDiamond();
}

}  // namespace game
