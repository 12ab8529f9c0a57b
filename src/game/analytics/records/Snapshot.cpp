/*
 * Turns the state of the board, the storage and the orders into text parameters for analytics. Now
 * lets the sources fill an empty snapshot, and AddBoardParams filters, sorts and joins its
 * contents into one text per key. The helpers pass pointers to the snapshot's own items and
 * orders, so it must stay alive and unchanged until AddBoardParams returns. UploadSnapShot takes
 * another path: it sends the fact "board_state" and the ids from RealOrders under a shared upload
 * number.
 */
#include "game/analytics/records/Snapshot.h"

#include <algorithm>
#include <cmath>

#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/core/utils/JsonSerializeHelper.h"

namespace game {
namespace {

using Item = Snapshot::Item;
using Items = std::vector<const Item*>;

// "2+order~A1_05"
std::string WithSource(const Item* item) {
  std::string text;
  engine::AppendNumber(text, item->createdFrom);
  text += '+';
  text += item->createdFromText;
  text += '~';
  text += item->id;
  return text;
}

std::string_view IdOf(const Item* item) {
  return item->id;
}

// Appends to what the list already holds, which lets AddBoardParams gather boxes from the board
// and then from the storage.
template <class Test>
void Collect(const std::vector<Item>& from, Items& to, Test test) {
  for (const Item& item : from) {
    if (test(item)) to.push_back(&item);
  }
}
template <class Test>
Items ItemsWhere(const std::vector<Item>& of, Test test) {
  Items found;
  Collect(of, found, test);
  return found;
}

// Ids compare as text, so "A1_05" comes before "A1_10", but "A1_10" before "A1_9". Items with the
// same id keep the order in which they were collected.
void SortById(Items& items) {
  std::stable_sort(items.begin(), items.end(), [](const Item* a, const Item* b) { return a->id < b->id; });
}

bool IsBox(const Item& item) {
  return item.movable && item.kind == Item::Kind::Box;
}

// Returns the diamonds needed to skip the rest of the cooldown.
int CooldownPrice(const Item* box) {
  const double left =
      static_cast<double>(box->cooldownLeft) / static_cast<double>(std::max<int64_t>(box->cooldownTotal, 1));
  // With 100 of 300 seconds left and a full price of 10, this is 3.33, rounded up to 4. The
  // divisor is at least 1, so a total of 0 causes no division by zero.
  return static_cast<int>(std::ceil(left * box->cooldownPrice));
}

void AddBoxes(const Items& boxes, Properties& properties) {
  Items coolingDown;
  std::copy_if(boxes.begin(), boxes.end(), std::back_inserter(coolingDown),
               [](const Item* box) { return box->cooldownLeft; });
  properties["box_list"] = Joined(boxes, ',', IdOf);
  // The two lists after this one match cd_box_list entry by entry, not box_list, which also has
  // the boxes that are ready.
  properties["cd_box_list"] = Joined(coolingDown, ',', IdOf);
  properties["box_cdleft_list"] = Joined(coolingDown, ',', [](const Item* box) { return AsText(box->cooldownLeft); });
  properties["box_gem_list"] = Joined(coolingDown, ',', [](const Item* box) { return AsText(CooldownPrice(box)); });
}

// Adds the orders that wait for boxes: some or all of their items only come from boxes on cooldown.
void AddWaiting(const Snapshot& snapshot, const std::vector<const Snapshot::Order*>& orders, const Items& boxes,
                Properties& properties) {
  std::vector<std::string_view> coolingDown, ready;
  // Boxes with the same id can land in both lists. The ready one then decides, because an item
  // only counts as waiting if no ready box produces it.
  for (const Item* box : boxes) (box->cooldownLeft > 0 ? coolingDown : ready).push_back(box->id);
  std::vector<const Snapshot::Order*> some, all;
  // Calling an empty std::function throws, so a snapshot without isProducedBy simply yields no
  // waiting orders.
  if (!coolingDown.empty() && snapshot.isProducedBy) {
    for (const Snapshot::Order* order : orders) {
      const auto waiting = std::count_if(order->items.begin(), order->items.end(), [&](const std::string& item) {
        return snapshot.isProducedBy(item, coolingDown) && !snapshot.isProducedBy(item, ready);
      });
      // Of three items, one or two waiting put the order into some, and three put it into all. An
      // order without items has none waiting and goes into neither.
      if (waiting > 0) (waiting == std::ssize(order->items) ? all : some).push_back(order);
    }
  }
  const auto idOf = [](const Snapshot::Order* order) { return order->id; };
  const auto itemsOf = [](const Snapshot::Order* order) { return AsText(order->items); };
  properties["cd1_order_list"] = Joined(some, ',', idOf);
  properties["cd1_order_items"] = Joined(some, ';', itemsOf);
  properties["cd2_order_list"] = Joined(all, ',', idOf);
  properties["cd2_order_items"] = Joined(all, ';', itemsOf);
}

void AddOrders(const Snapshot& snapshot, const Items& boxes, Properties& properties) {
  std::vector<const Snapshot::Order*> orders;
  for (const Snapshot::Order& order : snapshot.orders) orders.push_back(&order);
  std::stable_sort(orders.begin(), orders.end(), [](const auto* a, const auto* b) { return a->id < b->id; });
  // Without orders, order_list, order_items, order_value_list and the cd1 and cd2 keys keep the
  // empty texts that AddBoardParams gave them.
  if (orders.empty()) return;
  properties["order_list"] = Joined(orders, ',', [](const auto* order) { return order->id; });
  properties["order_coin_list"] = Joined(orders, ',', [](const auto* one) { return AsText(one->coins); });
  properties["order_items"] = Joined(orders, ';', [](const auto* order) { return AsText(order->items); });
  properties["order_value_list"] = Joined(orders, ',', [](const auto* order) { return AsText(order->value); });
  AddWaiting(snapshot, orders, boxes, properties);
}

}  // namespace

void AddBoardParams(const Snapshot& snapshot, Properties& properties) {
  properties["board_snapshot"] =
      Joined(ItemsWhere(snapshot.board, [](const Item& one) { return one.movable && one.kind != Item::Kind::Bubble; }),
             ',', WithSource);
  properties["bag_snapshot"] = Joined(ItemsWhere(snapshot.storage, [](const Item&) { return true; }), ',', WithSource);
  // These come first, in this order, also if there is nothing to list.
  for (const char* key :
       {"box_list", "cd_box_list", "box_cdleft_list", "box_gem_list", "bubble_list", "bubble_gem_list", "order_list",
        "order_items", "order_value_list", "cd1_order_list", "cd1_order_items", "cd2_order_list", "cd2_order_items"}) {
    properties[key] = "";
  }

  Items boxes = ItemsWhere(snapshot.board, IsBox);
  Collect(snapshot.storage, boxes, IsBox);
  SortById(boxes);
  AddBoxes(boxes, properties);

  properties["grey_item_list"] =
      Joined(ItemsWhere(snapshot.board, [](const Item& one) { return !one.locked && !one.movable; }), ',', IdOf);
  Items bubbles = ItemsWhere(snapshot.board, [](const Item& one) { return one.kind == Item::Kind::Bubble; });
  SortById(bubbles);
  properties["bubble_list"] = Joined(bubbles, ',', IdOf);
  properties["bubble_gem_list"] = Joined(bubbles, ',', [](const Item* bubble) { return AsText(bubble->diamondPrice); });

  AddOrders(snapshot, boxes, properties);
}

Snapshot SnapShotManager::Now() const {
  Snapshot snapshot;
  for (const auto& source : sources_) source(snapshot);
  return snapshot;
}

void SnapShotManager::UploadSnapShot() {
  ++uploads_;
  TLog::BoardSnapshot(uploads_, Facts::Instance().Get("board_state"));
  // The number is captured by value, so the callback keeps it even if it runs after a further
  // upload has raised uploads_. One list goes in, so the first text is the one needed.
  JsonSerializeHelper::DoSerialize<std::vector<int>>(
      {RealOrders()}, [uploads = uploads_](const auto& texts) { TLog::OrderSnapshot(uploads, texts.front()); });
}

}  // namespace game
