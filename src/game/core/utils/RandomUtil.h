#pragma once

#include <vector>

namespace game {

/// An option for a random choice. The weight tells how likely it is compared with the others; below 1 it is never
/// picked.
struct Weighted {
  int id = 0;
  int weight = 0;
};

/// Random choice by weight.
namespace RandomUtil {

/// Returns the index of the chosen weight; 0 if none can be picked.
int GetRandomIdx(const std::vector<int>& weights);
/// Returns the index of the chosen option; -1 if none can be picked.
int GetRandomIdx(const std::vector<Weighted>& list);
/// Returns the id of the chosen option; 0 if none can be picked.
int GetRandomId(const std::vector<Weighted>& list);

}  // namespace RandomUtil

namespace ProbabilityUtil {

/// Returns each weight's share of the sum. Throws if the sum doesn't fit into an int.
std::vector<float> GetFloatRate(const std::vector<int>& weights);

}  // namespace ProbabilityUtil
}  // namespace game
