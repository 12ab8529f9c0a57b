#include "game/events/state/BoardEvent.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Random.h"
#include "engine/base/values/Contains.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/records/Facts.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/events/state/EndedRuns.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/BoxDraw.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

using Stage = const char*;

void Add(std::vector<LeftReward>& left, const std::string& id, int count, MergeItemSource source) {
  const auto known = std::find_if(left.begin(), left.end(), [&](const LeftReward& one) { return one.ConfigId == id; });
  if (known == left.end()) {
    left.push_back({id, count, source});
  } else {
    known->Num += count;
  }
}

}  // namespace

std::vector<BoardEvent*> BoardEvent::All() {
  return {ProxyManager::Get<CatFeedProxy>(), ProxyManager::Get<ActivitySkiProxy>(),
          ProxyManager::Get<ActivitySpringProxy>()};
}

BoardEvent::BoardEvent(const BoardEventKind& kind) : ModelProxy(kind.proxy), kind_(kind) {
  BoardEventModel& model = Model();
  CompleteCells(model.items, MAP_WIDTH, MAP_HEIGHT);
  model.curLevel = std::max(model.curLevel, 0);
  // Older versions saved the rewards of ended runs with the current one.
  if (model.HasRewards()) model.EndedRuns.push_back({.LeaveReward = std::exchange(model.LeaveReward, {})});
  Save();
}

void BoardEvent::OnRegister() {
  Facts::Instance().Provide(kind_.levelFact, [this] { return CurLevel(); });
  Facts::Instance().Provide(kind_.dayFact, [this] { return GetTodayIndex(); });
}

void BoardEvent::Changed() {
  Save();
  EventManager::Instance().NotifyEvent(kind_.changed);
}

void BoardEvent::OpenStartPage(EventMessage message) const {
  FormQueue::Instance().Remove(kind_.startForm);
  UIExtension::OpenUIForm(kind_.startForm, message, true);
}

// ---- progress

void BoardEvent::SetStageState(Stage stage, int value) {
  Model().ActivityStageState[stage] = value;
  Save();
}

bool BoardEvent::IsRunning() const {
  return GetStageState(ActivityStageType::Running) > 0;
}

bool BoardEvent::IsFinished() const {
  return IsRunning() && GetStageState(ActivityStageType::RunningButFinished) > 0;
}

int BoardEvent::GetTodayIndex() const {
  return Model().StartTimeStamp == TimeUtils::kNever ? 0 : TimeUtils::DaysSince(Model().StartTimeStamp) + 1;
}

// ---- prizes

Reward BoardEvent::MakeReward(const std::string& id, int count, MergeItemSource source) const {
  Reward reasons;
  reasons.SourceSceneType = kind_.pays.energy;
  reasons.CoinTransferScene = kind_.pays.coins;
  reasons.DiamondTransferScene = kind_.pays.diamonds;
  reasons.PropsSource = static_cast<int>(source);
  reasons.ItemGetType = TDGetSourceKey::Activity;
  reasons.exParam = kind_.pays.text;
  Reward reward = RewardHelper::MakeReward(id, count, reasons);
  const bool isForCats = kind_.itemType == MergeItemType::CatFood;
  const bool namesEvent =
      reward.RewardType == RewardType::Props || (reward.RewardType == RewardType::Coin && isForCats);
  if (namesEvent) reward.exParam = kind_.pays.text;
  return reward;
}

RewardList BoardEvent::GetFeedLvRewardDatas(int index) const {
  RewardList rewards;
  for (const auto& [id, count] : PrizeOf(index + 1)) rewards.push_back(MakeReward(id, count, kind_.levelUp));
  return rewards;
}

RewardList BoardEvent::GetRewardData(std::string_view text) const {
  if (text.starts_with('[')) text.remove_prefix(1);
  if (text.ends_with(']')) text.remove_suffix(1);
  std::string counts(text);
  std::replace(counts.begin(), counts.end(), '-', ',');
  RewardList rewards;
  for (const auto& [id, count] : RewardHelper::ParseCounts(counts)) {
    if (count > 0) rewards.push_back(MakeReward(id, count, kind_.merged));
  }
  return rewards;
}

std::vector<BoardEvent::PrizeState> BoardEvent::GetFeedLvRewardState() const {
  const std::vector<int>& taken = Model().lvReward;
  std::vector<PrizeState> states(MaxLevel(), Locked);
  for (int level = 1; level <= MaxLevel(); ++level) {
    const bool isTaken = engine::Contains(taken, level);
    if (level <= CurLevel()) states[level - 1] = Claimable;
    if (isTaken || IsPaid(level)) states[level - 1] = Received;
  }
  return states;
}

std::optional<GrantedRewards> BoardEvent::TryReceiveFeedLvReward(int index) {
  const std::vector<PrizeState> states = GetFeedLvRewardState();
  if (index < 0 || index >= static_cast<int>(states.size()) || states[index] != Claimable) return std::nullopt;
  Model().lvReward.push_back(index + 1);
  CheckActivityFinished();
  Changed();
  return GrantAll(GetFeedLvRewardDatas(index));
}

void BoardEvent::CheckActivityFinished() {
  const std::vector<PrizeState> states = GetFeedLvRewardState();
  const bool isAll = std::all_of(states.begin(), states.end(), [](PrizeState state) { return state == Received; });
  if (isAll) SetStageState(ActivityStageType::RunningButFinished, 1);
}

// ---- the pile

void BoardEvent::AddNewItemToStoredList(const CatFoodRewardItemData& item, int count) {
  Model().storedItems.insert(Model().storedItems.end(), std::max(count, 0), item);
  Changed();
}

std::optional<CatFoodRewardItemData> BoardEvent::AddItemFromStoredListToMergeGame() {
  if (Model().storedItems.empty()) return std::nullopt;
  CatFoodRewardItemData item = std::move(Model().storedItems.back());
  Model().storedItems.pop_back();
  Changed();
  return item;
}

bool BoardEvent::HasRunTimeReward() const {
  const std::vector<MergeItemModel>& cells = Model().items;
  return std::any_of(cells.begin(), cells.end(), [&](const MergeItemModel& cell) {
    return !cell.IsEmpty() && (cell.itemStatus->itemType != kind_.itemType || BoxConfig::GetMergeBox(*cell.itemStatus));
  });
}

int BoardEvent::GetCurOwnMaxFoodLevel() const {
  int highest = 0;
  for (const MergeItemModel& cell : Model().items) highest = std::max(highest, cell.itemStatus->itemLevel);
  for (const CatFoodRewardItemData& waiting : Model().storedItems) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(waiting.configId);
    highest = std::max(highest, row ? row->Level : 0);
  }
  return highest;
}

std::optional<std::string> BoardEvent::Drop() {
  const std::optional<Produce> produce = CanGetItem() ? GetCurLevelProduceConfig() : std::nullopt;
  if (!produce) return std::nullopt;
  int& misses = Model().boxClickTime;
  const bool isSure = misses >= produce->guaranteed - 1;
  if (!isSure && produce->weight <= static_cast<float>(engine::Random::Instance().Range(0, 100)) * 0.01f) {
    ++misses;
    Save();
    return std::nullopt;
  }
  misses = 0;
  if (DataTableUtils::IsConfigNull(ItemConfig::GetMergeItem(produce->configId), produce->configId)) return std::nullopt;
  AddNewItemToStoredList({produce->configId, MergeItemSource::Box});
  return produce->configId;
}

// ---- the calendar

void BoardEvent::Forecast() {
  RemindOfLeftRewards();
  if (GetStageState(ActivityStageType::InForecast) == 0) OpenStartPage(EventMessage::Forecast);
}

void BoardEvent::Start(int id) {
  if (!IsRunning()) {
    const bool wasAnnounced = GetStageState(ActivityStageType::InForecast) != 0;
    StartActivity(id);
    if (wasAnnounced) UIExtension::CloseUIForm(kind_.startForm);
  }
  RemindOfLeftRewards();
  Welcome();
}

void BoardEvent::Welcome() const {
  if (IsRunning() && !IsWelcomed() && GetLeftRewards().empty()) OpenStartPage(EventMessage::FirstAct);
}

void BoardEvent::End() {
  if (IsRunning()) {
    EndActivity();
    CloseGoodbye();
    UIExtension::CloseUIForm(kind_.mainForm);
    OpenStartPage(EventMessage::End);
  } else if (!GetLeftRewards().empty()) {
    RemindOfLeftRewards();
  } else if (GetStageState(ActivityStageType::InForecast) != 0) {
    SetStageState(ActivityStageType::InForecast, 0);
  }
}

void BoardEvent::SetRun(BoardEventModel run) {
  BoardEventModel& model = Model();
  CompleteCells(run.items, MAP_WIDTH, MAP_HEIGHT);
  std::move(run.items.begin(), run.items.end(), model.items.begin());
  run.items = std::move(model.items);
  run.EndedRuns = std::move(model.EndedRuns);
  model = std::move(run);
}

void BoardEvent::StartActivity(int id) {
  BoardEventModel run{.ActivityStageState = {{ActivityStageType::InForecast, 2},
                                             {ActivityStageType::RunningFirst, 1},
                                             {ActivityStageType::Running, 1}},
                      .StartTimeStamp = TimeUtils::ToUnix(TimeUtils::GetToday()),
                      .Id = id};
  std::vector<BoardEventModel>& ended = Model().EndedRuns;
  const auto known = FindRunToResume(ended, ActivityName(), id);
  const bool goesOn = known != ended.end();
  if (goesOn) {
    run = std::move(*known);
    run.LeaveReward.clear();  // what they stood for is the player's again
    ended.erase(known);
  }
  SetRun(std::move(run));
  OnStarted();
  Changed();
  if (!goesOn) return;
  CloseGoodbye();
  OfferLeftRewards();
}

void BoardEvent::EndActivity() {
  BoardEventModel run = Model();
  run.LeaveReward = GetLeaveReward();
  std::erase_if(run.items, [](const MergeItemModel& cell) { return cell.IsEmpty(); });
  KeepEndedRun(Model().EndedRuns, std::move(run));
  SetRun({});
  OnEnded();
  Changed();
}

// ---- unclaimed rewards

std::vector<LeftReward> BoardEvent::GetLeaveReward() const {
  std::vector<LeftReward> left;
  const std::vector<PrizeState> states = GetFeedLvRewardState();
  for (int i = 0; i < MaxLevel(); ++i) {
    if (states[i] != Claimable) continue;
    for (const auto& [id, count] : PrizeOf(i + 1)) Add(left, id, count, kind_.levelUp);
  }
  for (const MergeItemModel& cell : Model().items) AddWorthOf(*cell.itemStatus, left);
  for (const CatFoodRewardItemData& stored : Model().storedItems) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(stored.configId);
    if (row && row->ItemType != kind_.itemType) Add(left, row->ConfigId, 1, kind_.merged);
  }
  return left;
}

// Adds what the player gets for an item that is left on the board. The event's boxes give everything still in them. Its
// other items would be useless at the counter.
void BoardEvent::AddWorthOf(const MergeItemStatusModel& item, std::vector<LeftReward>& left) const {
  const DRMergeItem* row = item.IsEmpty() ? nullptr : ItemConfig::GetMergeItem(item);
  if (!row) return;
  if (item.itemType != kind_.itemType) return Add(left, row->ConfigId, 1, kind_.merged);
  const DRMergeBox* box = BoxConfig::GetMergeBox(item);
  MergeItemStatusModel copy = item;  // drawing changes a box, but the run may be resumed with this one
  for (int used = item.boxLifeDamage; box && used < BoxConfig::GetBoxLife(*box); ++used) {
    const DRMergeItem* drawn = Boxes::PickMergeItemFromBoxByNoMergeUI(copy, {});
    if (drawn) Add(left, drawn->ConfigId, 1, kind_.merged);
  }
}

RewardList BoardEvent::GetLeftRewards() const {
  std::vector<LeftReward> all;
  for (const BoardEventModel& run : Model().EndedRuns) {
    for (const LeftReward& one : run.LeaveReward) Add(all, one.ConfigId, one.Num, one.Source);
  }
  RewardList rewards;
  for (const LeftReward& one : all) rewards.push_back(MakeReward(one.ConfigId, one.Num, one.Source));
  return rewards;
}

void BoardEvent::OfferLeftRewards() const {
  if (GetLeftRewards().empty()) return;
  FormQueue::Instance().Remove(kind_.rewardForm);  // it may still wait behind another dialog
  UIExtension::OpenUIForm(kind_.rewardForm, EventMessage::End, true, true);
}

void BoardEvent::RemindOfLeftRewards() const {
  const FormQueue& forms = FormQueue::Instance();
  if (!forms.IsRequested(kind_.startForm) && !forms.IsRequested(kind_.rewardForm)) OfferLeftRewards();
}

void BoardEvent::CloseGoodbye() const {
  for (const int form : {kind_.startForm, kind_.rewardForm}) UIExtension::CloseUIForm(form);
}

GrantedRewards BoardEvent::TakeLeftRewards() {
  GrantedRewards granted = GrantAll(GetLeftRewards());
  if (std::erase_if(Model().EndedRuns, [](const BoardEventModel& run) { return run.HasRewards(); }) > 0) Save();
  Welcome();
  return granted;
}

}  // namespace game
