#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/OrderedMap.h"
#include "engine/scene/Routine.h"
#include "game/core/Slot.h"
#include "game/data/rows/StartRows.h"

namespace game {

/// Which variant of the game this player gets. Every feature asks here, and only here, whether it is switched on.
class ABTestHelper : public engine::Singleton<ABTestHelper> {
 public:
  enum ExpGroup { Unspecified = -2, Outer = -1, Ref = 0, Exp1, Exp2, Exp3, Exp4, Exp5, Exp6 };

  /// Hears "DIV_GROUP" whenever a group was decided online: the profile keeps what it has not yet.
  engine::Signal<const std::string&> GroupEntered;
  /// The player may dress somebody; from the wardrobe.
  Slot<bool()> HasWardrobe{"HasWardrobe"};

  /// The group of an experiment; 0 for one that is not in the table.
  int GetABExpGroupType(const std::string& experiment);
  /// "div_exp_ski=0,div_branch_story=2": goes before all others until the run ends.
  void SetGroupsOfRun(std::string_view groups);
  /// The preference by which testers force a group.
  static std::string ForcedKey(const std::string& experiment);
  void TriggerDiversion(const std::string& experiment);
  std::string GetEzParamValue(const std::string& name, const std::string& otherwise);
  int GetEzParamValue(const std::string& name, int otherwise);

  struct Experiment {
    std::vector<DRABExperience> groups;  ///< in the order of the table, whose rows go when it is read anew
    bool triggered = false;
  };
  /// By name, in the order of the table.
  using Experiments = engine::OrderedMap<std::string, Experiment>;
  Experiments& ExpSection();

  /// Enters the experiments that must be decided early. Does so once per run, when the home page opens.
  void InitLaunchExp();

  // Decided once and for all

  bool HasDailyReward() const { return true; }
  bool CheckNewVersionDialog() const { return false; }
  int NumericalChange() const { return 0; }
  bool IsExpByNumericalChange() const { return false; }
  bool ConsumeDiamondAndALGExp() const { return false; }
  int HardRewardExp() const { return 1; }
  bool HasHardReward() const { return true; }
  int ATTGuidExp() const { return -1; }
  int MoneyBoxExperience() const { return 1; }
  int TaskListAdExp() const { return 1; }
  int RefillLiveExp() const { return -1; }
  int EmmaTaskExp() const { return 0; }
  int JaneExpGroup() const { return 1; }
  int ZahraExpGroup() const { return 1; }
  int OutsideBoosterExp() const { return 3; }
  bool ShouldShowGoalDialogWhenClickingNext() const { return true; }
  bool HasOutsideBooster() const { return true; }
  bool HasOutsideBoosterAd() const { return true; }
  bool CouldRoundBombAndColorBombBuyByAd() const { return true; }
  int IapCoinBagExperience() const { return 1; }
  bool HasIapCoinBag() const { return true; }
  int ConsecutiveSuccessExp() const { return 2; }
  int BonusLevelExp() const { return 0; }
  bool HasStayTimeBooster() const { return false; }
  int BoosterOptimizeExp() const { return 2; }
  bool HasSuggestedMatchOptimize() const { return false; }
  int IAPPriceExp() const { return 1; }
  int ConsecutiveSuccessExpV2() const { return 3; }
  int ExtraCoinExp() const { return 1; }
  int ReturnLevelExp() const { return 0; }
  bool TranslationToHome() const { return false; }
  bool DirSystemOptimizeExp() const { return false; }
  bool DirSystemScrollNaturally() const { return false; }
  bool LevelPositionUI() const { return false; }
  bool HideCollectActivity() const { return true; }
  bool NoAdRequestExperiecnt() const { return true; }
  bool NoAdRetryRequestInDoubleMachine() const { return false; }
  bool NoAdRetryRequestExceptDoubleMachine() const { return true; }
  bool GetStepOptimize0705() const { return true; }
  bool GetStepOptimize1107() const { return false; }
  int GetStepAdDiamondStrategy() const { return 1; }
  std::string PreLoadAdTime() const { return "2"; }
  int PassRewardDiamondExp() const { return 1; }
  bool IsLuckyChestRewardExp() const { return true; }
  bool IsThreeMatchBigUIExp3() const { return true; }
  int CandyStyle() const { return 0; }
  bool IsThreeMatchBigUI() const { return true; }
  bool HasFlyCandy() const { return false; }
  bool Has3MatchLogicOptimize() const { return true; }
  int LocalPriceExp() const { return 1; }
  int ConfigV119() const { return 0; }
  int Business143() const { return 1; }
  bool BigTypeIsValid() const { return false; }
  int NewGamePass() const { return 2; }
  int EnergyBox() const { return 0; }
  bool IsInAdExp() const { return false; }
  bool IsNeedAdFallback() const { return false; }
  bool IsInActivitySpringExp() const { return true; }
  bool IsInGamePassExp() const { return true; }
  bool IsBubbleExp() const { return true; }
  bool IsGuideImproveExp() const { return false; }

  // Decided by the group of an experiment

  int LevelModeForTest() { return Group("level_mode_for_test"); }
  int NetUrlForTest() { return Group("net_url_for_test"); }
  int ComboForTest() { return Group("combo_for_test"); }
  int CppUserLayer() { return Group("div_cpp_diamond_v2_0516_v256"); }
  int LevelPopUp() { return Group("div_level_popup_0623"); }
  int LuckySpinActivity() { return Group("div_lucky_spin_0628"); }
  int CollectActivityRewardGoodsExp() { return Group("div_collect_activity_goods_0326_v233"); }
  int MergeGetStepDialog0628() { return Group("div_merge_get_step_0628"); }
  int StoryCostExp() { return Group("div_story_cost_0530"); }
  int NewPlayerGiftExpGroup() { return Group("div_new_player_gift_0815"); }
  int NextBtnExpGroup() { return Group("div_btn_next_0627"); }
  bool NextButtonConditionChange() { return NextBtnExpGroup() == Exp2; }
  int TaskAddProgress() { return Group("div_task_progress_ui_0822"); }
  int StoryLine1BgCamera() { return Group("div_story_line_1108"); }
  bool IsOpenCoinMatch() { return Group("div_exp_coinActivity") == Exp1; }
  bool IsOpenStoryBox() { return Group("div_exp_plotlimit") == Exp1; }
  bool IsInActivitySkiExp() { return Group("div_exp_ski") == Exp1; }
  bool IsInBigOrderExp() { return Group("div_exp_bigorder") > 0; }

  // The same, but what was read first holds for the run

  int MergeVideoPowerV109() { return GroupOfRun("div_merge_videoPower_109"); }
  int StorySkip() { return GroupOfRun("div_story_skip"); }
  int TaskConfigV134() { return GroupOfRun("div_task_config_134"); }
  int StoryBoxV134() { return GroupOfRun("div_story_box"); }
  int PiggyBank() { return GroupOfRun("div_piggy_bank"); }

  // Decided by the advertisement that led here, by the version of the first start, or by both and a group

  /// Whether the player came for the story and may pay for it.
  bool Game140() const;
  int IAP138() { return Game140() ? GroupOfRun("div_iap_138") : Ref; }
  int GamePass();
  int BoxCD();
  int CatFeedActivity();
  int AddMergeItem142() { return Game140() ? Unspecified : GroupOfRun("div_exp_142_newchess"); }
  int AddMergeItem142countryt1() { return Game140() ? Unspecified : GroupOfRun("div_exp_142newchess_countryt1"); }
  int Energy142();
  int BranchStoryExpGroup() { return Game140() ? Exp1 : Group("div_branch_story"); }
  int GetBubbleIPUExpGroup() const;
  bool IsPreOrderExp() const;
  bool IsDirectDoneOrderExp() const { return IsPreOrderExp(); }
  bool IsAdAdjustExp();
  bool IsGuideDeleteChapterUIExp();
  bool UseLevelPassDialog() const;
  bool IsVibractionExp();
  bool IsEnergy21900Exp();
  int DivCosNotification() const;

  // Decided once on this device, and stored

  bool AllowRemoteLevel() const;
  void SetAllowRemoteLevel(bool allow);
  bool EnableRemoteLevel() const { return AllowRemoteLevel(); }
  bool DirSystemShowStepByStep();
  int PassLevelExp();
  /// -1 until a tester sets it.
  int PageSwitchExp() const;
  int WardrobeExp();
  bool WardrobeEnable();
  /// The order rules of version 2 are for new players: only `firstStart` can let one in.
  int IsInMergeVersion2Exp(bool firstStart);
  bool IsVersion2Exp() { return IsInMergeVersion2Exp(false) > 0; }
  int ExpMergeVersion2ExpGroup() const;
  void SetExpMergeVersion2ExpGroup(int group);
  int ExpSecVersionExp0130ExpGroup() const;
  void SetExpSecVersionExp0130ExpGroup(int group);

  // Decided by a parameter

  float PurchaseDeduct() { return Param("param_purchae_deduct", "1"); }
  bool RecordPurchaseDataByKestro() { return Param("record_purchase_data_by_kestro_v2", "1") == 1; }
  bool LogFirebaseAdImprRevenue() { return Param("log_firebase_ad_impr_revenue", "0") > 0; }
  bool LogFirebaseTCPA() { return Param("log_firebase_tcpa", "0") > 0; }
  float ValveFirebaseAdImprRevenue() { return Param("valve_firebase_ad_impr_revenue", "0.01"); }
  float ValveFirebaseOneDayRevenueTop10() { return Param("valve_firebase_tcpa_top10", "0.72"); }
  float ValveFirebaseOneDayRevenueTop20() { return Param("valve_firebase_tcpa_top20", "0.47"); }
  float ValveFirebaseOneDayRevenueTop30() { return Param("valve_firebase_tcpa_top30", "0.35"); }
  float ValveFirebaseOneDayRevenueTop40() { return Param("valve_firebase_tcpa_top40", "0.26"); }
  float ValveFirebaseOneDayRevenueTop50() { return Param("valve_firebase_tcpa_top50", "0.15"); }
  /// The place for rewarded ads; the build has its own.
  std::string AndroidRewardUnitId(const std::string& ofBuild);

 private:
  int Group(const char* experiment) { return GetABExpGroupType(experiment); }
  /// What `decide` says first holds for the run.
  template <class F>
  int OfRun(const std::string& name, F decide);
  int GroupOfRun(const std::string& experiment);
  int GroupStored(const std::string& experiment, int smallest);
  /// 0 for a text that is no number.
  float Param(const std::string& name, const std::string& otherwise);
  int Enter(const std::string& experiment, int group);
  engine::Routine EnterWithToken();

  Experiments experiments_;
  std::map<std::string, int> ofRun_, set_;
  bool launched_ = false;
};

}  // namespace game
