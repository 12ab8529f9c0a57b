#include "game/merge/collection/CollectionManager.h"

#include <algorithm>
#include <memory>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "framework/Error.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/merge/board/records/MergeProxy.h"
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

void SortBy(CollectionManager::Rows& rows, int DRMergeCollection::*column) {
  std::stable_sort(rows.begin(), rows.end(),
                   [=](const auto* left, const auto* right) { return left->*column < right->*column; });
}

// Returns one row for each value in the column, in order. Rows without a value are left out.
CollectionManager::Rows OneOfEach(CollectionManager::Rows rows, int DRMergeCollection::*column) {
  std::erase_if(rows, [=](const auto* row) { return row->*column < 1; });
  SortBy(rows, column);
  const auto same = [=](const auto* left, const auto* right) { return left->*column == right->*column; };
  rows.erase(std::unique(rows.begin(), rows.end(), same), rows.end());
  return rows;
}

const DRMergeCollection* PageOf(const CollectionManager::Rows& pages, int page) {
  const auto found = std::find_if(pages.begin(), pages.end(), [=](const auto* one) { return one->PageOrder == page; });
  return found == pages.end() ? nullptr : *found;
}

// Returns nullptr if there is no row.
const DRMergeCollection* OnlyOne(const CollectionManager::Rows& rows, std::string_view itemId) {
  if (rows.size() > 1) throw framework::Error(engine::Format("MergeCollection表中{0}道具信息重复", itemId));
  return rows.empty() ? nullptr : rows.front();
}

}  // namespace

void CollectionManager::Init() {
  collections_ = All<DRMergeCollection>([](const auto& row) { return IsPageVisible(row.PageOrder); });
  SortBy(collections_, &DRMergeCollection::PageOrder);
  pages_ = OneOfEach(collections_, &DRMergeCollection::PageOrder);
  std::vector<std::string> paths{kRootNodeName};
  for (const DRMergeCollection* page : pages_) paths.push_back(RedPointOf(*page));
  redPoints_.emplace(paths);
  for (const MergeCollItemModel& item : ProxyManager::Get<MergeCollProxy>()->Model().Items) {
    if (item.itemState == MergeCollItemState::Gift) AddGifts(item.itemId, 1);
  }
}

void CollectionManager::OpenCollectionUI() const {
  UIExtension::OpenUIForm(UIFormType::CollectionUI, {}, true);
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
    if (row && PageOf(pages_, row->PageOrder)) return row;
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
  ProxyManager::Get<UIGuideProxy>()->SetClickCollectGift();
  return Flight(Counter::Diamonds, item.Reward);
}

// ---- pages

std::string CollectionManager::GetPageName(int page) const {
  const DRMergeCollection* row = PageOf(pages_, page);
  return row ? row->PageName : "";
}

CollectionManager::Rows CollectionManager::GetAreaItems(int page) const {
  return All<DRMergeCollection>([=](const DRMergeCollection& row) { return row.PageOrder == page; });
}

CollectionManager::Rows CollectionManager::GetAllAreaInfo(int page) const {
  return OneOfEach(GetAreaItems(page), &DRMergeCollection::AreaOrder);
}

CollectionManager::Rows CollectionManager::GetItems(int page, int area) const {
  return All<DRMergeCollection>(
      [=](const DRMergeCollection& row) { return row.PageOrder == page && row.AreaOrder == area; });
}

int CollectionManager::GetAreaHasSum(int page, int area) const {
  const MergeCollProxy& discoveries = *ProxyManager::Get<MergeCollProxy>();
  const Rows chain = GetItems(page, area);
  return static_cast<int>(std::count_if(chain.begin(), chain.end(),
                                        [&](const auto* item) { return discoveries.IsDiscovered(item->ItemID); }));
}

// ---- items

const DRMergeCollection& CollectionManager::GetItem(int page, int area, std::string_view itemId) const {
  Rows rows = GetItems(page, area);
  std::erase_if(rows, [=](const auto* row) { return row->ItemID != itemId; });
  if (const DRMergeCollection* row = OnlyOne(rows, itemId)) return *row;
  throw framework::Error(engine::Format("MergeCollection表中不存在{0}道具信息", itemId));
}

const DRMergeCollection* CollectionManager::GetItem(std::string_view itemId, bool isConBox) const {
  const auto isItem = [=](const DRMergeCollection& row) {
    return row.ItemID == itemId && (isConBox || row.Type != kIsBox);
  };
  return OnlyOne(All<DRMergeCollection>(isItem), itemId);
}

CollectionManager::Rows CollectionManager::GetItemsLink(std::string_view itemId) const {
  const DRMergeCollection* item = GetItem(itemId);
  if (DataTableUtils::IsConfigNull(item, itemId, true)) return {};
  return GetItems(item->PageOrder, item->AreaOrder);
}

int CollectionManager::GetIndexInItemsLink(std::string_view itemId) const {
  const Rows chain = GetItemsLink(itemId);
  const auto found = std::find_if(chain.begin(), chain.end(), [=](const auto* row) { return row->ItemID == itemId; });
  if (found != chain.end()) return static_cast<int>(found - chain.begin());
  engine::Log::Error(engine::Format("itemId:{0}不属于合成链路中的", itemId));
  return 0;
}

// ---- where items come from

std::string CollectionManager::GetUnlockMaxBox(int page) const {
  const MergeCollProxy& discoveries = *ProxyManager::Get<MergeCollProxy>();
  const Rows boxes = GetItems(page, 1);
  const auto best = std::find_if(boxes.rbegin(), boxes.rend(), [&](const auto* box) {
    return discoveries.GetCollItemState(box->ItemID) == MergeCollItemState::Unlock;
  });
  return best == boxes.rend() ? boxes.front()->ItemID : (*best)->ItemID;
}

std::string CollectionManager::GetCreateItem(int page, std::string_view configId) const {
  for (const DRMergeCollection* row : GetAreaItems(page)) {
    const std::vector<std::string> given = engine::Split(row->CreateItems, ',');
    if (engine::Contains(given, configId)) return row->ItemID;
  }
  return "";
}

const DRMergeCollection* CollectionManager::GetSourceBox(std::string_view itemId) const {
  const DRMergeCollection* row = GetItem(itemId);
  const DRMergeItem* item = ItemConfig::GetMergeItem(itemId);
  if (!row || !item || row->Type != kFromBox) return nullptr;
  if (item->IsNewDesUI != "1") return GetItem(GetUnlockMaxBox(row->PageOrder));
  // Some chains come out of their box from a higher level on
  for (int level = 1; level <= ItemConfig::GetMaxLevel(item->ItemType); ++level) {
    const std::string box = GetCreateItem(row->PageOrder, ItemConfig::GetMergeItem(item->ItemType, level)->ConfigId);
    if (!box.empty()) return GetItem(box);
  }
  return nullptr;
}

// ---- the page about an item

void CollectionManager::OpenCollectionInfoDialog(const std::string& configId, ItemInfoSource source,
                                                 const std::string& orderId, const std::vector<std::string>& treasures,
                                                 int lifeDamage) const {
  const DRMergeItem* item = ItemConfig::GetMergeItem(configId);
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
  OpenCollectionInfoDialog(ItemConfig::GetMergeItemStringId(item), source, "", item.treasureItems, item.boxLifeDamage);
}

}  // namespace game
