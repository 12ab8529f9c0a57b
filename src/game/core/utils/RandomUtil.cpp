#include "game/core/utils/RandomUtil.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numeric>
#include <stdexcept>
#include <utility>

#include "engine/base/run/Random.h"

namespace game {

// Weights below 1 are never picked, but negative ones lower the sum. The calculation uses single precision, because all
// tables were balanced with it.

int RandomUtil::GetRandomIdx(const std::vector<int>& weights) {
  float left = std::accumulate(weights.begin(), weights.end(), 0.0f) * engine::Random::Instance().GetFloat();
  for (size_t i = 0; i < weights.size(); ++i) {
    if (weights[i] < 1) continue;
    left -= static_cast<float>(weights[i]);
    if (left <= 0) return static_cast<int>(i);
  }
  return 0;
}

int RandomUtil::GetRandomIdx(const std::vector<Weighted>& list) {
  const int sum = std::accumulate(list.begin(), list.end(), 0,
                                  [](int soFar, const Weighted& option) { return soFar + option.weight; });
  int left = static_cast<int>(std::nearbyint(engine::Random::Instance().GetFloat() * static_cast<float>(sum)));
  for (size_t i = 0; i < list.size(); ++i) {
    if (list[i].weight < 1) continue;
    left -= list[i].weight;
    if (left < 1) return static_cast<int>(i);
  }
  return -1;
}

int RandomUtil::GetRandomId(const std::vector<Weighted>& list) {
  const int index = GetRandomIdx(list);
  return index < 0 ? 0 : list[index].id;
}

std::vector<float> ProbabilityUtil::GetFloatRate(const std::vector<int>& weights) {
  const int64_t sum = std::accumulate(weights.begin(), weights.end(), int64_t{0});
  if (!std::in_range<int>(sum)) throw std::overflow_error("the sum of the weights is too large");
  std::vector<float> rates(weights.size());
  std::transform(weights.begin(), weights.end(), rates.begin(),
                 [sum](int weight) { return static_cast<float>(weight) / static_cast<float>(sum); });
  return rates;
}

}  // namespace game
