#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/OrderedMap.h"
#include "engine/scene/Routine.h"
#include "game/analytics/experiments/SettledExperiments.h"
#include "game/core/Slot.h"
#include "game/data/rows/StartRows.h"

namespace game {

/// Decides which variant of the game this player gets. Features ask only here whether they are switched on:
///
///     if (ABTestHelper::Instance().PiggyBank() == ABTestHelper::Exp1) ...
///
/// The first half of the class is a table: each row names an experiment and says how its group is decided. Finished
/// experiments are in SettledExperiments.
class ABTestHelper : public engine::Singleton<ABTestHelper>, public SettledExperiments {
 public:
  enum ExpGroup { Unspecified = -2, Outer = -1, Ref = 0, Exp1, Exp2, Exp3, Exp4, Exp5, Exp6 };

  // How an experiment can be decided

  /// By the player's group in the table "ABExperience".
  struct Group {
    const char* experiment;
    int operator()() const { return Instance().GetABExpGroupType(experiment); }
  };
  /// By the first result of `decide`, which is kept for the rest of the run.
  struct OncePerRun {
    std::function<int()> decide;
    std::optional<int> answer = {};
    int operator()() { return answer ? *answer : answer.emplace(decide()); }
  };
  /// By the campaign that brought the player: `payers` came through an ad for the story and may pay for it.
  struct ByCampaign {
    std::function<int()> payers, others;
    int operator()() const { return Instance().Game140() ? payers() : others(); }
  };
  /// By the player's group when first asked. The group is stored on the device and only looked up again while it is
  /// below `smallest`.
  struct Permanent {
    const char* experiment;
    int smallest;
    int operator()() const;
  };
  /// By a remote parameter. Returns 0 if its text is not such a number.
  template <class T>
  struct Parameter {
    const char *name, *otherwise;
    T operator()() const;
  };

  // ---- The experiments

  Group LevelModeForTest{"level_mode_for_test"};
  Group NetUrlForTest{"net_url_for_test"};
  Group ComboForTest{"combo_for_test"};
  Group CppUserLayer{"div_cpp_diamond_v2_0516_v256"};
  Group LevelPopUp{"div_level_popup_0623"};
  Group LuckySpinActivity{"div_lucky_spin_0628"};
  Group CollectActivityRewardGoodsExp{"div_collect_activity_goods_0326_v233"};
  Group MergeGetStepDialog0628{"div_merge_get_step_0628"};
  Group StoryCostExp{"div_story_cost_0530"};
  Group NewPlayerGiftExpGroup{"div_new_player_gift_0815"};
  Group NextBtnExpGroup{"div_btn_next_0627"};
  bool NextButtonConditionChange() { return NextBtnExpGroup() == Exp2; }
  Group TaskAddProgress{"div_task_progress_ui_0822"};
  Group StoryLine1BgCamera{"div_story_line_1108"};
  bool IsOpenCoinMatch() { return Group{"div_exp_coinActivity"}() == Exp1; }
  bool IsOpenStoryBox() { return Group{"div_exp_plotlimit"}() == Exp1; }
  bool IsInActivitySkiExp() { return Group{"div_exp_ski"}() == Exp1; }
  bool IsInBigOrderExp() { return Group{"div_exp_bigorder"}() > Ref; }
  bool IsVibractionExp() { return CanVibrateSoftly() && Group{"div_vibration_0408"}() > Ref; }

  OncePerRun MergeVideoPowerV109{Group{"div_merge_videoPower_109"}};
  OncePerRun StorySkip{Group{"div_story_skip"}};
  OncePerRun TaskConfigV134{Group{"div_task_config_134"}};
  OncePerRun StoryBoxV134{Group{"div_story_box"}};
  OncePerRun PiggyBank{Group{"div_piggy_bank"}};

  /// Whether the player counts as a payer in ByCampaign.
  bool Game140() const;
  OncePerRun GamePass{ByCampaign{Fixed{Ref}, Group{"div_new_gamepass"}}};
  OncePerRun BoxCD{ByCampaign{Fixed{Exp2}, Fixed{Ref}}};
  OncePerRun CatFeedActivity{ByCampaign{Fixed{Exp1}, Group{"div_exp_142_catactivity"}}};
  /// For payers, this also decides BoxCD.
  OncePerRun Energy142{ByCampaign{[this] { return EnergyOfPayers(); }, Fixed{Ref}}};
  ByCampaign IAP138{OncePerRun{Group{"div_iap_138"}}, Fixed{Ref}};
  ByCampaign AddMergeItem142{Fixed{Unspecified}, OncePerRun{Group{"div_exp_142_newchess"}}};
  ByCampaign AddMergeItem142countryt1{Fixed{Unspecified}, OncePerRun{Group{"div_exp_142newchess_countryt1"}}};
  ByCampaign BranchStoryExpGroup{Fixed{Exp1}, Group{"div_branch_story"}};
  /// By the ad network that brought the player.
  int DivCosNotification() const;
  /// Always false for payers. For others their group decides, once the game has an auth token.
  bool IsAdAdjustExp();

  bool IsPreOrderExp() const { return FirstVersion() > 207; }
  bool IsDirectDoneOrderExp() const { return IsPreOrderExp(); }
  bool UseLevelPassDialog() const { return FirstVersion() < 208; }
  int GetBubbleIPUExpGroup() const { return Game140() || FirstVersion() < 208 ? Ref : Exp2; }
  bool IsGuideDeleteChapterUIExp() const { return FirstVersion() > 205 && Group{"div_delete_chapterui"}() > Ref; }
  bool IsEnergy21900Exp() const { return FirstVersion() > 218 && Game140() && Group{"div_energy_21900"}() > Ref; }

  /// Returns -1 until a tester sets it. This and the following ones are stored on the device.
  int PageSwitchExp() const;
  Permanent PassLevelExp{"div_pass_level_1017", Ref};
  Permanent WardrobeExp{"div_wardrobe_1208", Exp1};
  bool WardrobeEnable() const { return WardrobeExp() == Exp1 || (PageSwitchExp() == Exp1 && HasWardrobe()); }
  bool DirSystemShowStepByStep();
  bool AllowRemoteLevel() const;
  void SetAllowRemoteLevel(bool allow);
  bool EnableRemoteLevel() const { return AllowRemoteLevel(); }
  /// The order rules of version 2 are for new players only, so a player can only get them with `firstStart`.
  int IsInMergeVersion2Exp(bool firstStart);
  bool IsVersion2Exp() { return IsInMergeVersion2Exp(false) > Ref; }
  int ExpMergeVersion2ExpGroup() const;
  void SetExpMergeVersion2ExpGroup(int group);
  int ExpSecVersionExp0130ExpGroup() const;
  void SetExpSecVersionExp0130ExpGroup(int group);

  Parameter<float> PurchaseDeduct{"param_purchae_deduct", "1"};
  bool RecordPurchaseDataByKestro() const { return Parameter<int>{"record_purchase_data_by_kestro_v2", "1"}() == 1; }
  bool LogFirebaseAdImprRevenue() const { return Parameter<int>{"log_firebase_ad_impr_revenue", "0"}() > 0; }
  bool LogFirebaseTCPA() const { return Parameter<int>{"log_firebase_tcpa", "0"}() > 0; }
  Parameter<float> ValveFirebaseAdImprRevenue{"valve_firebase_ad_impr_revenue", "0.01"};
  Parameter<float> ValveFirebaseOneDayRevenueTop10{"valve_firebase_tcpa_top10", "0.72"};
  Parameter<float> ValveFirebaseOneDayRevenueTop20{"valve_firebase_tcpa_top20", "0.47"};
  Parameter<float> ValveFirebaseOneDayRevenueTop30{"valve_firebase_tcpa_top30", "0.35"};
  Parameter<float> ValveFirebaseOneDayRevenueTop40{"valve_firebase_tcpa_top40", "0.26"};
  Parameter<float> ValveFirebaseOneDayRevenueTop50{"valve_firebase_tcpa_top50", "0.15"};
  /// Returns the ad unit for rewarded ads, or `ofBuild` if the server names none.
  std::string AndroidRewardUnitId(const std::string& ofBuild);

  // ---- Groups and parameters

  /// Fired with "EXPERIMENT_GROUP" when a group was decided by the table. The profile adds it if it is new.
  engine::Signal<const std::string&> GroupEntered;
  /// Whether the player may dress anybody yet. Filled by the wardrobe.
  Slot<bool()> HasWardrobe{"HasWardrobe"};

  /// Returns the group of an experiment, or 0 if it is not in the table.
  int GetABExpGroupType(const std::string& experiment);
  /// Forces groups for this run, such as "div_exp_ski=0,div_branch_story=2". They override all other sources.
  void ForceGroups(std::string_view groups);
  /// Returns the name of the preference with which testers force a group.
  static std::string ForcedKey(const std::string& experiment);
  void TriggerDiversion(const std::string& experiment);
  std::string GetEzParamValue(const std::string& name, const std::string& otherwise);
  int GetEzParamValue(const std::string& name, int otherwise);

  struct ExpSectionModel {
    std::vector<DRABExperience> groups;  ///< copies, because the table may be reloaded
    bool triggered = false;
  };
  /// Experiments by name, in table order.
  using Experiments = engine::OrderedMap<std::string, ExpSectionModel>;
  Experiments& ExpSection();

  /// Enters the experiments that must be decided early. Does so once per run, when the home page opens.
  void InitLaunchExp();

 private:
  /// The version of the game at the player's first start.
  static int FirstVersion();
  static bool CanVibrateSoftly();
  int EnergyOfPayers();
  int Enter(const std::string& experiment, int group);
  engine::Routine EnterWithToken();

  OncePerRun adAdjust_{Group{"div_AdAdjust"}};
  Experiments experiments_;
  std::map<std::string, int> forced_;
  bool launched_ = false;
};

}  // namespace game
