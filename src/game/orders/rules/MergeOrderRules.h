#pragma once

#include <array>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/base/values/Value.h"
#include "game/core/utils/RandomUtil.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/OrderRows.h"
#include "game/merge/board/rules/boxes/MergeItemUtils.h"

namespace game {

class MergeOrderProxy;
struct BoxRareItemInfo;

/// What an order asks for that names only its value: things out of the player's own boxes that are worth about as much.
/// And the coins that things earn.
class MergeOrderRules : public engine::Referable {
 public:
  explicit MergeOrderRules(MergeOrderProxy& orders) : orders_(orders) {}

  struct Wish {
    std::string items;  ///< config ids with commas between them
    int rewardCoin = 1;
  };
  Wish Calculate(int orderId, int orderValue);
  /// At least 1.
  static int GetCoinRewardByValue(float value);

  void OnRegister();
  /// The player comes to the counter. Until he comes again, the same boxes are asked.
  void OnEnterLevel();
  /// An order that names its things was shown: they count among the rare and common ones of their boxes.
  void OnShowNormalOrder(const DRMergeOrder& order);

 private:
  using ItemValue = MergeItemUtils::ItemValue;
  using ConfigIds = std::vector<std::string>;

  // ---- which boxes and how many things: DynamicWish.cpp

  struct Attempt {
    std::vector<ItemValue> things;
    int away = 0;  ///< from the value that they should have
    float Value() const;
    ConfigIds Ids() const;
  };
  Attempt FindThings(int value);
  /// What each of the next orders wants as well, as far as it is found.
  std::vector<ConfigIds> OthersNeed() const;
  Attempt Try(int count, int value);
  /// Tries again and again, until one is close enough; the best one.
  Attempt TryOften(int count, int value, int closeEnough);
  std::vector<int> GetBoxByValue(int count);
  void LeaveOutBusyBoxes(std::vector<Weighted>& boxes);
  int GetForceBoxType();

  const DRMOrderBoxWeight* CurBoxWeight();
  int CalculateTaskId();
  void OnTaskFinished(engine::Args& args);

  // ---- which thing of a box: BoxWish.cpp

  std::optional<ItemValue> GetItemByBox(int boxType, float value);
  /// The common things or the rare ones, without those that are never asked for.
  std::vector<ItemValue> ReadBoxValues(int boxType, bool& rare);
  bool IsCreateRareItem(int boxType, const DRMergeBox& box);
  float GetBoxRareItemRate(const DRMergeBox& box);
  /// None for a kind of box that orders ask nothing rare of.
  BoxRareItemInfo* GetBoxRareItemInfo(int boxType);
  /// The part of rare things in the other shown orders.
  float GetCurrentShowOrdersRareItemRate() const;

  MergeOrderProxy& orders_;
  // The order for which it looks just now, and what the others want

  int orderId_ = 0;
  std::vector<ConfigIds> othersNeed_;

  std::optional<const DRMOrderBoxWeight*> boxWeight_;
  std::unordered_map<int, float> boxRareRates_;  ///< by the box's row
};

}  // namespace game
