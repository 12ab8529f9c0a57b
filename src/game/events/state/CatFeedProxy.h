#pragma once

#include "game/events/state/BoardEvent.h"

namespace game {

struct MergeOrderItemData;

/// The event in which the player feeds a cat. What she has eaten raises the level; each prize waits until the player
/// takes it.
class CatFeedProxy : public BoardEvent {
 public:
  static constexpr const char* kName = "CatFeedProxy";
  static constexpr int MAX_CAT_LEVEL = 8;
  CatFeedProxy();
  void OnRegister() override;

  /// She eats something worth so many points. True when that brought the last level.
  bool UseItemToFeedCat(int points);
  /// Points from this level to the next; 0 at the last.
  int GetFeedNeedExp() const;
  /// Which cat comes at this level, 1 to 4, and how content she is, 1 or 2.
  int GetCurShowCat() const;
  int GetCatShowSubIndex() const;

  int MaxLevel() const override { return MAX_CAT_LEVEL; }
  float GetFeedExpProgress() const override;
  /// She comes without a word.
  void Forecast() override {}

  /// Lets an order pay food besides: now and then, or with `force` for sure. Nothing while no cat is hungry.
  void CreateExCatFoodOnOrder(MergeOrderItemData& order, bool force);

 private:
  bool PaysAtLevelUp() const override { return false; }
  RewardHelper::Counts PrizeOf(int level) const override;
  std::optional<Produce> GetCurLevelProduceConfig() const override;
  void OnStarted() override;
  void OnEnded() override;

  bool JudgeLvUp();
  bool JudgeToCreateCatFoodOnOrder();
  static void TakeFoodOffOrders();
};

}  // namespace game
