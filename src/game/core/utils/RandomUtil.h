#pragma once

#include <vector>

namespace game {

/// One of several things, and how often it comes compared with the others. Below 1 it never does.
struct Weighted {
  int id = 0;
  int weight = 0;
};

/// Picks by weight.
namespace RandomUtil {

/// The place of the pick; 0 when nothing can be picked.
int GetRandomIdx(const std::vector<int>& weights);
/// The place of the pick; -1 when nothing can be picked.
int GetRandomIdx(const std::vector<Weighted>& list);
/// The id of the pick; 0 when nothing can be picked.
int GetRandomId(const std::vector<Weighted>& list);

}  // namespace RandomUtil

namespace ProbabilityUtil {

/// Each weight's part of all. Throws when their sum is too large for a whole number.
std::vector<float> GetFloatRate(const std::vector<int>& weights);

}  // namespace ProbabilityUtil
}  // namespace game
