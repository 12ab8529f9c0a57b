#include "game/events/state/ActivityBoardProxy.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Text.h"
#include "game/analytics/events/PassEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/utils/RandomUtil.h"
#include "game/data/FindRow.h"
#include "game/data/rows/EventRows.h"
#include "game/events/calendar/ActivityProcessData.h"
#include "game/events/state/Prizes.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/ui/UIFormType.h"

namespace game {

// Accessors for the tables of one of the two events, whose rows have the same columns.
struct ActivityTables {
  const DRActivitySkiExp* (*level)(int);
  const DRActivitySkiExp* (*levelOf)(const std::string& configId);
  const DRActivitySkiChess* (*produceAt)(int level);
  int (*levels)();
};

namespace {

template <class Exp, class Chess>
constexpr ActivityTables kTables{
    .level = [](int level) -> const DRActivitySkiExp* {
      return FindRow<Exp>([=](const Exp& row) { return row.Level == level; });
    },
    .levelOf = [](const std::string& configId) -> const DRActivitySkiExp* {
      return FindRow<Exp>([&](const Exp& row) { return row.ConfigId == configId; });
    },
    .produceAt = [](int level) -> const DRActivitySkiChess* {
      return FindRow<Chess>([=](const Chess& row) { return row.LevelMin <= level && level <= row.LevelMax; });
    },
    .levels = [] { return static_cast<int>(All<Exp>().size()); },
};

const BoardEventKind kSki{
    .proxy = ActivitySkiProxy::kName,
    .activity = ActivityConst::ActivitySki,
    .itemType = MergeItemType::ActivitySki,
    .changed = EventId::SkiChanged,
    .mainForm = UIFormType::ActivitySkiMainDialog,
    .startForm = UIFormType::ActivitySkiStartDialog,
    .rewardForm = UIFormType::ActivitySkiRewardDialog,
    .merged = MergeItemSource::ActivitySkiMerge,
    .levelUp = MergeItemSource::ActivitySkiLvUp,
    .pays = {CoinTransferScene::ActivitySki, PowerSceneType::ActivitySki, DiamondTransferScene::ActivitySki,
             TLog::StoreShowSourceFrom::ActivitySkiMainDialog, "ActivitySki"},
    .levelFact = "ski_activity_level",
    .dayFact = "ski_activity_day",
};

const BoardEventKind kSpring{
    .proxy = ActivitySpringProxy::kName,
    .activity = ActivityConst::ActivitySpring,
    .itemType = MergeItemType::ActivitySpring,
    .changed = EventId::SpringChanged,
    .mainForm = UIFormType::ActivitySpringMainDialog,
    .startForm = UIFormType::ActivitySpringStartDialog,
    .rewardForm = UIFormType::ActivitySpringRewardDialog,
    .merged = MergeItemSource::ActivitySpringMerge,
    .levelUp = MergeItemSource::ActivitySpringLvUp,
    .pays = {CoinTransferScene::ActivitySpring, PowerSceneType::ActivitySpring, DiamondTransferScene::ActivitySpring,
             TLog::StoreShowSourceFrom::ActivitySpring, "ActivitySpring"},
    .levelFact = "spring_activity_level",
    .dayFact = "spring_activity_day",
};

}  // namespace

ActivitySkiProxy::ActivitySkiProxy() : ActivityBoardProxy(kSki, kTables<DRActivitySkiExp, DRActivitySkiChess>) {}

bool ActivitySkiProxy::IsForThisPlayer() const {
  return ABTestHelper::Instance().IsInActivitySkiExp();
}

ActivitySpringProxy::ActivitySpringProxy()
    : ActivityBoardProxy(kSpring, kTables<DRActivitySpringExp, DRActivitySpringChess>) {}

bool ActivitySpringProxy::IsForThisPlayer() const {
  return ABTestHelper::Instance().IsInActivitySpringExp();
}

int ActivityBoardProxy::MaxLevel() const {
  return tables_.levels();
}

const std::string& ActivityBoardProxy::ItemOf(int level) const {
  static const std::string kNone;
  const DRActivitySkiExp* row = tables_.level(level);
  return row ? row->ConfigId : kNone;
}

// The bar leads from the first prize to the last.
float ActivityBoardProxy::GetFeedExpProgress() const {
  const int steps = std::max(CurLevel() - 1, 0), all = std::max(MaxLevel() - 1, 1);
  return static_cast<float>(steps) / static_cast<float>(all);
}

RewardHelper::Counts ActivityBoardProxy::PrizeOf(int level) const {
  const DRActivitySkiExp* row = tables_.level(level);
  if (row) return PrizeIn(*row);
  engine::Log::Error("could not found drMergeConfig!");
  return {};
}

std::optional<BoardEvent::Produce> ActivityBoardProxy::GetCurLevelProduceConfig() const {
  const int level = std::max(CurLevel(), 1);
  const DRActivitySkiChess* row = tables_.produceAt(level);
  if (!row) {
    engine::Log::Error(engine::Format("No DR{0}Chess cfg needed in level {1}", Kind().activity, level));
    return std::nullopt;
  }
  const std::vector<std::string> ids = engine::Split(row->Reward_1, ',');
  const size_t pick = RandomUtil::GetRandomIdx(row->Num_1);
  return Produce{row->Weight, row->GuaTimes, ids[std::min(pick, ids.size() - 1)]};
}

std::optional<ActivityBoardProxy::LevelUp> ActivityBoardProxy::CheckUnlockNewMergeItem(const std::string& configId) {
  const DRActivitySkiExp* row = tables_.levelOf(configId);
  if (!row || row->Level <= CurLevel()) return std::nullopt;
  LevelUp up{.level = row->Level, .isLast = row->Level == MaxLevel()};
  if (!up.isLast) up.rewards = GetFeedLvRewardDatas(row->Level - 1);
  Model().curLevel = row->Level;
  if (Kind().itemType == MergeItemType::ActivitySki) TLog::ThinkingUserSkiLevel(row->Level);
  if (up.isLast) SetStageState(ActivityStageType::RunningAndReachMaxLevel, 1);
  Changed();
  return up;
}

}  // namespace game
