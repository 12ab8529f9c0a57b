#include "game/passes/daily/BoutiqueDayProxy.h"

#include "engine/base/values/Contains.h"
#include "game/analytics/events/PassEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/data/rows/PassRows.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void BoutiqueDayProxy::OnRegister() {
  Facts::Instance().Provide("boutique_level", [this] { return GetReachedLevel(); });
}

// ---- its days

bool BoutiqueDayProxy::HasStarted() const {
  const size_t levels = TopLevel();
  const bool hasAll = Model().ClaimedFreeLevels.size() >= levels && Model().ClaimedPayLevels.size() >= levels;
  return !hasAll && GetCountDown() > 0;
}

int64_t BoutiqueDayProxy::GetCountDown() const {
  constexpr int64_t kDuration = 7 * TimeUtils::DaySeconds;
  const BoutiqueDayModel& run = Model();
  if (run.startDay <= 0 || run.startMonth <= 0) return 0;
  const auto begun = engine::DateTime::Of({.year = run.startYear, .month = run.startMonth, .day = run.startDay});
  return TimeUtils::TimeLeftSince(TimeUtils::ConvertDateTimeLong(begun), kDuration);
}

GrantedRewards BoutiqueDayProxy::EndActivity() {
  constexpr int kEnergy = 25, kGems = 10;
  const BoutiqueDayModel& run = Model();
  if (run.startDay <= 0) return {};
  RewardList gift{RewardHelper::MakeReward("1", kEnergy), RewardHelper::MakeReward("3", kGems)};
  const RewardList left = Left();
  gift.insert(gift.end(), left.begin(), left.end());
  Model() = {.lastYear = run.startYear, .lastMonth = run.startMonth, .lastDay = run.startDay};
  Save();
  return GrantAll(gift);
}

// ---- tickets

void BoutiqueDayProxy::AddTicket(int count) {
  Model().goldenTicket += count;
  Save();
}

BoutiqueDayProxy::Progress BoutiqueDayProxy::GetBoutiqueDayProgress() const {
  Progress progress{.level = 0, .tickets = Model().goldenTicket};
  for (const DRBoutiqueDayConfig* row : All<DRBoutiqueDayConfig>()) {
    if (progress.level > 0) progress.tickets -= progress.needed;
    ++progress.level;
    progress.needed = row->NeedGoldedTicket;
    if (progress.tickets < progress.needed) break;
  }
  return progress;
}

int BoutiqueDayProxy::GetReachedLevel() const {
  const Progress progress = GetBoutiqueDayProgress();
  return progress.tickets < progress.needed ? progress.level - 1 : progress.level;
}

int BoutiqueDayProxy::NextToClaim() const {
  for (int level = 1; level <= GetReachedLevel(); ++level) {
    if (CanClaim(level, TrackSide::Free) || CanClaim(level, TrackSide::Paid)) return level;
  }
  return 0;
}

void BoutiqueDayProxy::OnPurchased() {
  Model().purchased = true;
  Save();
  Changed();
}

// ---- rewards

int BoutiqueDayProxy::TopLevel() const {
  return static_cast<int>(All<DRBoutiqueDayConfig>().size());
}

bool BoutiqueDayProxy::IsClaimed(int level, TrackSide side) const {
  const auto& claimed = side == TrackSide::Free ? Model().ClaimedFreeLevels : Model().ClaimedPayLevels;
  return engine::Contains(claimed, level);
}

RewardList BoutiqueDayProxy::Rewards(int level, TrackSide side) const {
  const auto& row = RequireRow<DRBoutiqueDayConfig>(level);
  return side == TrackSide::Free ? ParseRewards(row.FreeItemId, row.FreeItemNum, {})
                                 : ParseRewards(row.PayItemId, row.PayItemNum, {});
}

GrantedRewards BoutiqueDayProxy::Claim(int level, TrackSide side) {
  (side == TrackSide::Free ? Model().ClaimedFreeLevels : Model().ClaimedPayLevels).push_back(level);
  GrantedRewards granted = GrantAll(Rewards(level, side));
  Save();
  TLog::EventGamepassPageCollect(static_cast<int>(side), level);
  Changed();
  return granted;
}

void BoutiqueDayProxy::OfferPaid(int) {
  UIExtension::OpenUIForm(UIFormType::BoutiqueDayUnlockDialog, {}, true);
}

}  // namespace game
