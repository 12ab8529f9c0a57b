#pragma once

#include "game/events/state/BoardEvent.h"

namespace game {

struct MergeOrderItemData;

/// The event in which the player feeds cats. Food raises the level, and each prize waits until the player claims it.
class CatFeedProxy : public BoardEvent {
 public:
  static constexpr const char* kName = "CatFeedProxy";
  static constexpr int MAX_CAT_LEVEL = 8;
  CatFeedProxy();
  void OnRegister() override;

  /// Feeds the cat an item worth `points`. Returns true if this reaches the last level.
  bool UseItemToFeedCat(int points);
  /// Returns the points needed from this level to the next; 0 at the last level.
  int GetFeedNeedExp() const;
  /// Which cat is shown at the current level, 1 to 4, and in which stage, 1 hungry or 2 well fed.
  int GetCurShowCat() const;
  int GetCatShowSubIndex() const;

  int MaxLevel() const override { return MAX_CAT_LEVEL; }
  float GetFeedExpProgress() const override;
  /// This event isn't announced.
  void Forecast() override {}

  /// Adds cat food to what `order` pays, if the order is suitable. This happens every few orders, or right away with
  /// `force`, until all cats are fed.
  void CreateExCatFoodOnOrder(MergeOrderItemData& order, bool force);

 private:
  bool IsPaid(int) const override { return false; }
  RewardHelper::Counts PrizeOf(int level) const override;
  std::optional<Produce> GetCurLevelProduceConfig() const override;
  void OnStarted() override;
  void OnEnded() override;

  bool JudgeLvUp();
  bool JudgeToCreateCatFoodOnOrder();
  static void RemoveAllExCatFoodOnOrders();
};

}  // namespace game
