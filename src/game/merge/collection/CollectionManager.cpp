#include "game/merge/collection/CollectionManager.h"

#include <algorithm>
#include <memory>

#include "engine/base/run/Log.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"
#include "game/merge/collection/CollectionInfoData.h"
#include "game/merge/collection/MergeCollProxy.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/state/BranchStoryProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

// Players who have reached the side stories get a page for the items in them.
bool HasSideStories() {
  return BranchStoryManager::IsOn() && BranchStories().InVersion(1);
}

bool IsPageVisible(int page) {
  constexpr int kSideStories = 17, kNeverShown = 18;
  return page != kNeverShown && (page != kSideStories || HasSideStories());
}

// Returns one row for each value in the column, in order. Rows without a value are left out.
CollectionManager::Rows OneOfEach(CollectionManager::Rows rows, int DRMergeCollection::*column) {
  std::erase_if(rows, [=](const auto* row) { return row->*column < 1; });
  std::stable_sort(rows.begin(), rows.end(),
                   [=](const auto* left, const auto* right) { return left->*column < right->*column; });
  const auto same = [=](const auto* left, const auto* right) { return left->*column == right->*column; };
  rows.erase(std::unique(rows.begin(), rows.end(), same), rows.end());
  return rows;
}

}  // namespace

void CollectionManager::Init() {
  pages_ = OneOfEach(All<DRMergeCollection>([](const auto& row) { return IsPageVisible(row.PageOrder); }),
                     &DRMergeCollection::PageOrder);
  std::vector<std::string> paths{kRootNodeName};
  for (const DRMergeCollection* page : pages_) paths.push_back(RedPointOf(*page));
  redPoints_.emplace(paths);
  for (const MergeCollItemModel& item : ProxyManager::Get<MergeCollProxy>()->Model().Items) {
    if (item.itemState == MergeCollItemState::Gift) AddGifts(item.itemId, 1);
  }
}

// ---- gifts

std::string CollectionManager::RedPointOf(const DRMergeCollection& row) {
  return std::string(kRootNodeName) + "." + row.PageName;
}

void CollectionManager::AddGifts(std::string_view itemId, int more) {
  const DRMergeCollection* row = GetItem(itemId);
  if (row && redPoints_) redPoints_->SetInvoke(RedPointOf(*row), more);
}

const DRMergeCollection* CollectionManager::FirstGift() const {
  for (const MergeCollItemModel& item : ProxyManager::Get<MergeCollProxy>()->Model().Items) {
    const DRMergeCollection* row = item.itemState == MergeCollItemState::Gift ? GetItem(item.itemId) : nullptr;
    if (row && IsPageVisible(row->PageOrder)) return row;
  }
  return nullptr;
}

std::optional<Flight> CollectionManager::TakeGift(const DRMergeCollection& item) {
  MergeCollProxy& discoveries = *ProxyManager::Get<MergeCollProxy>();
  if (discoveries.GetCollItemState(item.ItemID) != MergeCollItemState::Gift) return std::nullopt;
  User().AddDiamond(item.Reward, {.exParam = "CollectionUI",
                                  .notify = false,
                                  .scene = DiamondTransferScene::Collection,
                                  .OpenFrom = TLog::StoreShowSourceFrom::CollectionUI});
  discoveries.SetMergeCollItemState(item.ItemID, MergeCollItemState::Unlock);
  ProxyManager::Get<UIGuideProxy>()->ClickCollectGift();
  return Flight(Counter::Diamonds, item.Reward);
}

// ---- rows

CollectionManager::Rows CollectionManager::GetAllAreaInfo(int page) const {
  const auto isShown = [=](const DRMergeCollection& row) {
    const DRMergeItem* item = row.PageOrder == page ? ItemConfig::Get(row.ItemID) : nullptr;
    return item && MergeCollProxy::CanBeDiscovered(item->ItemType);
  };
  return OneOfEach(All<DRMergeCollection>(isShown), &DRMergeCollection::AreaOrder);
}

const DRMergeCollection* CollectionManager::GetItem(std::string_view itemId) const {
  return FindRow<DRMergeCollection>([&](const DRMergeCollection& row) { return row.ItemID == itemId; });
}

CollectionManager::Rows CollectionManager::GetItemsLink(std::string_view itemId) const {
  const DRMergeCollection* item = GetItem(itemId);
  if (!item) return {};
  return All<DRMergeCollection>([&](const DRMergeCollection& row) {
    return row.PageOrder == item->PageOrder && row.AreaOrder == item->AreaOrder;
  });
}

const DRMergeCollection* CollectionManager::GetSourceBox(std::string_view itemId) const {
  const DRMergeItem* item = ItemConfig::Get(itemId);
  const DRMergeItem* firstBox = item ? ItemConfig::Get(BoxItemRules::GetBoxTypeByItemType(item->ItemType), 1) : nullptr;
  if (!firstBox) return nullptr;
  const MergeCollProxy& discoveries = *ProxyManager::Get<MergeCollProxy>();
  const DRMergeCollection* best = nullptr;
  for (const DRMergeCollection* box : GetItemsLink(firstBox->ConfigId)) {
    if (!BoxConfig::Get(box->ItemID)) continue;
    if (!best || discoveries.GetCollItemState(box->ItemID) == MergeCollItemState::Unlock) best = box;
  }
  return best;
}

// ---- the page about an item

void CollectionManager::OpenCollectionInfoDialog(const std::string& configId, ItemInfoSource source,
                                                 const std::string& orderId, const std::vector<std::string>& treasures,
                                                 int lifeDamage) const {
  const DRMergeItem* item = ItemConfig::Get(configId);
  if (configId.empty() || DataTableUtils::IsConfigNull(item, configId)) return;
  if (IsPropItem(item->ItemType)) {
    UIExtension::OpenUIForm(UIFormType::ItemPropDetailDialog, configId, true);
  } else if (IsPackedItem(item->ItemType)) {
    UIExtension::OpenUIForm(UIFormType::PackedItemInfoDialog, configId, true);
  } else if (GetItem(configId)) {
    const CollectionInfoData data{configId, treasures, lifeDamage, source, orderId};
    UIExtension::OpenUIForm(UIFormType::CollectionInfoDialog, std::make_shared<CollectionInfoData>(data), true);
  } else {
    engine::Log::Error("Collection表格中不存在ItemID为" + configId + "的数据");
  }
}

void CollectionManager::OpenCollectionInfoDialog(MergeItemStatusModel& item, ItemInfoSource source) const {
  if (item.itemType == MergeItemType::TreasureBox) {
    Boxes::RepairTreasureBoxPool(item);  // settle the contents now, so that the box really gives what the page shows
    ProxyManager::Get<MergeProxy>()->Save();
  }
  OpenCollectionInfoDialog(ItemConfig::ConfigIdOf(item), source, "", item.treasureItems, item.boxLifeDamage);
}

}  // namespace game
