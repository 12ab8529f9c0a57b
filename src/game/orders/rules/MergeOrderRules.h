#pragma once

#include <array>
#include <optional>
#include <set>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/base/values/Value.h"
#include "game/core/utils/RandomUtil.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/OrderRows.h"
#include "game/merge/board/records/MergeItemType.h"
#include "game/merge/board/rules/boxes/MergeItemUtils.h"

namespace game {

class MergeOrderProxy;
struct BoxRareItemInfo;

/// Chooses the items for orders that only specify a value. They come from the player's own boxes and are worth about as
/// much. Also calculates the coins that items earn.
class MergeOrderRules : public engine::Referable {
 public:
  explicit MergeOrderRules(MergeOrderProxy& orders) : orders_(orders) {}

  struct Contents {
    std::string items;  ///< config ids, separated by commas
    int rewardCoin = 1;
  };
  /// The value is adjusted to the player's purchase group, unless `ignoreOrderRate` is set.
  Contents Calculate(int orderId, int orderValue, bool ignoreOrderRate = false);
  /// Returns at least 1.
  static int GetCoinRewardByValue(float value);
  static int GetCoinRewardByConfigId(const std::string& configId);

  /// Sends the record "dynamic_order". The parameters are names, each followed by its value.
  static void Record(const std::string& action, int errorCode, int orderId, int orderValue,
                     const std::vector<std::string>& parameters = {});

  struct TinyTarget {
    std::vector<std::string> lstItems;  ///< config ids, the cheapest first
    int rewardCoin = 1;
  };
  /// Finds up to three items of small value that the player has and that no shown order needs. The result is empty if
  /// there are none, or if the board has room enough. See TinyOrderTarget.cpp.
  std::optional<TinyTarget> OptimizeTinyOrderTarget() const;

  void OnRegister();
  /// Called when the player comes to the counter. The choice of boxes then stays the same until the next visit.
  void OnEnterLevel();
  /// Called when an order with fixed items is shown. They count towards the share of rare items of their boxes.
  void OnShowNormalOrder(const DRMergeOrder& order);

 private:
  using ItemValue = MergeItemUtils::ItemValue;
  using ConfigIds = std::vector<std::string>;

  static constexpr auto kTag = "[OrderRules]";  ///< marks the lines of the log
  static constexpr ItemValue kFallbackItem{MergeItemType::Cosmetics, 15, 0};

  // ---- which boxes and how many items: ChooseItems.cpp

  struct Attempt {
    std::vector<ItemValue> items;
    int difference = 0;  ///< from the value they should have
    float Value() const;
  };
  Attempt GetItems(int value);
  ConfigIds IdsOf(const std::vector<ItemValue>& items) const;
  Attempt AttemptItems(int count, int value);
  Attempt Fail(int errorCode, int value) const;
  /// Tries several times until the result is close enough, and returns the best one.
  Attempt TryRepeatedly(int count, int value, int closeEnough);
  /// Returns nothing if the player owns no box that orders can use.
  std::optional<std::vector<int>> GetBoxByValue(int count);
  void OptimizeBoxSelectByShow(std::vector<Weighted>& boxes);
  int GetForceBoxType();

  const DRMOrderBoxWeight* GetCurBoxWeight();
  int CalculateTaskId();
  void OnTaskFinished(engine::Args& args);

  /// Returns the types of everything that the shown orders ask for, except the order that is being worked out.
  std::set<int> GetShowOrdersItemTypes() const;

  // ---- which item of a box: ChooseFromBox.cpp

  ItemValue GetItemByBox(int boxType, float value);
  /// Returns the values of either the common or the rare items, without those that orders never ask for. Sets `rare`
  /// accordingly. Returns nothing if the player doesn't own the box.
  std::optional<std::vector<ItemValue>> ReadBoxValues(int boxType, bool& rare);
  std::string GetBoxConfigIds(int boxType) const;
  bool IsCreateRareItem(int boxType, const DRMergeBox& box);
  float GetBoxRareItemRate(const DRMergeBox& box);
  /// Returns nullptr if orders never ask for rare items of this box type.
  BoxRareItemInfo* GetBoxRareItemInfo(int boxType);
  /// Returns the share of rare items in the other orders at the counter.
  float GetCurrentShowOrdersRareItemRate() const;

  MergeOrderProxy& orders_;
  int orderId_ = 0;  ///< the order that is being worked out
  std::optional<const DRMOrderBoxWeight*> boxWeight_;
  std::unordered_map<int, float> boxRareRates_;  ///< by the id of the box's row
};

}  // namespace game
