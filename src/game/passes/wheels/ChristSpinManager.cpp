#include "game/passes/wheels/ChristSpinManager.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/store/Settings.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/net/NetManager.h"
#include "game/core/net/ServerTime.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/rewards/ItemManager.h"
#include "game/player/rewards/RewardHelper.h"

namespace game {
namespace {

constexpr auto kInfo = "CHRIST_SPIN_INFO_KEY", kCooldownEnd = "CHRIST_SPIN_CD_KEY", kTaskOpened = "TASK_NEED_GOLD_KEY",
               kPaid = "CHRIST_SPIN_PAID_KEY";

std::optional<sys_seconds> Now() {
  return ServerTime::Instance().GetServerTimeStamp();
}

sys_seconds TimeOf(const char* key) {
  return engine::ParseOr(engine::Settings::Instance().GetString(key), sys_seconds());
}
void SetTime(const char* key, sys_seconds time) {
  engine::Settings::Instance().SetString(key, engine::ToText(time));
}

// Maps the server's names of prizes to item ids. Timed prizes are measured in seconds.
struct Kind {
  std::string_view type;
  int itemId;
  bool isTimed = false;
};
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

Flight Give(const IAPRewardsItem& prize) {
  if (prize.num > 0 && prize.type == "coin") {
    return Grant(RewardHelper::MakeReward("2", prize.num, {.CoinTransferScene = CoinTransferScene::LuckyWheel}));
  }
  if (prize.num > 0 && prize.type == "diamond") {
    return Grant(RewardHelper::MakeReward(
        "3", prize.num, {.DiamondTransferScene = DiamondTransferScene::PrizeWheel, .exParam = "christ spin"}));
  }
  const auto* kind =
      std::find_if(std::begin(kKinds), std::end(kKinds), [&](const Kind& one) { return one.type == prize.type; });
  const int amount = kind == std::end(kKinds) ? 0 : kind->isTimed ? prize.duration : prize.num;
  if (amount > 0) ItemManager::GetReward({kind->itemId, amount}, "lucky_wheel");
  return {};
}

int64_t CooldownAfterSpin() {
  constexpr int kSeconds[] = {0, 0, 30, 60, 120};
  const int group = ABTestHelper::Instance().LuckySpinActivity();
  return group >= 0 && group < static_cast<int>(std::size(kSeconds)) ? kSeconds[group] : 0;
}

}  // namespace

const IAPRewardsItem* ChristSpinInfoModel::FindRewardById(int id) const {
  const auto found = std::find_if(prizes.begin(), prizes.end(), [id](const auto& prize) { return prize.id == id; });
  return found == prizes.end() ? nullptr : &*found;
}

ChristSpinManager::ChristSpinManager() : info_(engine::Settings::Instance().GetObject<ChristSpinInfoModel>(kInfo)) {}

void ChristSpinManager::SetChristSpinInfo(ChristSpinInfoModel info) {
  info_ = std::move(info);
  SaveInfo();
}

void ChristSpinManager::SaveInfo() {
  engine::Settings::Instance().SetObject(kInfo, *info_);
  EventManager::Instance().NotifyEvent(EventId::WheelOrAdChanged);
}

void ChristSpinManager::RequestChristSpinInfoConfig(std::function<void(bool)> end) {
  NetManager::Post<ChristSpinInfoModel>("/a/vx/open/wheel/info")
      .Then([this, end](const NetResponse<ChristSpinInfoModel>& answer) {
        if (!answer.IsSucceedAndDataNotNull()) return end(false);
        SetChristSpinInfo(*answer.data);
        end(true);
      })
      .Fail([end](const std::string&) { end(false); });
}

void ChristSpinManager::RequestDoSpin(std::function<void(std::optional<Drawn>)> end) {
  NetManager::Post<ChristSpinDrawModel>("/a/vx/open/wheel/draw")
      .Then([this, end](const NetResponse<ChristSpinDrawModel>& answer) {
        end(answer.IsSucceedAndDataNotNull() ? Take(*answer.data) : std::nullopt);
      })
      .Fail([end](const std::string&) { end(std::nullopt); });
}

bool ChristSpinManager::IsPaid() {
  return engine::Settings::Instance().GetBool(kPaid);
}

void ChristSpinManager::SetPaid(bool isPaid) {
  engine::Settings::Instance().SetBool(kPaid, isPaid);
}

std::optional<ChristSpinManager::Drawn> ChristSpinManager::Take(const ChristSpinDrawModel& draw) {
  if (!info_) return std::nullopt;
  info_->enable = draw.enable;
  info_->user_info = draw.user_info;
  SetPaid(false);
  if (const auto now = Now()) SetTime(kCooldownEnd, *now + std::chrono::seconds(CooldownAfterSpin()));
  const IAPRewardsItem prize = draw.reward_prize.value_or(IAPRewardsItem());
  Drawn drawn{draw.reward_prize_id, prize, Give(prize)};
  SaveInfo();
  return drawn;
}

bool ChristSpinManager::IsSpinEnable() const {
  return info_ && info_->enable && !info_->prizes.empty() && PuzzleMatchManager::CurrentLevel() >= info_->start_level;
}

bool ChristSpinManager::HasCount() const {
  if (ABTestHelper::Instance().LuckySpinActivity() == 0) return true;
  const UserInfoModel user = info_ ? info_->user_info : UserInfoModel();
  return user.remain_free_num > 0 || (IsSpinEnable() && user.daily_draw_num < user.daily_draw_limit);
}

int64_t ChristSpinManager::GetAdCd() const {
  const auto now = Now();
  if (!HasCount() || !now) return 0;
  return std::clamp<int64_t>((TimeOf(kCooldownEnd) - *now).count(), 0, CooldownAfterSpin());
}

bool ChristSpinManager::TaskNeedOpen() const {
  return IsSpinEnable() && Now() && TimeUtils::IsNewDay(TimeOf(kTaskOpened));
}

void ChristSpinManager::SetTaskOpened() {
  if (const auto now = Now()) SetTime(kTaskOpened, *now);
}

}  // namespace game
