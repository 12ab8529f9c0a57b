/*
 * Tests the dice behind bubbles: how often a merged item or a substitute appears, what a burst
 * bubble leaves, and how much a bubble counts. The rolls get their rows as arguments, while the
 * bubble values come from a loaded table.
 */
#include <map>

#include "core/GameTest.h"
#include "engine/base/run/Random.h"
#include "game/merge/board/rules/bubbles/BubbleRolls.h"
#include "game/merge/board/rules/bubbles/BubbleValue.h"

namespace game {
namespace {

using namespace BubbleRolls;

class BubbleRollsTest : public GameTest {};

TEST_F(BubbleRollsTest, BubblesAppearAtTheirConfiguredRates) {
  constexpr int kRolls = 20'000;
  engine::Random::Instance().Seed(5);
  const DRMergeItem item{.ConfigId = "A2_05",
                         .BubbleCoin = R"([{"id":"H2_01","rate":0.5,"type":2}])",
                         .BubbleReward = R"([{"id":"H2_02","rate":0.2},{"id":"I2_01","rate":0.3}])"};
  std::map<std::string, int> bubbles, rewards;
  const auto idOf = [](const std::optional<MergeBubbleConfig>& bubble) { return bubble ? bubble->id : "none"; };
  for (int i = 0; i < kRolls; ++i) {
    ++bubbles[idOf(GetBubble(item, 0.2f, false))];
    ++rewards[idOf(GetBubbleReward(item))];
  }
  const auto expect = [](const std::map<std::string, int>& found, const std::map<std::string, double>& shares) {
    // At 20,000 rolls the standard deviation is at most about 0.0035, so the tolerance is over
    // four times that.
    for (const auto& [id, share] : shares) EXPECT_NEAR(found.at(id) / double{kRolls}, share, 0.015) << id;
  };
  // The item's own chance comes first; the coin bubble then gets half of the remaining 0.8, which
  // is 0.4.
  expect(bubbles, {{"A2_05", 0.2}, {"H2_01", 0.4}, {"none", 0.4}});
  expect(rewards, {{"H2_02", 0.2}, {"I2_01", 0.3}, {"none", 0.5}});
}

TEST_F(BubbleRollsTest, MarksGuaranteedBubbles) {
  const std::optional<MergeBubbleConfig> bubble = GetBubble({.ConfigId = "A2_05", .BubbleCD = 0}, 1, true);
  ASSERT_TRUE(bubble);
  // A row with a duration of 0 falls back to 30.
  EXPECT_EQ(bubble->cd, 30);
  EXPECT_EQ(bubble->type, MergeBubbleConfig::BubbleType::Must);
  // Malformed JSON yields no reward and a single complaint.
  EXPECT_EQ(GetBubbleReward({.ConfigId = "A2_05", .BubbleReward = "[{"}), std::nullopt);
  EXPECT_EQ(complaints_.size(), 1u);
}

TEST_F(BubbleRollsTest, BubblesWithoutAValueCountOnce) {
  LoadTable<DRMergeBubble>({{.Id = 1, .Type = 2, .Num = 3, .Value = 0.5f}});
  Step();
  EXPECT_EQ(BubbleValue(2, 3), 0.5f);
  // Type and number must both match a row; otherwise the value is 1.
  EXPECT_EQ(BubbleValue(2, 4), 1);
  EXPECT_EQ(BubbleValue(3, 3), 1);
}

}  // namespace
}  // namespace game
