/*
 * Keeps the server's last answer about the wheel in info_ and in the settings, and grants what the
 * server draws. A full answer goes through SetChristSpinInfo() and a draw through Take(). Both end
 * in SaveInfo(), which stores info_ and sends WheelOrAdChanged. Spins, cooldown and opening are
 * then judged from info_, the experiment group and times taken from the server's clock. A draw
 * needs an earlier full answer, since Take() updates info_ and doesn't create it.
 */
#include "game/passes/wheels/ChristSpinManager.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/store/Settings.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/records/Facts.h"
#include "game/core/net/NetManager.h"
#include "game/core/net/ServerTime.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/ItemManager.h"
#include "game/player/rewards/RewardHelper.h"

namespace game {
namespace {

constexpr auto kInfo = "CHRIST_SPIN_INFO_KEY", kCooldownEnd = "CHRIST_SPIN_CD_KEY", kTaskOpened = "TASK_NEED_GOLD_KEY",
               kAutoOpened = "AUTO_OPEN_TIME_STAMP";

std::optional<sys_seconds> Now() {
  return ServerTime::Instance().GetServerTimeStamp();
}

// A time that was not saved or can't be read becomes the epoch, which lies far enough back to end
// a cooldown.
sys_seconds TimeOf(const char* key) {
  return engine::ParseOr(engine::Settings::Instance().GetString(key), sys_seconds());
}
void SetTime(const char* key, sys_seconds time) {
  engine::Settings::Instance().SetString(key, engine::ToText(time));
}
// Without a server time nothing is saved, so the earlier time stays in force.
void SetOpened(const char* key) {
  if (const auto now = Now()) SetTime(key, *now);
}

// Maps the server's names of prizes to item ids. Timed prizes are measured in seconds.
struct Kind {
  std::string_view type;
  int itemId;
  bool isTimed = false;
};
// Coins and diamonds are missing here because Give() handles them before it searches this table.
constexpr Kind kKinds[] = {
    {"Lollipop", 4},
    {"Bomb", 5},
    {"Switch", 6},
    {"ColorBomb", 7},
    {"MagicWand", 8},
    {"energy", 101, true},
    {"BoardHorizontalBomb", 102, true},
    {"BoardRoundBomb", 104, true},
    {"BoardColorBomb", 105, true},
};

// Names the picture of a prize, unless the server has.
void ProcessRewardIconName(IAPRewardsItem& prize) {
  constexpr std::pair<std::string_view, std::string_view> kIcons[] = {
      {"coin", "coin"}, {"energy", "life"}, {"BoardRoundBomb", "bomb"}, {"BoardColorBomb", "bomb1"}};
  // Any number of diamonds other than 100 gets the larger picture, so 50 does too. Types named in
  // neither place, such as "Bomb", keep the icon they came with.
  if (prize.type == "diamond") prize.icon = prize.num == 100 ? "diamonds_100" : "diamonds_500";
  for (const auto& [type, icon] : kIcons) {
    if (prize.type == type) prize.icon = icon;
  }
}

// A prize that is counted where it should last for some time, or the other way round, gives nothing.
Flight Give(const IAPRewardsItem& prize) {
  constexpr auto kSource = "lucky_wheel";
  const int level = Facts::Instance().Number("match_level"), chapter = User().Model().ChapterID;
  if (prize.HasCountReward() && prize.type == "coin") {
    TLog::CoinGain(kSource, prize.num, level, chapter, "purchase", "");
    return Grant(RewardHelper::MakeReward("2", prize.num, {.CoinTransferScene = CoinTransferScene::LuckyWheel}));
  }
  if (prize.HasCountReward() && prize.type == "diamond") {
    TLog::DiamondGain(kSource, prize.num, level, chapter);
    return Grant(RewardHelper::MakeReward(
        "3", prize.num, {.DiamondTransferScene = DiamondTransferScene::PrizeWheel, .exParam = "christ spin"}));
  }
  const auto* kind =
      std::find_if(std::begin(kKinds), std::end(kKinds), [&](const Kind& one) { return one.type == prize.type; });
  // For "energy", HasTimeReward() must hold; for "Bomb", HasCountReward(). An unknown type ends
  // here as well, with an empty flight.
  if (kind == std::end(kKinds) || !(kind->isTimed ? prize.HasTimeReward() : prize.HasCountReward())) return {};
  ItemManager::GetReward({kind->itemId, kind->isTimed ? prize.duration : prize.num}, kSource);
  return {};
}

int64_t CooldownAfterSpin() {
  // Indexed by experiment group: group 3 waits 60 seconds. Groups 0 and 1, and numbers outside the
  // table, have no cooldown.
  constexpr int kSeconds[] = {0, 0, 30, 60, 120};
  const int group = ABTestHelper::Instance().LuckySpinActivity();
  return group >= 0 && group < static_cast<int>(std::size(kSeconds)) ? kSeconds[group] : 0;
}

}  // namespace

// The pointer leads into `prizes`, so it must not be kept across a change of that list, such as a
// new answer from the server.
const IAPRewardsItem* ChristSpinInfoModel::FindRewardById(int id) const {
  const auto found = std::find_if(prizes.begin(), prizes.end(), [id](const auto& prize) { return prize.id == id; });
  return found == prizes.end() ? nullptr : &*found;
}

ChristSpinManager::ChristSpinManager() : info_(engine::Settings::Instance().GetObject<ChristSpinInfoModel>(kInfo)) {}

void ChristSpinManager::SetChristSpinInfo(ChristSpinInfoModel info) {
  info_ = std::move(info);
  // The icons come before saving because the constructor loads the saved prizes without naming
  // their icons again.
  SetRewardIcon();
  SaveInfo();
}

void ChristSpinManager::SetRewardIcon() {
  for (IAPRewardsItem& prize : info_->prizes) ProcessRewardIconName(prize);
}

// Needs info_ to hold a value. It is stored before the event goes out, so listeners that read the
// settings find the new state.
void ChristSpinManager::SaveInfo() {
  engine::Settings::Instance().SetObject(kInfo, *info_);
  EventManager::Instance().NotifyEvent(EventId::WheelOrAdChanged);
}

void ChristSpinManager::RequestChristSpinInfoConfig(std::function<void(bool)> end) {
  const auto fail = [end] {
    end(false);
    EventManager::Instance().NotifyEvent(EventId::WheelOrAdChanged);
  };
  NetManager::Post<ChristSpinInfoModel>("/a/vx/open/wheel/info")
      .Then([this, end, fail](const NetResponse<ChristSpinInfoModel>& answer) {
        if (!answer.IsSucceedAndDataNotNull()) return fail();
        // Here the event is sent from within SetChristSpinInfo(), before `end` runs. After a
        // failure `end` runs first and the event follows.
        SetChristSpinInfo(*answer.data);
        end(true);
      })
      .Fail([fail](const std::string&) { fail(); });
}

void ChristSpinManager::RequestDoSpin(std::function<void(std::optional<Drawn>)> end) {
  // Without info_, Take() would grant nothing, so the server isn't asked to draw at all.
  if (!info_) return end(std::nullopt);
  NetManager::Post<ChristSpinDrawModel>("/a/vx/open/wheel/draw")
      .Then([this, end](const NetResponse<ChristSpinDrawModel>& answer) {
        end(answer.IsSucceedAndDataNotNull() ? Take(*answer.data) : std::nullopt);
      })
      .Fail([end](const std::string&) { end(std::nullopt); });
}

std::optional<ChristSpinManager::Drawn> ChristSpinManager::Take(const ChristSpinDrawModel& draw) {
  if (!info_) return std::nullopt;
  // A draw brings only these two parts. The prizes and the start level stay as the last full
  // answer gave them.
  info_->enable = draw.enable;
  info_->user_info = draw.user_info;
  if (const auto now = Now()) SetTime(kCooldownEnd, *now + std::chrono::seconds(CooldownAfterSpin()));
  IAPRewardsItem prize = draw.reward_prize.value_or(IAPRewardsItem());
  ProcessRewardIconName(prize);
  // The icon must be named before this line, which copies the prize. Give() runs once here, so the
  // prize is granted before listeners hear of the change and before the caller shows it.
  Drawn drawn{draw.reward_prize_id, prize, Give(prize)};
  SaveInfo();
  return drawn;
}

bool ChristSpinManager::IsSpinEnable() const {
  return info_ && info_->enable && !info_->prizes.empty() && PuzzleMatchManager::CurrentLevel() >= info_->start_level;
}

bool ChristSpinManager::HasCount() const {
  // Group 0 has no limit, even before the server has answered. In other groups a free spin is
  // enough by itself, while the daily limit counts only if the wheel is enabled.
  if (ABTestHelper::Instance().LuckySpinActivity() == 0) return true;
  const UserInfoModel user = info_ ? info_->user_info : UserInfoModel();
  return user.remain_free_num > 0 || (IsSpinEnable() && user.daily_draw_num < user.daily_draw_limit);
}

int64_t ChristSpinManager::GetAdCd() const {
  const auto now = Now();
  if (!HasCount() || !now) return 0;
  // The upper bound matters when the saved end lies too far ahead: with 100 seconds to go but a
  // cooldown of 30, the result is 30. Zero also stands for no spins left or no server time, so
  // callers must ask HasCount() too.
  return std::clamp<int64_t>((TimeOf(kCooldownEnd) - *now).count(), 0, CooldownAfterSpin());
}

// Stays true until the matching setter saves a time. The two keys are separate, so opening the
// wheel for one reason doesn't use up the other.
bool ChristSpinManager::IsDue(const char* key) const {
  return IsSpinEnable() && Now() && TimeUtils::IsNewDay(TimeOf(key));
}

bool ChristSpinManager::NeedAutoOpen() const {
  return IsDue(kAutoOpened);
}

void ChristSpinManager::SetAutoOpened() {
  SetOpened(kAutoOpened);
}

bool ChristSpinManager::TaskNeedOpen() const {
  return IsDue(kTaskOpened);
}

void ChristSpinManager::SetTaskOpened() {
  SetOpened(kTaskOpened);
}

}  // namespace game
