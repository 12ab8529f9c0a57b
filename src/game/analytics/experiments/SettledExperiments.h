#pragma once

#include <string>

namespace game {

/// Finished experiments, each with the answer that won. Ask for them through ABTestHelper, like all others. Most have
/// become a fixed part of the game, and nothing asks for them any more.
struct SettledExperiments {
  template <class T>
  struct Fixed {
    const T answer;
    T operator()() const { return answer; }
  };
  template <class T>
  Fixed(T) -> Fixed<T>;

  Fixed<bool> HasDailyReward{true};
  Fixed<bool> CheckNewVersionDialog{false};
  Fixed<int> NumericalChange{0};
  Fixed<bool> IsExpByNumericalChange{false};
  Fixed<bool> ConsumeDiamondAndALGExp{false};
  Fixed<int> HardRewardExp{1};
  Fixed<bool> HasHardReward{true};
  Fixed<int> ATTGuidExp{-1};
  Fixed<int> MoneyBoxExperience{1};
  Fixed<int> TaskListAdExp{1};
  Fixed<int> RefillLiveExp{-1};
  Fixed<int> EmmaTaskExp{0};
  Fixed<int> JaneExpGroup{1};
  Fixed<int> ZahraExpGroup{1};
  Fixed<int> OutsideBoosterExp{3};
  Fixed<bool> ShouldShowGoalDialogWhenClickingNext{true};
  Fixed<bool> HasOutsideBooster{true};
  Fixed<bool> HasOutsideBoosterAd{true};
  Fixed<bool> CouldRoundBombAndColorBombBuyByAd{true};
  Fixed<int> IapCoinBagExperience{1};
  Fixed<bool> HasIapCoinBag{true};
  Fixed<int> ConsecutiveSuccessExp{2};
  Fixed<int> BonusLevelExp{0};
  Fixed<bool> HasStayTimeBooster{false};
  Fixed<int> BoosterOptimizeExp{2};
  Fixed<bool> HasSuggestedMatchOptimize{false};
  Fixed<int> IAPPriceExp{1};
  Fixed<int> ConsecutiveSuccessExpV2{3};
  Fixed<int> ExtraCoinExp{1};
  Fixed<int> ReturnLevelExp{0};
  Fixed<bool> TranslationToHome{false};
  Fixed<bool> DirSystemOptimizeExp{false};
  Fixed<bool> DirSystemScrollNaturally{false};
  Fixed<bool> LevelPositionUI{false};
  Fixed<bool> HideCollectActivity{true};
  Fixed<bool> NoAdRequestExperiecnt{true};
  Fixed<bool> NoAdRetryRequestInDoubleMachine{false};
  Fixed<bool> NoAdRetryRequestExceptDoubleMachine{true};
  Fixed<bool> GetStepOptimize0705{true};
  Fixed<bool> GetStepOptimize1107{false};
  Fixed<int> GetStepAdDiamondStrategy{1};
  Fixed<std::string> PreLoadAdTime{"2"};
  Fixed<int> PassRewardDiamondExp{1};
  Fixed<bool> IsLuckyChestRewardExp{true};
  Fixed<bool> IsThreeMatchBigUIExp3{true};
  Fixed<int> CandyStyle{0};
  Fixed<bool> IsThreeMatchBigUI{true};
  Fixed<bool> HasFlyCandy{false};
  Fixed<bool> Has3MatchLogicOptimize{true};
  Fixed<int> LocalPriceExp{1};
  Fixed<int> ConfigV119{0};
  Fixed<int> Business143{1};
  Fixed<bool> BigTypeIsValid{false};
  Fixed<int> NewGamePass{2};
  Fixed<int> EnergyBox{0};
  Fixed<bool> IsInAdExp{false};
  Fixed<bool> IsNeedAdFallback{false};
  Fixed<bool> IsInActivitySpringExp{true};
  Fixed<bool> IsInGamePassExp{true};
  Fixed<bool> IsBubbleExp{true};
  Fixed<bool> IsGuideImproveExp{false};
};

}  // namespace game
