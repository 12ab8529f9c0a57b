#include "game/merge/board/rules/boxes/BoxDraw.h"

#include <algorithm>
#include <iterator>

#include "engine/base/run/Log.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/TesterLog.h"
#include "game/core/utils/Properties.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/boxes/MagicHat.h"
#include "game/merge/board/rules/boxes/StoryItemGuarantee.h"
#include "game/merge/board/rules/boxes/Tickets.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"
#include "game/player/profile/UserProxy.h"

namespace game::Boxes {
namespace {

using Ids = std::vector<std::string>;

Ids Parts(const std::string& cell) {
  return cell.empty() ? Ids() : engine::Split(cell, ',');
}

bool Has(const Ids& ids, const std::string& id) {
  return std::find(ids.begin(), ids.end(), id) != ids.end();
}

// The tickets of one box. Those already drawn are missing until the bag is refilled. If an item is listed twice, the
// later weight counts.
class Bag {
 public:
  Bag(const Ids& list, const std::vector<int>& weights, const Ids& withheld, const std::string& boxId) {
    for (size_t i = 0; i < list.size(); ++i) {
      if (Has(withheld, list[i])) continue;
      if (i >= weights.size()) {
        engine::Log::Error("weights index out of range " + boxId);
        continue;
      }
      counts_[list[i]] = weights[i];
    }
    for (const auto& [id, count] : counts_) total_ += count;
  }

  void TakeOut(Ids& drawn) {
    if (std::ssize(drawn) >= total_) drawn.clear();
    for (const std::string& id : drawn) {
      if (int* count = counts_.Find(id)) --*count;
    }
  }
  // Returns "" if no ticket is left.
  std::string Draw() const {
    std::vector<int> counts;
    for (const auto& [id, count] : counts_) counts.push_back(count);
    const int index = DrawTicket(counts);
    return index < 0 ? "" : (counts_.begin() + index)->first;
  }
  const std::string& Rarest() const {
    const auto fewer = [](const auto& a, const auto& b) { return a.second < b.second; };
    return std::min_element(counts_.begin(), counts_.end(), fewer)->first;
  }

 private:
  engine::OrderedMap<std::string, int> counts_;
  int total_ = 0;
};

// Some boxes give new players their items in a fixed order. The last one then repeats.
bool HasSequence(const DRMergeBox& row) {
  return !row.CreatedItemsBySequence.empty() && User().MergeLevel() <= row.LimitedLevel;
}
const DRMergeItem* NextOfSequence(const DRMergeBox& row, int given) {
  const Ids sequence = Parts(row.CreatedItemsBySequence);
  return ItemConfig::GetMergeItem(sequence[std::clamp<size_t>(given, 0, sequence.size() - 1)]);
}

// Returns the items held back until an order has asked for any of them.
Ids Withheld(const DRMergeBox& row, const ConfigIds& shown) {
  Ids limited = Parts(row.OrderLimitedItems);
  const bool wasAskedFor =
      std::any_of(limited.begin(), limited.end(), [&](const auto& id) { return shown.contains(id); });
  return wasAskedFor ? Ids() : limited;
}

// A treasure box gives its guaranteed items with its last draws, unless what was drawn is one that it has given before.
void ApplyGuarantee(MergeItemStatusModel& box, const DRMergeBox& row, std::string& pick) {
  if (box.itemType != MergeItemType::TreasureBox || Has(box.treasureFloors, pick)) return;
  const Ids places = Parts(row.GuaranteedCount);
  int draw = BoxConfig::GetBoxLife(row) - static_cast<int>(places.size());
  for (const std::string& place : places) {
    const bool isForced = draw++ == box.boxLifeDamage;
    const int index = engine::ParseOr(place, 0) - 1;
    if (index < 0 || index >= std::ssize(box.treasureItems)) continue;
    const std::string& guaranteed = box.treasureItems[index];
    if (pick != guaranteed && !isForced) continue;
    pick = guaranteed;
    box.treasureFloors.push_back(pick);
  }
}

void Report(const DRMergeItem& item, const MergeItemStatusModel& box) {
  constexpr std::string_view kReportedType = "7";
  const DRMergeItem& row = *ItemConfig::GetMergeItem(box);
  if (row.BigType == kReportedType)
    TLog::ThinkingItemGet(item.ConfigId, item.BigType, TDGetSourceKey::ResBox, row.ConfigId);
  if (row.BigType == kReportedType || item.IsUpload == 1) {
    TLog::ItemGetNew(item.ConfigId, item.BigType, TDGetSourceKey::ResBox, row.ConfigId, {box.Guid});
  }
}

// Draws from the bag. `isOnBoard` is false for boxes whose event has ended.
const DRMergeItem* DrawFromBag(MergeItemStatusModel& box, const DRMergeBox& row, const ConfigIds& shown, bool isInOrder,
                               bool isOnBoard) {
  Ids list = GetBoxCreatedItems(row, isInOrder);
  if (isOnBoard && box.itemType == MergeItemType::TreasureBox) {
    RepairTreasureBoxPool(box);
    list = box.treasureItems;
  }
  const Ids withheld = Withheld(row, shown);
  Bag bag(list, GetBoxCreatedItemsWeight(row, isInOrder), withheld, row.ConfigId);
  if (withheld.empty()) bag.TakeOut(box.createdItems);
  std::string pick = bag.Draw();
  if (pick.empty()) return nullptr;
  if (isOnBoard) StoryItemGuarantee::StoryItemFloors(box, pick);
  ApplyGuarantee(box, row, pick);
  if (withheld.empty()) box.createdItems.push_back(pick);
  const bool isShown = isOnBoard && BoardHooks::Instance().GuideStep() == "DoubleEnergyGuide_S5";
  return ItemConfig::GetMergeItem(isShown ? bag.Rarest() : pick);
}

}  // namespace

Ids GetBoxCreatedItems(const DRMergeBox& row, bool isInOrder) {
  const std::string& items = isInOrder ? row.ImproveCreatedItems : row.CreatedItems;
  TesterLog("[BoxCreated] read CreatedItems:{0}", items);
  return Parts(items);
}

const std::vector<int>& GetBoxCreatedItemsWeight(const DRMergeBox& row, bool isInOrder) {
  const std::vector<int>& weights = BoxConfig::GetBoxCreatedItemsWeight(row, isInOrder);
  TesterLog("[BoxCreated] read Weight:{0}", AsText(weights));
  return weights;
}

BoxDraw PickMergeItemFromBox(MergeItemStatusModel& box, const ConfigIds& shown,
                             const std::vector<MergeItemModel>& cells) {
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  if (!row) return {};
  BoxDraw draw{nullptr, IsBoxInOrderRules(*row)};
  if (box.itemType == MergeItemType::MagicHat) {
    draw.item = PickMergItemFormMagicHat(box, cells, draw.isInOrder);
  } else if (HasSequence(*row)) {
    draw.item = NextOfSequence(*row, box.boxLifeDamage);
  } else if (!row->CreatedItems.empty()) {
    draw.item = DrawFromBag(box, *row, shown, draw.isInOrder, true);
    if (draw.item) Report(*draw.item, box);
  }
  return draw;
}

const DRMergeItem* PickMergeItemFromBoxByNoMergeUI(MergeItemStatusModel& box, const ConfigIds& shown) {
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  if (!row) return nullptr;
  if (HasSequence(*row)) return NextOfSequence(*row, box.boxLifeDamage);
  return row->CreatedItems.empty() ? nullptr : DrawFromBag(box, *row, shown, IsBoxInOrderRules(*row), false);
}

bool IsBoxInOrderRules(const DRMergeBox& box) {
  if (box.ImproveOrderID.empty() || box.ImproveOrderID == "0") return false;
  const Ids orders = Parts(box.ImproveOrderID);
  const std::vector<int> shown = BoardHooks::Instance().ShownOrders();
  const auto helps = [&](int order) { return Has(orders, engine::ToText(order)); };
  if (std::none_of(shown.begin(), shown.end(), helps)) return false;
  const Ids enough = engine::Split(box.StopImproveItems, ',');
  return !std::all_of(enough.begin(), enough.end(),
                      [](const auto& id) { return !id.empty() && ItemRules::AllItemsCanMerge(id); });
}

}  // namespace game::Boxes
