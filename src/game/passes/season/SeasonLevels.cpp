#include <algorithm>
#include <iterator>

#include "engine/base/text/Text.h"
#include "game/passes/season/SeasonPass.h"
#include "game/passes/season/dialogs/PassRewardDialog.h"
#include "game/passes/season/dialogs/PassStartDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

/// Rewards may change from season to season: "2;3;I1_01" is the same place in three of them.
std::string InSeason(const std::string& text, int season) {
  const std::vector<std::string> sets = engine::Split(text, ';');
  const int count = static_cast<int>(sets.size());
  return sets[(season - 1 + count) % count];
}

bool Has(const std::vector<int>& levels, int level) {
  return std::find(levels.begin(), levels.end(), level) != levels.end();
}

}  // namespace

// ---- levels

int SeasonPass::GetReachedLevel() const {
  int reached = 0;
  for (const DRGamepassReward* row : levels_) {
    if (row->Experience > Model().curExp) break;
    reached = row->Level;
  }
  return reached;
}

SeasonPass::Progress SeasonPass::GetLevelProgress() const {
  const int reached = GetReachedLevel();
  int below = 0, width = 0;
  for (const DRGamepassReward* row : levels_) {
    width = row->Experience - below;
    if (row->Level > reached) break;
    below = row->Experience;
  }
  return {.level = reached,
          .experience = Model().curExp - below,
          .needed = std::max(width, 1),
          .isTop = reached >= TopLevel()};
}

int SeasonPass::NextLevel() const {
  for (int level = 1; level <= TopLevel(); ++level) {
    const bool takesGold = IsUnlocked(level) && !IsClaimed(level, TrackSide::Paid);
    if (takesGold || !IsClaimed(level, TrackSide::Free)) return level;
  }
  return 1;
}

const DRGamepassReward* SeasonPass::LevelRow(int level) const {
  const auto found = std::find_if(levels_.begin(), levels_.end(), [=](const auto* row) { return row->Level == level; });
  return found == levels_.end() ? nullptr : *found;
}

RewardList SeasonPass::Rewards(int level, TrackSide side) const {
  const DRGamepassReward* row = LevelRow(level);
  if (!row) return {};
  const bool isFree = side == TrackSide::Free;
  const int season = Model().StartCount;
  return TrackRewards(InSeason(isFree ? row->FreeItemId : row->PayItemId, season),
                      InSeason(isFree ? row->FreeItemNum : row->PayItemNum, season), edition_.reasons());
}

// ---- taking them

bool SeasonPass::IsClaimed(int level, TrackSide side) const {
  return Has(side == TrackSide::Free ? Model().ClaimedFreeLevels : Model().ClaimedPayLevels, level);
}

void SeasonPass::Claim(int level, TrackSide side) {
  Remember(level, side);
  RewardDialog::Open(Rewards(level, side), [=, this] { AfterClaim(level, side); });
  Changed();
}

void SeasonPass::Remember(int level, TrackSide side) {
  GamePassModel& model = Model();
  (side == TrackSide::Free ? model.ClaimedFreeLevels : model.ClaimedPayLevels).push_back(level);
  edition_.tellReward(level, side == TrackSide::Paid);
  const auto isTaken = [this](const DRGamepassReward* row) {
    return IsClaimed(row->Level, TrackSide::Free) && IsClaimed(row->Level, TrackSide::Paid);
  };
  if (std::all_of(levels_.begin(), levels_.end(), isTaken)) model.isFinishActivity = true;
  Save();
}

void SeasonPass::AfterClaim(int level, TrackSide side) {
  if (side == TrackSide::Free && CheckToPopBuyVIP(level)) PassRewardDialog::OfferGold(*this);
  if (Model().isFinishActivity) PassStartDialog::Open(edition_, PassStartDialog::AllTaken);
}

void SeasonPass::OfferPaid(int) {
  UIExtension::OpenUIForm(edition_.unlock, {}, true);
}

bool SeasonPass::CheckToPopBuyVIP(int level) const {
  constexpr int kLevels[] = {10, 20, 30, 35};
  const bool asksThere = std::find(std::begin(kLevels), std::end(kLevels), level) != std::end(kLevels);
  return asksThere && !Model().isVIP && IsClaimed(level, TrackSide::Free);
}

void SeasonPass::OnPurchased() {
  Model().isVIP = true;
  Save();
  Changed();
}

// ---- what is left

bool SeasonPass::CheckHaveRewardCanClaim() const {
  return std::any_of(levels_.begin(), levels_.end(), [this](const DRGamepassReward* row) {
    return CanClaim(row->Level, TrackSide::Free) || CanClaim(row->Level, TrackSide::Paid);
  });
}

RewardList SeasonPass::Gather(const std::function<bool(int, TrackSide)>& which) const {
  RewardList gathered;
  const auto add = [&](const RewardDialogItemData& reward) {
    const auto same = std::find_if(gathered.begin(), gathered.end(),
                                   [&](const auto& other) { return other.ConfigId == reward.ConfigId; });
    if (same == gathered.end()) return gathered.push_back(reward);
    same->Num += reward.Num;
  };
  for (int level = 1; level <= GetReachedLevel(); ++level) {
    for (const TrackSide side : {TrackSide::Free, TrackSide::Paid}) {
      if (!which(level, side)) continue;
      for (const RewardDialogItemData& reward : Rewards(level, side)) add(reward);
    }
  }
  return gathered;
}

RewardList SeasonPass::Left() const {
  return Gather([this](int level, TrackSide side) { return CanClaim(level, side); });
}

RewardList SeasonPass::TakeLeft() {
  RewardList left = Left();
  for (int level = 1; level <= GetReachedLevel(); ++level) {
    for (const TrackSide side : {TrackSide::Free, TrackSide::Paid}) {
      if (CanClaim(level, side)) Remember(level, side);
    }
  }
  Changed();
  return left;
}

RewardList SeasonPass::BehindGold() const {
  return Gather([this](int level, TrackSide side) { return side == TrackSide::Paid && !IsClaimed(level, side); });
}

}  // namespace game
