#include <gtest/gtest.h>

#include <vector>

#include "engine/draw/pixels/Packer.h"

namespace engine {
namespace {

TEST(PackerTest, FillsAPageWithoutOverlaps) {
  constexpr int kSize = 512;
  Packer packer(kSize, kSize);
  std::vector<int> used(kSize * kSize);
  int covered = 0, refused = 0;
  for (int i = 0; refused < 20; ++i) {
    const int w = 3 + i * 7 % 41, h = 3 + i * 13 % 37;
    const auto spot = packer.Add(w, h);
    refused += !spot;
    if (!spot) continue;
    ASSERT_LE(spot->x + w, kSize);
    ASSERT_LE(spot->y + h, kSize);
    covered += w * h;
    for (int y = spot->y; y < spot->y + h; ++y) {
      for (int x = spot->x; x < spot->x + w; ++x) ASSERT_EQ(used[y * kSize + x]++, 0) << "image " << i;
    }
  }
  EXPECT_GT(covered, kSize * kSize * 8 / 10);
  EXPECT_FALSE(packer.Add(kSize + 1, 1));
}

}  // namespace
}  // namespace engine
