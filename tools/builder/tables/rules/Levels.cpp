#include "builder/tables/rules/ItemList.h"

namespace builder {
namespace {

constexpr int kMoreExperience = 120;  // than for the level before
constexpr int kBoxEvery = 3;

}  // namespace

// The file lists the levels at which something changes, and the last one. This rule fills in all others.
std::vector<game::DRMergeLevel> MergeLevels(const Sources& sources) {
  std::vector<game::DRMergeLevel> levels;
  for (const game::DRMergeLevel& written : sources.Rows<game::DRMergeLevel>("MergeLevel")) {
    for (int id = static_cast<int>(levels.size()) + 1; id <= written.Id; ++id) {
      game::DRMergeLevel level = id == written.Id ? written : game::DRMergeLevel{.Id = id};
      const game::DRMergeLevel before = levels.empty() ? level : levels.back();
      if (level.Exp == 0) level.Exp = before.Exp + kMoreExperience;
      if (level.OrderNum == 0) level.OrderNum = before.OrderNum;
      if (level.MaxEnergy == 0) level.MaxEnergy = before.MaxEnergy;
      if (level.OtherReward.empty()) {
        level.OtherReward = id % kBoxEvery == 0 ? "I1_01,3,A1_01" : "I1_01,3";
        level.OtherRewardNum = id % kBoxEvery == 0 ? "1,3,1" : "1,3";
      }
      level.OtherRewardExp = level.OtherReward;
      level.OtherRewardNumExp = level.OtherRewardNum;
      levels.push_back(std::move(level));
    }
  }
  return levels;
}

}  // namespace builder
