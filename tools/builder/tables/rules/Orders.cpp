#include <algorithm>
#include <cmath>
#include <map>

#include "builder/tables/rules/Economy.h"
#include "engine/base/values/Contains.h"

namespace builder {
namespace {

using game::DRMergeOrder;

// The numbers in rules/later-orders.json, for orders that choose by themselves what they ask for.
struct Gift {
  FIELDS((int, every), (std::vector<std::string>, items))
};
struct LaterOrders {
  FIELDS((int, first), (int, last), (std::vector<int>, without), (double, value), (double, growth),
         (std::vector<double>, waves), (int, loops), (std::vector<Gift>, gifts),
         ((engine::OrderedMap<std::string, std::string>), boxes))
};

// A customer who may bring an order, with their picture.
struct Customer {
  FIELDS((int, Id), (std::string, Name), (std::string, Picture))
};

constexpr int kFirstStoryOrder = 100000;  // smaller numbers belong to temporary orders
constexpr int kReturns = 4;               // the type of an order that returns after a while
constexpr int kLoopLevel = 28;            // the last orders come again and again from this level on
constexpr auto kComputed = "auto", kNoItems = "NULL";

// Returns 1 to 4, depending on the coins.
int Difficulty(int coins) {
  constexpr int kSteps[] = {100, 200, 350};
  return 1 + static_cast<int>(std::upper_bound(std::begin(kSteps), std::end(kSteps), coins) - std::begin(kSteps));
}

class OrderRule {
 public:
  explicit OrderRule(const Sources& sources)
      : economy_(sources),
        customers_(sources.Rows<Customer>("customers", "rules")),
        later_(ReadRecord<LaterOrders>(sources.File("rules/later-orders.json"))) {}

  // Whether a later order has this number. An order added at the end of the table easily gets the number of the first
  // one.
  bool IsLater(int id) const {
    return id >= later_.first && id <= later_.last && !engine::Contains(later_.without, id);
  }

  std::vector<DRMergeOrder> Rows(std::vector<DRMergeOrder> written) const {
    std::map<std::string, int> payers;
    for (DRMergeOrder& order : written) {
      if (order.OrderId == 0) order.OrderId = order.Id;
      if (order.OrderType == 0) order.OrderType = 1;
      if (order.OrderId > kFirstStoryOrder) SetPreOrders(order, payers);
      if (order.OrderOpenItem.empty()) Rate(order);
      Finish(order);
    }
    AddLater(written);
    return written;
  }

 private:
  // An order that asks for items of a family waits for the first order that pays a box of it. A family that is asked
  // for before any order pays such a box was there from the beginning.
  void SetPreOrders(DRMergeOrder& order, std::map<std::string, int>& payers) const {
    std::vector<std::string> conditions;
    for (const std::string& need : SplitList(order.NeedItemsStr)) {
      const Family* family = economy_.FindFamily(need);
      const int payer = family ? payers.try_emplace(family->Boxes, 0).first->second : 0;
      const std::string condition = std::to_string(payer);
      if (payer != 0 && !engine::Contains(conditions, condition)) conditions.push_back(condition);
    }
    if (order.PreOrders.empty()) order.PreOrders = JoinList(conditions, "&");
    for (const std::string& item : SplitList(order.RewardItemsStr)) {
      payers.try_emplace(ItemId(item).chain, order.OrderId);
    }
  }

  void Rate(DRMergeOrder& order) const {
    double value = 0;
    for (const std::string& need : SplitList(order.NeedItemsStr)) value += economy_.Value(need, 1);
    order.OrderValue = static_cast<int>(std::lround(value));
    order.Diffculty = Difficulty(order.RewardCoin < 0 ? economy_.Coins(value) : order.RewardCoin);
  }

  void Finish(DRMergeOrder& order) const {
    if (order.HeadIcon.empty()) order.HeadIcon = CustomersOf(order);
    if (order.PreOrders.empty()) order.PreOrders = "0";
    order.LevelLimit = std::max(order.LevelLimit, 1);
    if (!order.RewardItemsStr.empty()) return;
    order.RewardItemsStr = kNoItems;
    order.RewardItemsNum = {0};
  }

  // Returns who brings an order; three people for an order that returns, who take turns. All customers come equally
  // often.
  std::string CustomersOf(const DRMergeOrder& order) const {
    const size_t count = order.OrderType == kReturns ? 3 : 1;
    std::vector<std::string> pictures;
    for (size_t i = 0; i < count; ++i) {
      pictures.push_back(customers_[(order.OrderId * count + i) % customers_.size()].Picture);
    }
    return JoinList(pictures);
  }

  void AddLater(std::vector<DRMergeOrder>& orders) const {
    const size_t written = orders.size();
    for (int id = later_.first; id <= later_.last; ++id) {
      if (!IsLater(id)) continue;
      const int index = static_cast<int>(orders.size() - written);
      DRMergeOrder order;
      order.Id = order.OrderId = id;
      order.OrderType = 1;
      order.NeedItemsStr = kComputed;
      order.RewardCoin = -1;
      order.OrderValue = static_cast<int>(
          std::nearbyint(later_.value * std::pow(later_.growth, index) * later_.waves[index % later_.waves.size()]));
      order.Diffculty = Difficulty(economy_.Coins(order.OrderValue));
      order.RewardItemsStr = GiftOf(id, index + 1);
      if (!order.RewardItemsStr.empty()) order.RewardItemsNum = {1};
      Finish(order);
      orders.push_back(std::move(order));
    }
    for (size_t i = orders.size() - later_.loops; i < orders.size(); ++i) {
      orders[i].IsLoop = 1;
      orders[i].LevelLimit = kLoopLevel;
    }
  }

  // Returns the new box that is planned for this order, or else the rarest gift whose turn it is.
  std::string GiftOf(int orderId, int turn) const {
    if (const std::string* box = later_.boxes.Find(std::to_string(orderId))) return *box;
    std::string item;
    for (const Gift& gift : later_.gifts) {
      if (turn % gift.every == 0) item = gift.items[turn / gift.every % gift.items.size()];
    }
    return item;
  }

  Economy economy_;
  std::vector<Customer> customers_;
  LaterOrders later_;
};

}  // namespace

std::vector<DRMergeOrder> MergeOrders(const Sources& sources) {
  const OrderRule rule(sources);
  std::vector<DRMergeOrder> written = sources.Rows<DRMergeOrder>("MergeOrder");
  for (const DRMergeOrder& order : written) {
    if (!rule.IsLater(order.Id)) continue;
    throw MistakeInRow(
        sources.File("tables/MergeOrder.csv"), order.Id, "Id",
        "rules/later-orders.json also creates an order with this number: let it begin with a higher one");
  }
  return rule.Rows(std::move(written));
}

}  // namespace builder
