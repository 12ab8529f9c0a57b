/*
 * Turns an order's value into a list of items and a coin reward. Calculate adjusts the value and
 * draws a number of items, then each attempt splits the value, draws one box per part and has
 * GetItemByBox pick an item from each box. If the total is too far off, GetItems repeats this or
 * moves on to more items. The box weights come from the row of the last finished task that has
 * one, and that row is kept until OnEnterLevel. Calculate has to set orderId_ first, because the
 * box steps use it to recognise the current order.
 */
#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <map>
#include <numeric>

#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Format.h"
#include "engine/base/values/Contains.h"
#include "game/analytics/records/Event.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/TesterLog.h"
#include "game/core/services/EventManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"
#include "game/player/profile/RFMHelper.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

// Chooses the boxes whose items an order asks for, and the number of items.
namespace game {
namespace {

namespace Common = DRCommonConfigHelper;

// The box types that orders can use, with their columns in the table of weights.
constexpr struct {
  int boxType;
  int DRMOrderBoxWeight::*weight;
} kBoxes[] = {
    {1, &DRMOrderBoxWeight::A},  {2, &DRMOrderBoxWeight::B}, {19, &DRMOrderBoxWeight::W}, {23, &DRMOrderBoxWeight::Y},
    {17, &DRMOrderBoxWeight::T}, {5, &DRMOrderBoxWeight::E}, {20, &DRMOrderBoxWeight::X}, {3, &DRMOrderBoxWeight::C},
    {18, &DRMOrderBoxWeight::V}, {4, &DRMOrderBoxWeight::D}, {7, &DRMOrderBoxWeight::G},  {6, &DRMOrderBoxWeight::F},
};

// Returns a random share from a range such as "0.2-0.3".
float Share(std::string_view range) {
  const std::vector<std::string> ends = engine::Split(range, '-');
  // Text that isn't two parts gives a share of 0, so that item gets no value and the last one gets
  // more.
  if (ends.size() != 2) return 0;
  return engine::Random::Instance().Range(engine::ParseOr(ends[0], 0.0f), engine::ParseOr(ends[1], 0.0f));
}

// Splits the order's value among its one to three items. The result is empty for any other number.
std::vector<float> GetItemValue(int value, int count) {
  const auto whole = static_cast<float>(value);
  if (count < 1 || count > 3) return {};
  if (count == 1) return {whole};
  const std::string ranges = count == 2 ? Common::ShareForTwoItems() : Common::SharesForThreeItems();
  std::vector<float> values;
  for (const std::string& range : engine::Split(ranges, ';')) values.push_back(whole * Share(range));
  // Surplus ranges are dropped and missing ones become 0, so the result has exactly `count` values
  // once the last is added.
  values.resize(static_cast<size_t>(count) - 1);
  // Subtracts the earlier parts from the whole, so the parts add up to the order's value. For 100
  // with shares of 0.2 and 0.3, the three items get 20, 30 and 50.
  values.push_back(std::accumulate(values.begin(), values.end(), whole, std::minus<>()));
  return values;
}

int GetItemNumByLevel(int level) {
  const auto* row =
      FindRow<DRMOrderLevelWeight>([=](const auto& one) { return one.LevelMin <= level && level <= one.LevelMax; });
  if (!row) engine::Log::Error(engine::Format("GetItemNumByLevel({0}) Failed!", level));
  // Draws one, two or three by the weights of the row for this level. Without a row the order
  // starts with one item.
  return row ? RandomUtil::GetRandomId({{1, row->One}, {2, row->Two}, {3, row->Three}}) : 1;
}

// Adjusts the value to the player's purchase group.
int ScaleByPurchaseGroup(int value) {
  const int group = RFMHelper::Instance().GetRFMGroupId();
  const auto* row = FindRow<DRMOrderNewRFM>([=](const auto& one) { return one.RFM_ID == group; });
  // A group without a row keeps the value unchanged. With a factor of 1.2, a value of 50 becomes
  // 60.
  if (DataTableUtils::IsConfigNull(row, group)) return value;
  return static_cast<int>(std::nearbyint(row->OrderValue * static_cast<float>(value)));
}

bool OwnsBox(int boxType) {
  return ProxyManager::Get<MergeProxy>()->HasItemAll(boxType);
}

}  // namespace

float MergeOrderRules::Attempt::Value() const {
  return std::accumulate(items.begin(), items.end(), 0.0f, [](float sum, const auto& one) { return sum + one.value; });
}

// ---- items

MergeOrderRules::Contents MergeOrderRules::Calculate(int orderId, int orderValue, bool ignoreOrderRate) {
  // Set before anything else, since the choice of boxes, the rare item rate and the log messages
  // all read it.
  orderId_ = orderId;
  const Attempt found = GetItems(ignoreOrderRate ? orderValue : ScaleByPurchaseGroup(orderValue));
  const ConfigIds ids = IdsOf(found.items);
  TesterLog("{0} {1}, worth {2}, asks for {3}, which are worth {4}", kTag, orderId, orderValue, AsText(ids),
            found.Value());
  // The coins follow from what the chosen items are worth, not from the value asked for, so an
  // inexact match changes the reward as well.
  return {AsText(ids), GetCoinRewardByValue(found.Value())};
}

MergeOrderRules::ConfigIds MergeOrderRules::IdsOf(const std::vector<ItemValue>& items) const {
  ConfigIds ids;
  for (const ItemValue& item : items) {
    // An item without a row is logged and left out, so the list can be shorter than `items` or
    // even empty.
    if (const DRMergeItem* row = ItemConfig::GetMergeItem(item.type, item.level)) {
      ids.push_back(row->ConfigId);
    } else {
      engine::Log::Error(engine::Format("{0} GetItemsList() GetMergeItemStringId({1}, {2}) Failed! orderId: {3}", kTag,
                                        item.type, item.level, orderId_));
    }
  }
  // Sorting gives the same set of items the same text, whatever order the boxes were drawn in.
  std::sort(ids.begin(), ids.end());
  return ids;
}

// If a few items can't match the value closely enough, tries more items.
MergeOrderRules::Attempt MergeOrderRules::GetItems(int value) {
  int count = GetItemNumByLevel(User().MergeLevel());
  Attempt found = AttemptItems(count, value);
  // Changing `count` here is what lets the next check run on the new attempt. For example, with a
  // tolerance of 5, one item worth 90 for a value of 100 is 10 off, so two items are tried.
  if (count == 1 && found.difference > Common::ToleranceForOneItem()) found = AttemptItems(count = 2, value);
  if (count == 2 && found.difference > Common::ToleranceForTwoItems()) {
    // Two items get several attempts before a third is added. Each further step replaces the
    // earlier result without comparing the two.
    found = TryRepeatedly(count, value, Common::ToleranceForTwoItems());
    if (found.difference > Common::ToleranceForTwoItems()) found = AttemptItems(count = 3, value);
  }
  // One tolerance decides whether three items are tried again, and a separate one decides when
  // those attempts may stop.
  if (count == 3 && found.difference > Common::ToleranceForThreeItems())
    found = TryRepeatedly(count, value, Common::RetryToleranceForThreeItems());
  return found;
}

MergeOrderRules::Attempt MergeOrderRules::TryRepeatedly(int count, int value, int closeEnough) {
  Attempt best = AttemptItems(count, value);
  // The first attempt above counts too: with OrderAttempts at 5, up to four more follow. At least
  // one attempt is made whatever the setting, and the closest one is returned.
  for (int left = Common::OrderAttempts() - 1; left > 0 && best.difference > closeEnough; --left) {
    Attempt another = AttemptItems(count, value);
    if (another.difference < best.difference) best = std::move(another);
  }
  return best;
}

MergeOrderRules::Attempt MergeOrderRules::AttemptItems(int count, int value) {
  constexpr int kNoValues = 1, kNoBoxes = 2;
  const auto wanted = static_cast<size_t>(count);
  const std::vector<float> values = GetItemValue(value, count);
  if (values.size() != wanted) return Fail(kNoValues, value);
  const std::optional<std::vector<int>> boxes = GetBoxByValue(count);
  if (!boxes || boxes->size() != wanted) return Fail(kNoBoxes, value);
  Attempt attempt;
  // Part i of the value belongs to box i, which is why both lists were checked against the wanted
  // size first.
  for (size_t i = 0; i < wanted; ++i) attempt.items.push_back(GetItemByBox((*boxes)[i], values[i]));
  // The total is cut to a whole number before the comparison, so items worth 99.8 for a value of
  // 100 count as 1 off.
  attempt.difference = std::abs(static_cast<int>(attempt.Value()) - value);
  return attempt;
}

// The order then asks for an item that is worth nothing to it, and no further attempts are made.
MergeOrderRules::Attempt MergeOrderRules::Fail(int errorCode, int value) const {
  engine::Log::Error(
      engine::Format("MergeOrderRules.GetItems() Failed! orderId: {0}, orderValue: {1}", orderId_, value));
  Record("auto_item", errorCode, orderId_, value);
  return {{kFallbackItem}};
}

void MergeOrderRules::Record(const std::string& action, int errorCode, int orderId, int orderValue,
                             const std::vector<std::string>& parameters) {
  Properties properties{{"action", action},
                        {"error_code", engine::ToText(errorCode)},
                        {"orderId", engine::ToText(orderId)},
                        {"orderValue", engine::ToText(orderValue)}};
  // Parameters come as a name followed by its value. A last name without a value is ignored, and a
  // name that is already in use replaces that property. Writing the check as `i + 1 < size` also
  // keeps it correct for an empty list.
  for (size_t i = 0; i + 1 < parameters.size(); i += 2) properties[parameters[i]] = parameters[i + 1];
  TLog::Record("dynamic_order", std::move(properties));
}

// ---- boxes

std::optional<std::vector<int>> MergeOrderRules::GetBoxByValue(int count) {
  const DRMOrderBoxWeight* row = GetCurBoxWeight();
  if (!row) {
    engine::Log::Error(engine::Format("GetBoxByValue() BoxWeightConf is null! orderId: {0}", orderId_));
    return std::nullopt;
  }
  std::vector<Weighted> boxes;
  for (const auto& [type, weight] : kBoxes) {
    // A box takes part only if its column in the current row has a weight above 0 and the player
    // has such a box.
    if (row->*weight > 0 && OwnsBox(type)) boxes.push_back({type, row->*weight});
  }
  if (boxes.empty()) {
    engine::Log::Error(engine::Format("GetBoxByValue() lstWeights is empty! orderId: {0}", orderId_));
    return std::nullopt;
  }
  // This can shorten the list but never empties it, so the draws below have a box to choose from.
  OptimizeBoxSelectByShow(boxes);
  const float rest = 1 - Common::ChosenBoxPenalty();
  std::vector<int> chosen;
  for (int i = 0; i < count; ++i) {
    Weighted& box = boxes[std::max(RandomUtil::GetRandomIdx(boxes), 0)];
    chosen.push_back(box.id);
    // A chosen box stays in the draw with less weight, so it can be chosen again but is less
    // likely to be. With a penalty of 0.4, a weight of 100 drops to 60 and then to 36. The minimum
    // of 1 keeps it possible to draw.
    box.weight = std::max(1, static_cast<int>(std::nearbyint(rest * static_cast<float>(box.weight))));
  }
  const int forced = GetForceBoxType();
  if (forced > 0 && OwnsBox(forced) && !chosen.empty() && !engine::Contains(chosen, forced)) {
    // The forced box takes the place of a drawn one instead of being added, because AttemptItems
    // needs exactly `count` boxes.
    chosen[engine::Random::Instance().Range(0, count)] = forced;
  }
  return chosen;
}

// Later in the game, leaves out boxes from which the next orders already need enough, unless that leaves none.
void MergeOrderRules::OptimizeBoxSelectByShow(std::vector<Weighted>& boxes) {
  const MergeOrderProxy::Rows &shown = orders_.Line().OrderShownNextFrame(),
                              &queue = orders_.Line().OrderQueueToBeShowSoon();
  if (!orders_.Model().bOrderShowSelectBox || (shown.empty() && queue.empty())) return;
  std::map<int, int> asked;
  const auto add = [&](const ConfigIds& needs) {
    // Counts single needs, not orders: an order for two items from the same box adds 2.
    for (const std::string& need : needs) ++asked[BoxItemRules::GetOriginBoxTypeByItemType(need)];
  };
  for (const auto* orders : {&shown, &queue}) {
    for (const DRMergeOrder* order : *orders) {
      if (order->OrderId != orderId_ && OrderTerms::IsOrderReady(*order)) add(MergeOrderProxy::NeedsOf(*order));
    }
  }
  // Of the tiny orders, only the first in the list counts towards the limits.
  if (const auto& tiny = orders_.Model().TinyOrders; !tiny.empty()) add(tiny.front().NeedItems);
  std::map<int, int> limits;
  const std::string text = Common::BoxLimits();
  for (const Vector2Int pair : DataTableUtils::ParseVector2IntArray(text, ';', ',')) limits[pair.x] = pair.y;
  std::vector<Weighted> free;
  std::copy_if(boxes.begin(), boxes.end(), std::back_inserter(free), [&](const Weighted& box) {
    const auto limit = limits.find(box.id);
    // With a limit of 2, a box stays while fewer than two of its items are asked for. A limit
    // below 1 works like 1, so such a box is still free until its first item is asked for. Boxes
    // without a limit stay.
    return limit == limits.end() || asked[box.id] < std::max(limit->second, 1);
  });
  if (!free.empty()) boxes = std::move(free);
}

// After certain tasks, a number of orders have to use the new box. Returns its type, or 0 if there is none.
int MergeOrderRules::GetForceBoxType() {
  ForceBoxInfo& force = orders_.Model().forceBoxInfo;
  const auto* row = force.ConfigId > 0 ? FindRow<DRMOrderBoxWeight>(force.ConfigId) : nullptr;
  if (!row) return 0;
  // One order can come here several times, as each attempt chooses its boxes anew. Remembering the
  // ids counts it once and gives it the same answer each time.
  const bool isKnown = engine::Contains(force.lstOrders, orderId_);
  // With ForceOrderNum at 3, the first three ids get the box, and the fourth clears the record and
  // gets none.
  if (!isKnown && std::ssize(force.lstOrders) >= row->ForceOrderNum) {
    force = {};
    return 0;
  }
  if (!isKnown) force.lstOrders.push_back(orderId_);
  return row->ForceBoxType;
}

// ---- how far the player is

// Once orders keep to the limits of their boxes, no box is forced on them any more.
void MergeOrderRules::OnRegister() {
  if (orders_.Model().bOrderShowSelectBox) return;
  EventManager::Instance().AddEventListener(EventId::TaskFinished, engine::On<&MergeOrderRules::OnTaskFinished>(this));
}

void MergeOrderRules::OnEnterLevel() {
  // Makes the next GetCurBoxWeight look at the finished tasks again. Until then the kept row stays
  // in use, even if a task is finished in between.
  boxWeight_.reset();
}

void MergeOrderRules::OnTaskFinished(engine::Args& args) {
  const int taskId = args.Get(0, 0);
  const auto* row = FindRow<DRMOrderBoxWeight>([=](const auto& one) { return one.Value == taskId; });
  if (taskId == Common::BoxLimitsFromTask()) orders_.SetOrderShowSelectBox();
  // Replaces the whole record, so the count of forced orders starts again for the new task.
  if (row && row->ForceBoxType > 0 && row->ForceOrderNum > 0) orders_.Model().forceBoxInfo = {.ConfigId = row->Id};
  orders_.Save();
}

const DRMOrderBoxWeight* MergeOrderRules::GetCurBoxWeight() {
  constexpr int kFirst = 1;
  // The optional holds a pointer, so a lookup that found no row is remembered too and isn't
  // repeated.
  if (boxWeight_) return *boxWeight_;
  const int taskId = CalculateTaskId();
  if (taskId < 1) engine::Log::Warning(engine::Format("GetCurBoxWeight() Get CurTaskId({0}) Failed!", taskId));
  const auto isOfTask = [=](const DRMOrderBoxWeight& one) { return one.Value == taskId; };
  // A player who has finished no task from the table uses the row with id 1.
  boxWeight_ = taskId > 0 ? FindRow<DRMOrderBoxWeight>(isOfTask) : FindRow<DRMOrderBoxWeight>(kFirst);
  const auto* limits =
      FindRow<DRMOrderBoxWeight>([](const auto& one) { return one.Value == Common::BoxLimitsFromTask(); });
  // Turns the limits on for a player who is already at or past their row, without waiting for
  // OnTaskFinished. The row can be used here without a null check, because CalculateTaskId returns
  // a positive id only if it found a row for it.
  if (taskId > 0 && limits && (*boxWeight_)->Id >= limits->Id && !orders_.Model().bOrderShowSelectBox) {
    orders_.SetOrderShowSelectBox();
  }
  return *boxWeight_;
}

// Returns the last finished task that changed which boxes orders use, or -1 if there is none yet. If the saved game
// lists no such task, all tasks of earlier chapters count as done.
int MergeOrderRules::CalculateTaskId() {
  constexpr int kNone = -1;
  const auto lastOf = [](const std::vector<int>& tasks) {
    // Searches from the newest task backwards. If tasks 5, 9 and 12 are finished and the table has
    // 5 and 9, the result is 9.
    const auto last = std::find_if(tasks.rbegin(), tasks.rend(), [](int taskId) {
      return FindRow<DRMOrderBoxWeight>([=](const auto& one) { return one.Value == taskId; }) != nullptr;
    });
    return last == tasks.rend() ? kNone : *last;
  };
  int taskId = lastOf(User().Model().FinishTaskIDs);
  const StoryLineManager& line = StoryLineManager::Instance();
  // Goes back one chapter at a time until a task is found or there is no earlier chapter. A
  // chapter without a task list is simply passed over.
  for (int chapter = line.FindPreId(User().Model().ChapterID); taskId == kNone && chapter > 0;) {
    taskId = lastOf(StoryLineManager::GetChapterTaskIds(chapter).value_or(std::vector<int>()));
    chapter = line.FindPreId(chapter);
  }
  return taskId;
}

}  // namespace game
