#include "game/merge/board/storage/MergeStorageManager.h"

#include <algorithm>

#include "engine/base/values/Contains.h"
#include "engine/store/Preferences.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

constexpr const char* kSize = "merge_game_common_storage_size";
constexpr int kCommon = 0;  // its number in analytics
constexpr int kTools[] = {MergeItemType::Mirror, MergeItemType::Cotton, MergeItemType::Razor};

MergeModel& Owned() {
  return ProxyManager::Get<MergeProxy>()->Model();
}

void Save() {
  ProxyManager::Get<MergeProxy>()->Save();
}

auto HasConfigId(std::string_view configId) {
  return [configId](const ItemRecord& item) { return ItemConfig::GetMergeItemStringId(*item) == configId; };
}

void SendThinkEvent() {
  engine::Json contents = engine::Json::array();
  for (const ItemRecord& item : Owned().storedItems) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(*item);
    if (DataTableUtils::IsConfigNull(row, item->itemType, item->itemLevel)) continue;
    contents.push_back({{"bag_item_info_item_id", row->ConfigId},
                        {"bag_item_info_item_type", row->BigType},
                        {"bag_item_info_item_level", row->Level}});
  }
  TLog::ThinkingUserBagItemInfo(contents.dump());
}

}  // namespace

// ---- the common storage

bool MergeStorageManager::IsOpen() const {
  return User().MergeLevel() >= DRCommonConfigHelper::StorageGuideLimitLevel() ||
         BoardHooks::Instance().StorageGuideDone();
}

int MergeStorageManager::CommonStorageSize() const {
  constexpr int kInitialSize = 5;
  return std::clamp(engine::Preferences::Instance().GetInt(kSize, kInitialSize), kInitialSize, MaxStorageSize);
}

int MergeStorageManager::GetNextStorageSlotPrice() const {
  const int size = CommonStorageSize();
  return size < MaxStorageSize ? size * 4 - 12 : 0;
}

bool MergeStorageManager::BuyStorageSlot() {
  const int price = GetNextStorageSlotPrice();
  if (price == 0) return false;
  const UseDiamondExtParameters reason{.exParam = "MergeStorageDialog",
                                       .scene = DiamondTransferScene::AddStorage,
                                       .OpenFrom = TLog::StoreShowSourceFrom::NoDiamond};
  if (!User().UseDiamond(price, reason)) return false;
  engine::Preferences::Instance().SetInt(kSize, CommonStorageSize() + 1);
  TLog::BagStatus(kCommon, CommonStorageSize() - static_cast<int>(Owned().storedItems.size()),
                  GetNextStorageSlotPrice(), "");
  return true;
}

bool MergeStorageManager::IsSpecialItem(const MergeItemStatusModel& item) const {
  return engine::Contains(kTools, item.itemType) && item.itemLevel == ItemConfig::GetMaxLevel(item.itemType);
}

bool MergeStorageManager::CanPutIntoStorage(const MergeItemStatusModel& item) const {
  if (item.IsEmpty() || item.itemBubble) return false;
  return IsSpecialItem(item) || std::ssize(Owned().storedItems) < CommonStorageSize();
}

MergeStorageManager::Put MergeStorageManager::TryPutIntoStorage(const ItemRecord& item) {
  constexpr int kSpecial = 1, kSpecialSeat = 3;
  if (!item || item->IsEmpty() || item->itemBubble) return Put::Refused;
  const DRMergeItem* row = ItemConfig::GetMergeItem(*item);
  if (DataTableUtils::IsConfigNull(row, item->itemType, item->itemLevel)) return Put::Refused;
  if (IsSpecialItem(*item)) {
    Owned().storedSpecialItems.push_back(item);
    Save();
    TLog::BagStatus(kSpecial, kSpecialSeat, GetNextStorageSlotPrice(), row->ConfigId);
    return Put::Special;
  }
  if (!CanPutIntoStorage(*item)) {
    TLog::NoticeRemind(1);
    return Put::Full;
  }
  std::vector<ItemRecord>& stored = Owned().storedItems;
  stored.push_back(item);
  Save();
  const int seat = CommonStorageSize() - static_cast<int>(stored.size()) - 1;
  TLog::BagStatus(kCommon, seat, GetNextStorageSlotPrice(), row->ConfigId);
  SendThinkEvent();
  return Put::Common;
}

const std::vector<ItemRecord>& MergeStorageManager::GetAllCommonStorage() const {
  return Owned().storedItems;
}

std::vector<ItemRecord> MergeStorageManager::GetMergeBoxes() const {
  std::vector<ItemRecord> boxes = Owned().storedItems;
  std::erase_if(boxes, [](const ItemRecord& item) { return !ItemRules::IsBox(*item); });
  return boxes;
}

bool MergeStorageManager::RemoveFromCommonStorage(const ItemRecord& item) {
  return std::erase(Owned().storedItems, item) > 0;
}

void MergeStorageManager::RemoveActivityItems() {
  std::erase_if(Owned().storedItems, [](const ItemRecord& item) { return IsBoutiqueDayItem(item->itemType); });
  Save();
}

// ---- the special storage

std::map<int, int> MergeStorageManager::GetAllSpecialStorage() const {
  std::map<int, int> counts;
  for (int type : kTools) counts[type] = 0;
  for (const ItemRecord& item : Owned().storedSpecialItems) ++counts[item->itemType];
  return counts;
}

int MergeStorageManager::GetSpecialStorageCount(std::string_view configId) const {
  const std::vector<ItemRecord>& stored = Owned().storedSpecialItems;
  return static_cast<int>(std::count_if(stored.begin(), stored.end(), HasConfigId(configId)));
}

ItemRecord MergeStorageManager::GetSpecialStorageItem(std::string_view configId) const {
  const std::vector<ItemRecord>& stored = Owned().storedSpecialItems;
  const auto found = std::find_if(stored.begin(), stored.end(), HasConfigId(configId));
  return found == stored.end() ? nullptr : *found;
}

void MergeStorageManager::RemoveFromSpecialStorage(std::string_view configId, int count, const OnRemove& onRemove) {
  for (; count > 0; --count) {
    const ItemRecord item = GetSpecialStorageItem(configId);
    if (!item) break;
    std::erase(Owned().storedSpecialItems, item);
    if (onRemove) onRemove(item);
  }
  Save();
}

bool MergeStorageManager::IsEnoughStorageItems(const Texts& items, const Texts& itemNums) const {
  std::map<std::string_view, int> needed;
  for (size_t i = 0; i < items.size(); ++i)
    needed[items[i]] += i < itemNums.size() ? engine::ParseOr(itemNums[i], 0) : 0;
  return std::all_of(needed.begin(), needed.end(),
                     [&](const auto& one) { return GetSpecialStorageCount(one.first) >= one.second; });
}

bool MergeStorageManager::CostStorageItems(const Texts& items, const Texts& itemNums, const OnRemove& onRemove) {
  if (!IsEnoughStorageItems(items, itemNums)) return false;
  for (size_t i = 0; i < items.size() && i < itemNums.size(); ++i) {
    RemoveFromSpecialStorage(items[i], engine::ParseOr(itemNums[i], 0), onRemove);
  }
  return true;
}

}  // namespace game
