#include "game/merge/collection/CollectionManager.h"

#include <memory>

#include "engine/base/run/Log.h"
#include "game/core/StandIn.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionInfoData.h"
#include "game/merge/collection/MergeCollProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

/// Whoever has come to the side stories has a page for their things.
bool HasSideStories() {
  StandIn();
  return false;
}

bool IsPageVisible(int page) {
  constexpr int kSideStories = 17, kNeverShown = 18;
  return page != kNeverShown && (page != kSideStories || HasSideStories());
}

std::string RedPointOf(const DRMergeCollection& row) {
  return std::string(CollectionManager::kRootNodeName) + "." + row.PageName;
}

}  // namespace

void CollectionManager::Init() {
  std::vector<std::string> paths{kRootNodeName};
  for (const DRMergeCollection* row : All<DRMergeCollection>()) {
    if (IsPageVisible(row->PageOrder)) paths.push_back(RedPointOf(*row));
  }
  redPoints_.emplace(paths);
  for (const MergeCollItemModel& item : ProxyManager::Get<MergeCollProxy>()->Model().Items) {
    if (item.itemState == MergeCollItemState::Gift) AddGift(item.itemId);
  }
}

void CollectionManager::AddGift(std::string_view itemId) {
  const DRMergeCollection* row = GetItem(itemId);
  if (row && redPoints_) redPoints_->SetInvoke(RedPointOf(*row), 1);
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

void CollectionManager::OpenCollectionInfoDialog(const std::string& configId, ItemInfoSource source,
                                                 const std::string& orderId, const std::vector<std::string>& treasures,
                                                 int lifeDamage) const {
  const DRMergeItem* item = ItemConfig::Get(configId);
  if (configId.empty() || DataTableUtils::IsConfigNull(item, configId)) return;
  if (IsPropItem(item->ItemType)) {
    UIExtension::OpenUIForm(UIFormType::ItemPropDetailDialog, configId, true);
  } else if (GetItem(configId)) {
    const CollectionInfoData data{configId, treasures, lifeDamage, source, orderId};
    UIExtension::OpenUIForm(UIFormType::CollectionInfoDialog, std::make_shared<CollectionInfoData>(data), true);
  } else {
    engine::Log::Error("Collection表格中不存在ItemID为" + configId + "的数据");
  }
}

void CollectionManager::OpenCollectionInfoDialog(const MergeItemStatusModel& item, ItemInfoSource source) const {
  OpenCollectionInfoDialog(ItemConfig::ConfigIdOf(item), source, "", item.treasureItems, item.boxLifeDamage);
}

}  // namespace game
