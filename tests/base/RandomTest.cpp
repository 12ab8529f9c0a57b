/*
 * Checks that Shuffled returns the same elements and leaves the given list unchanged, also when it
 * is empty or has one element.
 */
#include <gmock/gmock.h>

#include <vector>

#include "engine/base/run/Random.h"

namespace engine {
namespace {

TEST(RandomTest, ShufflesACopy) {
  Random random(1);
  for (const std::vector<int>& list : {std::vector<int>{}, {7}, {1, 2, 3, 4}}) {
    const std::vector<int> before = list;
    EXPECT_THAT(random.Shuffled(list), testing::UnorderedElementsAreArray(before));
    EXPECT_EQ(list, before);
  }
}

}  // namespace
}  // namespace engine
