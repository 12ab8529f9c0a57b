#include <algorithm>

#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "game/passes/season/SeasonPass.h"
#include "game/passes/season/dialogs/PassRewardDialog.h"
#include "game/passes/season/dialogs/PassStartDialog.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

// Returns the entry for `season`. Rewards may change from season to season: "2;3;I1_01" lists three in turn.
std::string InSeason(const std::string& text, int season) {
  const std::vector<std::string> sets = engine::Split(text, ';');
  const int count = static_cast<int>(sets.size());
  return sets[(season - 1 + count) % count];
}

}  // namespace

void SeasonLevels::OnRegister() {
  rows_ = pass_.Edition().levels();
}

// ---- levels

int SeasonLevels::GetReachedLevel() const {
  return LevelWith(pass_.Model().curExp);
}

int SeasonLevels::LevelWith(int stars) const {
  int reached = 0;
  for (const DRGamepassReward* row : rows_) {
    if (row->Experience > stars) break;
    reached = row->Level;
  }
  return reached;
}

SeasonLevels::Progress SeasonLevels::GetLevelProgress(int exp) const {
  const int stars = exp >= 1 ? exp : pass_.Model().curExp;
  const int reached = LevelWith(stars);
  int below = 0, width = 0;
  for (const DRGamepassReward* row : rows_) {
    width = row->Experience - below;
    if (row->Level > reached) break;
    below = row->Experience;
  }
  const int beyond = reached > 0 ? stars - below : 0;
  return {.level = reached, .experience = beyond, .needed = std::max(width, 1), .isTop = reached >= TopLevel()};
}

int SeasonLevels::NextLevel() const {
  for (int level = 1; level <= TopLevel(); ++level) {
    const bool takesGold = IsUnlocked(level) && !IsClaimed(level, TrackSide::Paid);
    if (takesGold || !IsClaimed(level, TrackSide::Free)) return level;
  }
  return 1;
}

void SeasonLevels::AddStars(int stars) {
  const int before = GetReachedLevel();
  pass_.Model().curExp += stars;
  for (int level = before + 1; level <= GetReachedLevel(); ++level) pass_.Edition().reportLevel(level);
  pass_.Save();
}

void SeasonLevels::SetExperience(int stars) {
  pass_.Model().curExp = stars;
  pass_.Save();
}

const DRGamepassReward* SeasonLevels::LevelRow(int level) const {
  const auto found = std::find_if(rows_.begin(), rows_.end(), [=](const auto* row) { return row->Level == level; });
  return found == rows_.end() ? nullptr : *found;
}

RewardList SeasonLevels::Rewards(int level, TrackSide side) const {
  const DRGamepassReward* row = LevelRow(level);
  if (!row) return {};
  const bool isFree = side == TrackSide::Free;
  const int season = pass_.Model().StartCount;
  return ParseRewards(InSeason(isFree ? row->FreeItemId : row->PayItemId, season),
                      InSeason(isFree ? row->FreeItemNum : row->PayItemNum, season), pass_.Edition().reasons());
}

// ---- claiming rewards

bool SeasonLevels::IsUnlocked(int) const {
  return pass_.Model().isVIP;
}

bool SeasonLevels::IsClaimed(int level, TrackSide side) const {
  return engine::Contains(side == TrackSide::Free ? pass_.Model().ClaimedFreeLevels : pass_.Model().ClaimedPayLevels,
                          level);
}

GrantedRewards SeasonLevels::Claim(int level, TrackSide side) {
  pass_.Edition().reportReward(level, side == TrackSide::Paid);
  Remember(level, side);
  GrantedRewards granted = GrantAll(Rewards(level, side));
  Changed();
  return granted;
}

void SeasonLevels::Remember(int level, TrackSide side) {
  GamePassModel& model = pass_.Model();
  (side == TrackSide::Free ? model.ClaimedFreeLevels : model.ClaimedPayLevels).push_back(level);
  const auto isTaken = [this](const DRGamepassReward* row) {
    return IsClaimed(row->Level, TrackSide::Free) && IsClaimed(row->Level, TrackSide::Paid);
  };
  if (std::all_of(rows_.begin(), rows_.end(), isTaken)) model.isFinishActivity = true;
  pass_.Save();
}

void SeasonLevels::AfterClaim(int level, TrackSide side) {
  if (side == TrackSide::Free && CheckToPopBuyVIP(level)) PassRewardDialog::OfferGoldRow(pass_);
  if (pass_.Model().isFinishActivity) PassStartDialog::Open(pass_.Edition(), PassStartDialog::AllTaken);
}

TLog::ItemInfoSource SeasonLevels::Page() const {
  return pass_.Edition().page;
}

void SeasonLevels::OfferPaid(int) {
  UIExtension::OpenUIForm(pass_.Edition().unlock, {}, true);
}

bool SeasonLevels::CheckToPopBuyVIP(int level) const {
  constexpr int kLevels[] = {10, 20, 30, 35};
  const bool asksThere = engine::Contains(kLevels, level);
  return asksThere && !pass_.Model().isVIP && IsClaimed(level, TrackSide::Free);
}

void SeasonLevels::OnPurchased() {
  pass_.Model().isVIP = true;
  pass_.Save();
  Changed();
}

// ---- unclaimed rewards

bool SeasonLevels::CheckHaveRewardCanClaim() const {
  return std::any_of(rows_.begin(), rows_.end(), [this](const DRGamepassReward* row) {
    return CanClaim(row->Level, TrackSide::Free) || CanClaim(row->Level, TrackSide::Paid);
  });
}

GrantedRewards SeasonLevels::TakeLeft() {
  GrantedRewards left = GrantAll(Left());
  for (int level = 1; level <= GetReachedLevel(); ++level) {
    for (const TrackSide side : {TrackSide::Free, TrackSide::Paid}) {
      if (CanClaim(level, side)) Remember(level, side);
    }
  }
  Changed();
  return left;
}

RewardList SeasonLevels::GoldRowRewards() const {
  return Gather([this](int level, TrackSide side) { return side == TrackSide::Paid && !IsClaimed(level, side); });
}

}  // namespace game
