/*
 * Draws a thousand times from a fixed seed, so the counts repeat from run to run, and compares
 * them with the shares of the weights.
 */
#include <gmock/gmock.h>

#include <map>
#include <stdexcept>

#include "engine/base/run/Random.h"
#include "game/core/utils/RandomUtil.h"

namespace game {
namespace {

using testing::ElementsAre;

class RandomTest : public testing::Test {
 protected:
  RandomTest() { engine::Random::Instance().Seed(1); }
  ~RandomTest() override { engine::EndRun(); }

  // Counts the results of a thousand draws.
  template <class Pick>
  static std::map<int, int> Draw(Pick pick) {
    std::map<int, int> drawn;
    for (int i = 0; i < 1000; ++i) ++drawn[pick()];
    return drawn;
  }
};

TEST_F(RandomTest, PicksFollowTheWeights) {
  const auto index = Draw([] { return RandomUtil::GetRandomIdx({0, 100, 20}); });
  // The weights sum to 120, so index 1 should get 100/120 of the draws, about 833, and index 2 the
  // other 167.
  EXPECT_NEAR(index.at(1), 833, 50);
  EXPECT_NEAR(index.at(2), 167, 50);
  // The negative weight counts as zero: id 8 is never drawn, and id 7 gets 25 of 100.
  const auto id = Draw([] { return RandomUtil::GetRandomId({{7, 25}, {8, -3}, {9, 75}}); });
  EXPECT_EQ(id.size(), 2u);
  EXPECT_NEAR(id.at(7), 250, 50);
}

TEST_F(RandomTest, HandlesZeroAndNegativeWeights) {
  using Drawn = std::map<int, int>;
  EXPECT_EQ(Draw([] { return RandomUtil::GetRandomIdx({0, 0}); }), (Drawn{{0, 1000}}));
  EXPECT_EQ(Draw([] { return RandomUtil::GetRandomIdx({-5, 5}); }), (Drawn{{1, 1000}}));
  EXPECT_EQ(Draw([] { return RandomUtil::GetRandomIdx({{7, 0}, {8, 3}}); }), (Drawn{{1, 1000}}));
  // If no weight is positive, a plain list gives index 0, weighted entries give -1 and the id is
  // 0.
  EXPECT_EQ(RandomUtil::GetRandomIdx(std::vector<Weighted>{{7, 0}}), -1);
  EXPECT_EQ(RandomUtil::GetRandomId({{7, 0}}), 0);
}

TEST_F(RandomTest, ConvertsWeightsToShares) {
  EXPECT_THAT(ProbabilityUtil::GetFloatRate({1, 3}), ElementsAre(0.25f, 0.75f));
  // The sum, 4,000,000,000, doesn't fit a 32-bit int.
  EXPECT_THROW(ProbabilityUtil::GetFloatRate({2'000'000'000, 2'000'000'000}), std::overflow_error);
}

}  // namespace
}  // namespace game
