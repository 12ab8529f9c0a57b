#include "game/analytics/experiments/ABTestHelper.h"

#include <array>
#include <optional>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/store/Preferences.h"
#include "engine/store/Settings.h"
#include "framework/data/DataTableComponent.h"
#include "framework/flow/BaseComponent.h"
#include "framework/outside/Outside.h"
#include "game/analytics/install/AttributionManager.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/analytics/records/Facts.h"
#include "game/core/GameEntry.h"
#include "game/core/utils/AppUtility.h"
#include "game/data/FindRow.h"

namespace game {
namespace {

constexpr const char* kAllowRemoteLevel = "AllowRemoteLevel";
constexpr const char* kMergeVersion2 = "exp_merge_version2_key";
constexpr const char* kSecVersion = "exp_SecVersionExp0130_key";

engine::Preferences& Stored() {
  return engine::Preferences::Instance();
}

void StoreAtOnce(const char* key, int group) {
  Stored().SetInt(key, group);
  Stored().Save();
}

bool HasToken() {
  return !framework::Outside::Instance().Analytics().AuthToken().empty();
}

using Conditions = std::array<std::string, 4>;

Conditions ConditionsOf(const DRABExperience& row) {
  return {row.DivValue1, row.DivValue2, row.DivValue3, row.DivValue4};
}

// Returns the conditions that the row of this player's group must have: the parameters named in the first row, with
// their current values.
Conditions Expected(const DRABExperience& first) {
  Conditions expected = ConditionsOf(first);
  for (std::string& condition : expected) {
    if (IsNone(condition)) continue;
    const std::string name = condition.substr(0, condition.find('='));
    condition = name + '=' + framework::Outside::Instance().RemoteValues().GetParamStringValue(name, "0");
  }
  return expected;
}

}  // namespace

ABTestHelper::Experiments& ABTestHelper::ExpSection() {
  const auto* table = GameEntry::DataTable().Table<DRABExperience>();
  if (experiments_.Empty() && table) {
    for (const DRABExperience* row : table->All()) experiments_[row->Div].groups.push_back(*row);
  }
  return experiments_;
}

std::string ABTestHelper::ForcedKey(const std::string& experiment) {
  return "ABExperienceForceEnterKeyPre_" + experiment;
}

void ABTestHelper::ForceGroups(std::string_view groups) {
  for (const std::string& one : engine::Split(groups, ',')) {
    const size_t equals = one.find('=');
    const auto group = engine::TryParse<int>(equals == one.npos ? "" : one.substr(equals + 1));
    if (group) {
      forced_[one.substr(0, equals)] = *group;
    } else if (!one.empty()) {
      engine::Log::Error('"' + one + "\" sets no group: write it like div_exp_ski=1");
    }
  }
}

int ABTestHelper::Enter(const std::string& experiment, int group) {
  GroupEntered(experiment + '_' + engine::ToText(group));
  return group;
}

int ABTestHelper::GetABExpGroupType(const std::string& name) {
  if (const auto set = forced_.find(name); set != forced_.end()) return set->second;
  ExpSectionModel* experiment = ExpSection().Find(name);
  if (!experiment) {
    engine::Log::Error("实验未配置 " + name);
    return Enter(name, Ref);
  }
  const DRABExperience& first = experiment->groups.front();
  if (Stored().HasKey(ForcedKey(name))) return Stored().GetInt(ForcedKey(name));
  if (first.OffLineAndroid != Outer) return first.OffLineAndroid;
  if (first.RealExp == 0) return Ref;

  const bool firstTime = !std::exchange(experiment->triggered, true);
  if (firstTime) TriggerDiversion(name);
  const Conditions expected = Expected(first);
  std::optional<int> group;
  for (const DRABExperience& row : experiment->groups) {
    if (ConditionsOf(row) == expected) group = row.ExpGroup;
  }
  if (group && firstTime) {
    engine::Log::Info(engine::Format("TriggerExp div: {0}, ExpGroup: {1}, HasToken: {2}", name, *group, HasToken()));
  }
  return Enter(name, group.value_or(Ref));
}

void ABTestHelper::TriggerDiversion(const std::string& experiment) {
  constexpr const char* kDefaultExperiment = "DIV_DEFAULT";
  if (experiment != kDefaultExperiment) framework::Outside::Instance().RemoteValues().Trigger(experiment);
}

std::string ABTestHelper::GetEzParamValue(const std::string& name, const std::string& otherwise) {
  std::string value = framework::Outside::Instance().RemoteValues().GetParamStringValue(name, otherwise);
  engine::Log::Info(name + ": " + value);
  return value;
}

int ABTestHelper::GetEzParamValue(const std::string& name, int otherwise) {
  return engine::ParseOr(GetEzParamValue(name, engine::ToText(otherwise)), otherwise);
}

template <class T>
T ABTestHelper::Parameter<T>::operator()() const {
  return engine::ParseOr(framework::Outside::Instance().RemoteValues().GetParamStringValue(name, otherwise), T());
}
template struct ABTestHelper::Parameter<int>;
template struct ABTestHelper::Parameter<float>;

int ABTestHelper::Permanent::operator()() const {
  const int stored = Stored().GetInt(experiment, Outer);
  if (stored >= smallest) return stored;
  const int group = Group{experiment}();
  Stored().SetInt(experiment, group);
  return group;
}

void ABTestHelper::InitLaunchExp() {
  constexpr int kLevelOfStoryBox = 12;
  if (std::exchange(launched_, true)) return;
  if (Facts::Instance().Number("user_level") >= kLevelOfStoryBox) IsOpenStoryBox();
  GameEntry::Base().Start(EnterWithToken());
}

// Asking for a group is what enters the player in its experiment.
engine::Routine ABTestHelper::EnterWithToken() {
  while (!HasToken()) co_await engine::Seconds(0.5);
  IsAdAdjustExp();
  IsGuideDeleteChapterUIExp();
  IsEnergy21900Exp();
}

bool ABTestHelper::Game140() const {
  return CampaignHelper::Instance().IsCppUser();
}

int ABTestHelper::EnergyOfPayers() {
  BoxCD.answer = Group{"div_exp_141"}();
  return Group{"div_exp_142_energy"}();
}

int ABTestHelper::FirstVersion() {
  return UserLTManager::GetActivateVersionInt();
}

bool ABTestHelper::CanVibrateSoftly() {
  return framework::Outside::Instance().Haptics().HasAmplitude();
}

bool ABTestHelper::IsAdAdjustExp() {
  return (adAdjust_.answer || (HasToken() && !Game140())) && adAdjust_() == Exp1;
}

int ABTestHelper::DivCosNotification() const {
  return AttributionManager::Instance().FromApplovin() ? Exp2 : Ref;
}

bool ABTestHelper::AllowRemoteLevel() const {
  return Stored().GetInt(kAllowRemoteLevel, 1) > 0;
}

void ABTestHelper::SetAllowRemoteLevel(bool allow) {
  Stored().SetInt(kAllowRemoteLevel, allow);
}

bool ABTestHelper::DirSystemShowStepByStep() {
  constexpr const char* kName = "DirSystemShowStepByStep";
  if (Stored().GetInt(kName, -1) < 0) Stored().SetInt(kName, 0);
  return Stored().GetInt(kName) > 0;
}

int ABTestHelper::PageSwitchExp() const {
  return Stored().GetInt("div_pageswitch_1103", -1);
}

int ABTestHelper::IsInMergeVersion2Exp(bool firstStart) {
  constexpr int kFirstCode = 20'000;
  if (!Stored().HasKey(kMergeVersion2)) {
    const bool in = firstStart && AppUtility::GetAppVersionCode() >= kFirstCode;
    SetExpMergeVersion2ExpGroup(in ? Exp1 : Ref);
    engine::Log::Info(std::string("MergeVersion2Exp: ") + (in ? "Exp1" : "Ref"));
  }
  return ExpMergeVersion2ExpGroup();
}

int ABTestHelper::ExpMergeVersion2ExpGroup() const {
  return Stored().GetInt(kMergeVersion2);
}

void ABTestHelper::SetExpMergeVersion2ExpGroup(int group) {
  StoreAtOnce(kMergeVersion2, group);
}

int ABTestHelper::ExpSecVersionExp0130ExpGroup() const {
  return Stored().GetInt(kSecVersion);
}

void ABTestHelper::SetExpSecVersionExp0130ExpGroup(int group) {
  StoreAtOnce(kSecVersion, group);
}

std::string ABTestHelper::AndroidRewardUnitId(const std::string& ofBuild) {
  constexpr const char* kEntered = "target_div_max_ad_unit_id_exp";
  engine::Settings& settings = engine::Settings::Instance();
  if (!settings.GetBool(kEntered)) {
    TriggerDiversion("div_max_ad_unit_id");
    settings.SetBool(kEntered, true);
  }
  return framework::Outside::Instance().RemoteValues().GetParamStringValue("key_max_ad_unit_id", ofBuild);
}

}  // namespace game
