/*
 * Compares a snapshot of the player's state with the previous one on each call of Update, and
 * derives from the differences the earnings, the expenses, the longest wait and a row per minute.
 * Begin has to come first, since the other methods measure from the times that it stores. Minutes
 * and waits run on game time, but days are counted from a time stamp of TimeUtils, so the two can
 * advance at different rates. Text turns the collected rows into a tab-separated table.
 */
#include "game/debug/bot/PlayDiary.h"

#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "game/chapter/StoryRecorder.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

constexpr double kMinute = 60;

double Time() {
  return engine::Clock::Instance().GameTime();
}

// Returns a checksum that changes when an item appears, disappears or moves.
uint64_t SumOf(const std::vector<MergeItemModel>& cells) {
  constexpr uint64_t kLevels = 100;
  uint64_t sum = 0;
  for (const MergeItemModel& cell : cells) {
    // The factor 31 makes the position count. Type 2, level 3 gives 203; followed by type 1, level
    // 1 the sum is 203 * 31 + 101 = 6394, and in the other order 101 * 31 + 203 = 3334. A large
    // sum wraps around, as unsigned numbers do.
    sum = sum * 31 + static_cast<uint64_t>(cell.itemStatus->itemType) * kLevels +
          static_cast<uint64_t>(cell.itemStatus->itemLevel);
  }
  return sum;
}

}  // namespace

void PlayDiary::Begin() {
  *this = PlayDiary();
  begin_ = changed_ = Time();
  beginStamp_ = TimeUtils::GetTimeStampSeconds();
  // Without this snapshot, the first Update would compare with zeros and count the coins that the
  // player already owns as earned.
  last_ = Now();
}

PlayDiary::Progress PlayDiary::Now() {
  Progress now;
  now.talk = StoryRecorder::Instance().order;
  // Before the player's data has loaded, the line of the story is the one value that can be read;
  // the others stay 0.
  if (!ProxyManager::Instance().HasLoaded()) return now;
  const UserModel& user = User().Model();
  now.level = user.MergeLevel;
  now.chapter = user.ChapterID;
  now.tasks = static_cast<int>(user.FinishTaskIDs.size());
  now.orders = Orders().Model().FinishOrderCount;
  now.coins = user.CoinCount;
  now.diamonds = user.DiamondCount;
  now.energy = Power().PowerCount();
  now.pass = LanternPass().HasStarted() ? LanternPass().Levels().GetReachedLevel() : 0;
  now.board = SumOf(ProxyManager::Get<MergeProxy>()->Cells());
  return now;
}

void PlayDiary::Update() {
  const Progress now = Now();
  const double time = Time();
  if (now != last_) {
    // A wait is measured when it ends, that is, at the next change. SecondsWithoutProgress gives
    // the length of the one still running.
    if (const double wait = time - changed_; wait > longestWait_) {
      longestWait_ = wait;
      longestWaitAt_ = changed_ - begin_;
    }
    changed_ = time;
    // Rises count as earned and falls of energy as spent. Coins that go from 100 to 150 to 120 in
    // successive frames add 50. A gain and an expense within one frame show up as their
    // difference.
    coinsEarned_ += std::max(0, now.coins - last_.coins);
    energySpent_ += std::max(0, last_.energy - now.energy);
    last_ = now;
  }
  // The next row due is number size() + 1: with two rows present, the third is written 180 s after
  // the beginning. One call adds one row at most, so after a long frame the rows catch up one by
  // one in the next frames.
  if (time >= begin_ + kMinute * static_cast<double>(minutes_.size() + 1)) {
    minutes_.push_back({now, DaysPlayed(), coinsEarned_, energySpent_});
  }
}

double PlayDiary::DaysPlayed() const {
  constexpr double kDay = 24 * 60 * kMinute;
  return static_cast<double>(TimeUtils::SecondsSince(beginStamp_)) / kDay;
}

double PlayDiary::SecondsWithoutProgress() const {
  return Time() - changed_;
}

std::string PlayDiary::Text() const {
  std::string text = "day\tminute\tlevel\tchapter\ttasks\torders\tcoins\tearned\tenergy\tspent\tpass\n";
  for (size_t i = 0; i < minutes_.size(); ++i) {
    const auto& [now, day, earned, spent] = minutes_[i];
    text += engine::Format("{0:0.00}\t{1}\t{2}\t{3}\t{4}\t{5}\t{6}\t{7}\t{8}\t{9}\t{10}\n", day, i + 1, now.level,
                           now.chapter, now.tasks, now.orders, now.coins, earned, now.energy, spent, now.pass);
  }
  return text + engine::Format("longest time without progress: {0:0.0} s, from minute {1:0.0} on\n", longestWait_,
                               longestWaitAt_ / kMinute);
}

}  // namespace game
