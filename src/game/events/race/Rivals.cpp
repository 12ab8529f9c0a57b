#include "game/events/race/Rivals.h"

#include <cmath>
#include <vector>

#include "engine/base/run/Random.h"
#include "game/core/utils/RandomUtil.h"
#include "game/data/FindRow.h"
#include "game/data/rows/EventRows.h"

namespace game {
namespace {

// The table's columns for one of the two phases.
struct Habits {
  const std::vector<int>&times, &timeWeights, &coins, &parts, &partWeights;
};
Habits HabitsOf(const DRMergeCoinAI& row, bool isFirstPhase) {
  return isFirstPhase ? Habits{row.BeginTime, row.BeginTimeWeight, row.BeginGuaAdd, row.BeginRate, row.BeginWight}
                      : Habits{row.AddTime, row.AddTimeWeight, row.GuaAdd, row.AddRate, row.AddRateWeight};
}

int At(const std::vector<int>& list, int place) {
  return place < static_cast<int>(list.size()) ? list[place] : 0;
}

}  // namespace

int Rivals::CoinMatchAiCoinData::ResponseTo(int playersCoins) const {
  if (coins >= playersCoins) return coins;
  return static_cast<int>(std::ceil(static_cast<float>(playersCoins) * static_cast<float>(ofPlayer) / 100));
}

const DRMergeCoinAI* Rivals::GetAiConfigData(int rival, int round) {
  constexpr int kRivals = 4;
  constexpr struct {
    int lastRound, rows[kRivals];
  } kRounds[] = {{1, {1, 1, 1, 1}}, {5, {1, 1, 1, 2}}, {7, {1, 1, 2, 3}}};
  int row = rival;
  if (round > 0 && rival <= kRivals) {
    for (const auto& rounds : kRounds) {
      if (round > rounds.lastRound) continue;
      row = rounds.rows[rival - 1];
      break;
    }
  }
  return FindRow<DRMergeCoinAI>(row);
}

Rivals::CoinMatchAiCoinData Rivals::NextGain(const DRMergeCoinAI& row, bool isFirstPhase) {
  const Habits habits = HabitsOf(row, isFirstPhase);
  const int time = RandomUtil::GetRandomIdx(habits.timeWeights), part = RandomUtil::GetRandomIdx(habits.partWeights);
  return {At(habits.times, time), At(habits.coins, time), At(habits.parts, part)};
}

bool Rivals::Competes(const DRMergeCoinAI& row, int coins, int playersCoins) {
  return coins < playersCoins || row.CompeteRate * 100 >= static_cast<float>(engine::Random::Instance().Range(0, 100));
}

int Rivals::EarnedIn(const DRMergeCoinAI& row, bool isFirstPhase, int64_t seconds) {
  const CoinMatchAiCoinData gain = NextGain(row, isFirstPhase);
  if (gain.seconds <= 0 || seconds <= 0) return 0;
  return static_cast<int>(
      std::ceil(static_cast<float>(seconds) / static_cast<float>(gain.seconds) * static_cast<float>(gain.coins)));
}

}  // namespace game
